/** Runs `run` once the calls have paused for `waitMs`, with the receiver and the arguments of the last one. */
export function debounce<This, Arguments extends unknown[]>(
  run: (this: This, ...args: Arguments) => unknown,
  waitMs: number,
) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return function (this: This, ...args: Arguments): void {
    clearTimeout(timer);
    timer = setTimeout(() => run.apply(this, args), waitMs);
  };
}
