import { clock } from './clock';

const SECOND = 1000;
const MOST_SILENT_SECONDS = 15;

declare global {
  /**
   * Number of data pieces received so far, for all files together. The game and the framework have separate copies of
   * this module, but the same connection.
   */
  var receivedPieces: number | undefined;
}

/**
 * Downloads a complete file. Rejects if the connection is lost: a file may take long, but not without any data in
 * between.
 */
export async function fetchWhole(url: string | URL, options: RequestInit = {}): Promise<Response> {
  const control = new AbortController();
  const stopWatching = afterSilence(() => control.abort());
  try {
    const response = await fetch(url, { ...options, signal: control.signal });
    // The caller gets this copy, while `receive` counts the pieces of the original. Building a response from the pieces
    // would double the time that a phone spends on a file.
    const whole = response.clone();
    await receive(response);
    return whole;
  } finally {
    stopWatching();
  }
}

async function receive({ body }: Response): Promise<void> {
  const reader = body?.getReader();
  while (reader && !(await reader.read()).done) {
    globalThis.receivedPieces = (globalThis.receivedPieces ?? 0) + 1;
  }
}

/**
 * Calls `end` after a time without data. Counts only seconds in which the page was awake, so that a sleeping device
 * doesn't look like a lost connection.
 */
function afterSilence(end: () => void): () => void {
  let received = globalThis.receivedPieces;
  let silentSeconds = 0;
  return clock.every(SECOND, () => {
    silentSeconds = received === globalThis.receivedPieces ? silentSeconds + 1 : 0;
    received = globalThis.receivedPieces;
    if (silentSeconds === MOST_SILENT_SECONDS) end();
  });
}
