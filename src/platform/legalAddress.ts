/**
 * A web address as servers give it, with all encoded that none may hold, such as Chinese and blanks. An iPhone that
 * finds such a sign encodes each "%" beside it once more, and WeChat's library crashes there.
 */
export function legalAddress(address: string): string {
  if (!/^\s*https?:/i.test(address)) return address;
  // Half an emoji cannot be encoded.
  const whole = address.trim().replace(/[\uD800-\uDFFF]/gu, '\uFFFD');
  return whole.replace(/%(?![\da-f]{2})|[^\w!#$%&'()*+,./:;=?@~-]+/gi, encodeURIComponent);
}
