import { isRecord } from './isRecord';

export const MASK = '******';

/** Fields that no log may show: what logs in, names a person's papers or money, or signs for her. */
const SECRET_FIELDS = [
  'password',
  'vaildCode',
  'accessToken',
  'AccessKey',
  'SecretKey',
  'idCard',
  'bankCard',
  'bankAccount',
  'signUrl',
  'contractUrl',
  'viewpdfUrl',
  'ContractHtmlUrl',
];

/** Deeper than any record of ours; it also ends a record that contains itself. */
const MAX_DEPTH = 12;

export function secretNames(further: string[] = []): string[] {
  return [...SECRET_FIELDS, ...further];
}

/** A copy with every secret field masked. Servers spell the same field `idCard` and `IdCard`, so case does not count. */
export function masked(value: unknown, further?: string[]): unknown {
  const secrets = new Set(secretNames(further).map((name) => name.toLowerCase()));

  function copy(part: unknown, depth: number): unknown {
    if (depth > MAX_DEPTH) return MASK;
    if (Array.isArray(part)) return part.map((item) => copy(item, depth + 1));
    if (!isRecord(part) || part instanceof Error) return part;
    return Object.fromEntries(
      Object.entries(part).map(([name, field]) => [
        name,
        secrets.has(name.toLowerCase()) ? MASK : copy(field, depth + 1),
      ]),
    );
  }
  return copy(value, 0);
}
