/** A parameter that is on unless it says otherwise. Codes, banners and web pages send theirs as texts. */
export function isOn(parameter: unknown): boolean {
  return !['false', '0'].includes(String(parameter));
}
