/** The parameters of a GET, in the order in which they go out. */
export type Query = ReadonlyMap<string, unknown>;

export function obj2Map(record: object | null | undefined): Map<string, unknown> {
  return new Map(Object.entries(record ?? {}));
}

/**
 * Fills the placeholders of a path, so that no value can lead to another address. A value of dots only would climb
 * out of the path however it is escaped: then this throws a failure with `code` and `msg`.
 */
export function fillPath(path: string, values: object): string {
  const given = obj2Map(values);
  return path.replace(/\{(\w+)\}/g, (_placeholder, name: string) => {
    const text = String(given.get(name) ?? '');
    // Addresses are read without their tabs and line breaks, so those do not make dots harmless.
    if (/^\.+$/.test(text.replace(/\s/g, ''))) throw { code: 500, msg: '请求错误' };
    return encode(text, /[/?#&]/g);
  });
}

/** Entries without a value are left out, or go out empty. */
export function queryText(query: Query, keepsEmpty = false): string {
  const entries = [...query].filter(([, value]) => keepsEmpty || value != null);
  const write = (value: unknown) => encode(value ?? '', /[&#+]/g);
  return entries.map(([key, value], index) => `${index ? '&' : '?'}${write(key)}=${write(value)}`).join('');
}

/** Leaves nothing that no address may hold: an iPhone that finds such a sign encodes each "%" beside it once more. */
function encode(value: unknown, separators: RegExp): string {
  // Half an emoji, as a field of limited length leaves it, cannot be encoded.
  const text = String(value).replace(/[\uD800-\uDFFF]/gu, '\uFFFD');
  return encodeURI(text).replace(separators, encodeURIComponent);
}
