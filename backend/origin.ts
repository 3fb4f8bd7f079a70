import type { IncomingHttpHeaders } from 'node:http';

/** Stands for the brokerage's own address in everything it stores, because its port differs from run to run. */
export const OWN_ORIGIN = 'http://brokerage.invalid';

interface Asker {
  headers: IncomingHttpHeaders;
}

/** The address under which this asker reaches the brokerage. */
export function originOf({ headers: { host } }: Asker): string {
  return `http://${host && /^[\w.:[\]-]+$/.test(host) ? host : 'localhost'}`;
}

/** For a text on its way out. */
export function withAskersOrigin(text: string, asker: Asker): string {
  return text.replaceAll(OWN_ORIGIN, originOf(asker));
}

/** For a text on its way in, so that an address in it still leads here in the next run. */
export function withOwnOrigin(text: string, asker: Asker): string {
  return text.replaceAll(`${originOf(asker)}/`, `${OWN_ORIGIN}/`);
}
