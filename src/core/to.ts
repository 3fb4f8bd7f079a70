/** How a call fails. */
export interface Failure {
  code?: number | string;
  /** For the customer. An exception of the phone or of the app itself has none. */
  msg?: string;
  /** The server has refused nothing: it may have done what it was asked for, and only its answer got lost. */
  isUnanswered?: boolean;
}

/** The server knows no such record, or no longer: asking again would not help. */
export function isGone({ code }: Failure): boolean {
  return Number(code) === 404;
}

/** An outcome as a value. Exactly one side is set; callers test the first. */
export type Pair<T, E = Failure> = [error: E, data?: undefined] | [error: null | undefined, data: T];

/** Turns a promise into a pair that never rejects. The fields of `extra` are added to a copy of the error. */
export async function to<T>(promise: Promise<T>, extra?: object): Promise<Pair<T>> {
  try {
    return [null, await promise];
  } catch (reason) {
    // A rejection with nothing, or with false, would read as a success.
    const error: Failure = typeof reason === 'string' ? { msg: reason } : reason || { code: 500, msg: '请求错误' };
    if (!extra) return [error, undefined];
    return [{ ...(error instanceof Error && { message: error.message }), ...error, ...extra }, undefined];
  }
}
