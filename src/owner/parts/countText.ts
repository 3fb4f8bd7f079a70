/** A count of which there is none yet reads "--". */
export function countText(count: number | undefined): string {
  return String(count || '--');
}
