import type { UIObject } from '#engine/ui/UIObject';
import { Global } from '#framework/clock/Global';

const STEP_MS = 50;
const POP_MS = 90;
const MOST_LOOKS = 4;
const SMALL = 0.4;
const SWOLLEN = 1.15;

/**
 * Lets display objects pop up one after another. Each waits until its pictures are loaded, but only for a limited time.
 */
export function popIn(parts: readonly UIObject[], delay = 0): void {
  for (const [index, part] of parts.entries()) {
    part.pivot = [0.5, 0.5];
    part.scale = SMALL;
    part.alpha = 0;
    Global.removeTweens(part);
    Global.getTween(part)
      .wait(delay + STEP_MS * index)
      .call(show, undefined, [part, MOST_LOOKS]);
  }
}

function show(part: UIObject, looks: number): void {
  const pop = Global.getTween(part);
  if (looks > 0 && !part.display.isWhole) {
    pop.wait(STEP_MS).call(show, undefined, [part, looks - 1]);
  } else {
    pop
      .to({ alpha: 1, scaleX: SWOLLEN, scaleY: SWOLLEN }, POP_MS)
      .to({ scaleX: 1, scaleY: 1 }, POP_MS);
  }
}
