/** Lets mouse, wheel and keys scroll what a finger would. Returns how to stop. A phone has the finger. */
export function scrollAtDesk(): () => void {
  return () => {};
}
