import { clock } from './clock';

const SECOND = 1000;
const MOST_SILENT_SECONDS = 15;

declare global {
  /** Grows with every piece of any file. The page's scripts each hold a copy of this module, but share the line. */
  var receivedPieces: number | undefined;
}

/**
 * Fetches a file to its last byte, and rejects when the line has died. On a slow line a file may take long, but not
 * without a byte of any file in between.
 */
export async function fetchWhole(url: string | URL, options: RequestInit = {}): Promise<Response> {
  const control = new AbortController();
  const stopWatching = afterSilence(() => control.abort());
  try {
    const response = await fetch(url, { ...options, signal: control.signal });
    // The caller reads the copy. Collecting the pieces in a blob would double the time that a phone spends on a file.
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

/** Counts seconds that have passed while the page was awake, so that no sleep of the device looks like a dead line. */
function afterSilence(end: () => void): () => void {
  let received = globalThis.receivedPieces;
  let silentSeconds = 0;
  return clock.every(SECOND, () => {
    silentSeconds = received === globalThis.receivedPieces ? silentSeconds + 1 : 0;
    received = globalThis.receivedPieces;
    if (silentSeconds === MOST_SILENT_SECONDS) end();
  });
}
