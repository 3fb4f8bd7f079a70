// What the call engines and the media server say to each other. `docs/calls.md` tells it in full.

export type MediaKind = 'voice' | 'video';

export interface MediaLogin {
  appCode: string;
  accountGuid: string;
  token: string;
}

export type AppSignal =
  ({ type: 'login' } & MediaLogin) | { type: 'start'; kind: MediaKind; peer: string; sdp: string };

export type RefusalReason = 'badSignal' | 'badLogin' | 'noCall' | 'badOffer';

export type ServerSignal =
  | { type: 'loggedIn' }
  | { type: 'answer'; sdp: string }
  | { type: 'ended' }
  | { type: 'refused'; reason: RefusalReason };

/** The text fields that each signal must have. */
const APP_SIGNALS = { login: ['appCode', 'accountGuid', 'token'], start: ['kind', 'peer', 'sdp'] };
/**
 * An empty list still admits its type, since `every` holds for an empty array.
 */
const SERVER_SIGNALS = { loggedIn: [], answer: ['sdp'], ended: [], refused: ['reason'] };

export function readAppSignal(text: unknown): AppSignal | undefined {
  const signal = read<AppSignal>(text, APP_SIGNALS);
  // `read` only makes sure that `kind` is a string, so a start with the kind "fax" gets through it
  // and is dropped here.
  return signal?.type === 'start' && !['voice', 'video'].includes(signal.kind) ? undefined : signal;
}

export function readServerSignal(text: unknown): ServerSignal | undefined {
  return read<ServerSignal>(text, SERVER_SIGNALS);
}

function read<Signal>(text: unknown, fieldsByType: Record<string, string[]>): Signal | undefined {
  // Text that is not JSON throws in the parser, and a JSON null throws when its type is read; both
  // end as undefined.
  try {
    const signal = JSON.parse(String(text));
    // Searches the table's own entries. A plain lookup would find inherited members for a type
    // such as "toString".
    const fields = Object.entries(fieldsByType).find(([type]) => type === signal.type)?.[1];
    return fields?.every((name) => typeof signal[name] === 'string') ? signal : undefined;
  } catch {
    return undefined;
  }
}
