export const CITY = '156511100';

/** One call of the API: a POST when it has a body. */
export async function ask(path: string, body?: object) {
  const post = { method: 'POST', headers: { 'content-type': 'application/json' }, body: JSON.stringify(body) };
  const { code, message, data } = await (await fetch(`/api${path}`, body && post)).json();
  if (code !== 0) throw new Error(`${path}: ${message}`);
  return data;
}
