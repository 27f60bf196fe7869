import { setImmediate as nextTurn } from 'node:timers/promises';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';

setFlagsFromString('--expose-gc');
const collectGarbage: () => void = runInNewContext('gc');

/**
 * Lets the garbage collector free canvases. To be awaited every few pictures: JavaScript does not count their memory,
 * and a thread would keep hundreds of unused ones.
 */
export async function freeCanvases(): Promise<void> {
  collectGarbage();
  await nextTurn();
}
