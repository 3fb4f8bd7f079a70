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
    return text.replace(/[/\\?#&%]/g, encodeURIComponent);
  });
}

/** The query of `doRequest`: entries without a value are left out. The map service takes its values as they are. */
export function queryText(query: Query, { escaped = true } = {}): string {
  const entries = [...query].filter(([, value]) => value != null);
  return join(entries, escaped ? escapeQuery : String);
}

/** The query of the path client: an entry without a value goes out empty. */
export function getParams(query: Query): string {
  return join([...query], escapeQuery);
}

function join(entries: [string, unknown][], write: (value: unknown) => string): string {
  return entries.map(([key, value], index) => `${index ? '&' : '?'}${write(key)}=${write(value ?? '')}`).join('');
}

function escapeQuery(value: unknown): string {
  return String(value).replace(/[%&#+]/g, encodeURIComponent);
}
