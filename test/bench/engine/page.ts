/*
 * Starts the engine in the element `#player` and gives the window a `measure` function that runs
 * both benchmarks on the stage's first child, one after the other.
 */
import { DisplayObject } from '#engine/display/DisplayObject';
import { startEngine } from '#engine/startEngine';
import { scrolledList } from './list';
import { sprites } from './sprites';

const stage = await startEngine(document.querySelector<HTMLElement>('#player')!, DisplayObject);
const main = stage.children[0]!;
Object.assign(window, {
  measure: async () => ({
    'sprites moved': await sprites(main),
    'list scrolled': await scrolledList(main),
  }),
});
