import { setImmediate as nextTurn } from 'node:timers/promises';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';

setFlagsFromString('--expose-gc');
const collectGarbage: () => void = runInNewContext('gc');

/**
 * To be awaited every few pictures. Canvases lie outside of the memory that JavaScript watches over: without it a
 * thread keeps hundreds of them that nobody needs any more.
 */
export async function freeCanvases(): Promise<void> {
  collectGarbage();
  await nextTurn();
}
