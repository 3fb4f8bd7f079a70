/** A line for the developer's console. It never takes a token or what somebody wrote. */
export function log(line: string): void {
  if (__LOCAL__) console.debug(line);
}
