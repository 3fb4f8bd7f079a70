/** Then a request counts as unanswered. A phone by itself waits for ever, also in the middle of an answer. */
const LONGEST_WAIT_MS = 60_000;

/** One request with its whole answer. Rejects when that has not come in time. */
export async function fetchText(
  url: string,
  init: RequestInit,
  longestWaitMs = LONGEST_WAIT_MS,
): Promise<{ status: number; text: string }> {
  const ending = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeUp = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      reject(new Error('No answer in time'));
      // Left alone it would go on holding one of the few connections to its server.
      ending.abort();
    }, longestWaitMs);
  });

  async function ask() {
    const answer = await fetch(url, { ...init, signal: ending.signal });
    return { status: answer.status, text: await answer.text() };
  }
  try {
    return await Promise.race([ask(), timeUp]);
  } finally {
    clearTimeout(timer);
  }
}
