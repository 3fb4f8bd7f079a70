/** One line of the report. */
export interface Figure {
  name: string;
  unit: 'ms' | 'kB' | 'MB' | '%';
  value: number;
  /** The same for the bare app, in the same run. */
  bare?: number;
  /** The aim: at most so many times the bare app's value, or below this value; with both, either will do. */
  atMostTimes?: number;
  below?: number;
}

export function describe({ name, unit, value, bare, atMostTimes, below }: Figure): string {
  const amount = (number: number) => `${number.toFixed(number < 100 ? 1 : 0)} ${unit}`.padStart(10);
  const ratio = bare ? `× ${(value / bare).toFixed(2)}` : '';
  const against = bare === undefined ? '' : `bare ${amount(bare)}  ${ratio}`;

  const aims = [atMostTimes && `× ${atMostTimes}`, below && `under ${below} ${unit}`].filter(Boolean);
  const isMet = value <= (atMostTimes ?? -1) * (bare ?? Number.NaN) || value < (below ?? 0);
  const verdict = aims.length > 0 ? `${isMet ? '✓' : '✗'} aim ${aims.join(' or ')}` : '';

  return `${name.padEnd(46)}${amount(value)}   ${against.padEnd(26)}${verdict}`.trimEnd();
}
