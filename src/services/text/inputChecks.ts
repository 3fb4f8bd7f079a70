type Input = string | number | null | undefined;

const matches = (pattern: RegExp) => (input: Input) => pattern.test(String(input ?? ''));

/** A mainland mobile number. */
export const isPhone = matches(/^1[3-9]\d{9}$/);
export const verifyPhone = isPhone;

export const isInteger = matches(/^\d+$/);
export const isDecimal = matches(/^\d+\.\d+$/);
export const isNumber = matches(/^-?\d+(\.\d+)?$/);

/** No leading zeros and at most two decimals. */
export const priceRegexp = matches(/^(0|[1-9]\d*)(\.\d{1,2})?$/);

/** What a number field keeps of the typed text: digits and one point, without leading zeros. */
export function validNumber(typed: string): string {
  const digitsAndPoints = typed.replace(/[^\d.]/g, '');
  const trimmed = digitsAndPoints.length > 1 ? digitsAndPoints.replace(/^0+/, '') : digitsAndPoints;
  const [whole, ...decimals] = trimmed.split('.');
  return decimals.length > 0 ? `${whole || '0'}.${decimals.join('')}` : trimmed;
}
