type Write = (message: string, ...details: unknown[]) => void;

/** The phone's log or the browser's console. Above `platform/`, write through `core/log`, which hides secrets. */
export const systemLog: Record<'debug' | 'info' | 'warn' | 'error', Write> = {
  debug: (...line) => console.debug(...line),
  info: (...line) => console.log(...line),
  warn: (...line) => console.warn(...line),
  error: (...line) => console.error(...line),
};
