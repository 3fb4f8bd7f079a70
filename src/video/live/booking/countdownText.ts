/** Days, hours, minutes and seconds, without the parts that are 0. A unit is carried only once it is exceeded. */
export function countdownText(secondsLeft: number): string {
  const [minutes, seconds] = carry(secondsLeft, 60);
  const [hours, minutesLeft] = carry(minutes, 60);
  const [days, hoursLeft] = carry(hours, 24);
  const larger = [days, hoursLeft, minutesLeft].map((part) => (part > 0 ? `${part}:` : ''));
  return larger.join('') + (seconds > 0 ? seconds : '');
}

function carry(amount: number, unit: number): [carried: number, left: number] {
  return amount > unit ? [Math.floor(amount / unit), amount % unit] : [0, amount];
}
