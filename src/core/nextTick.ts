/** Runs once the current step has finished. */
export function nextTick<T>(run: () => T | Promise<T>): Promise<T> {
  return Promise.resolve().then(run);
}
