import { DisplayObject } from '#engine/display/DisplayObject';
import { ui } from '#engine/ui/ui';
import { timerUtil } from '#framework/clock/timerUtil';
import type { GUnit } from '../units/GUnit';

const STEP_MS = 1000;
/** Minimum distance of the bar from the hero's feet, in pixels */
const HEIGHT = 210;
/** Distance of the bar from the hero's name and title, in pixels. The pictures of titles are higher than their text. */
const TITLE_MARGIN = 32;

/** Progress bar above the hero while it gathers */
export class CollectionBar extends DisplayObject {
  private readonly bar = ui.create('libbasic', 'TaskBar');
  private total = 0;
  private elapsed = 0;
  private onEnd: (() => void) | undefined;

  constructor() {
    super();
    this.bar.x = -(this.bar.width >> 1);
    this.addChild(this.bar.display);
  }

  /** Shows the bar above the unit, farther up if the unit wears a title, which must stay readable. */
  showOver(unit: GUnit): void {
    this.bar.y = Math.min(-HEIGHT, unit.ui.nameTop - TITLE_MARGIN);
    unit.ui.addChild(this);
  }

  /** Starts the bar, which takes `total` milliseconds. Calls `onEnd` at the end, unless gathering is stopped before. */
  startCollect(total: number, onEnd: () => void): void {
    this.total = total;
    this.elapsed = 0;
    this.onEnd = onEnd;
    timerUtil.add(STEP_MS, this.step, this);
    this.step();
  }

  endCollcect(): void {
    timerUtil.remove(STEP_MS, this.step, this);
    this.removedFromParent();
    this.onEnd = undefined;
  }

  private step(): void {
    const { bar, total, elapsed, onEnd } = this;
    bar.max = total;
    bar.value = elapsed;
    this.elapsed += STEP_MS;
    if (elapsed < total) return;
    this.endCollcect();
    onEnd?.();
  }
}
