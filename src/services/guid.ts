// These ids only have to differ from each other; none of them guards anything.

/** Four random hexadecimal digits. */
export function S4(): string {
  return getInitRandom(0x10000, 0x20000).toString(16).slice(1);
}

/** 32 hexadecimal digits. */
export function guid(): string {
  return Array.from({ length: 8 }, S4).join('');
}

export const newGuid = guid;

/** 32 hexadecimal digits in groups of 8-4-4-4-12. */
export function uuid(): string {
  return guid().replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
}

export function uuidV4(compact = false): string {
  const random = uuid();
  const variant = getInitRandom(8, 12).toString(16);
  const id = `${random.slice(0, 14)}4${random.slice(15, 19)}${variant}${random.slice(20)}`;
  return compact ? id.replaceAll('-', '') : id;
}

/** A whole number from `min` up to, but not including, `max`. */
export function getInitRandom(min: number, max: number): number {
  return Math.floor(min + Math.random() * (max - min));
}
