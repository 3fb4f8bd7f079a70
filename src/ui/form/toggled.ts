/** The choice after a tap on `tapped`: in the order of the taps, or in that of `table` when one is given. */
export function toggled(chosen: readonly string[], tapped: string, table?: readonly string[]): string[] {
  const next = chosen.includes(tapped) ? chosen.filter((other) => other !== tapped) : [...chosen, tapped];
  return table?.filter((entry) => next.includes(entry)) ?? next;
}
