import { DisplayObject } from '#engine/display/DisplayObject';
import { ui } from '#engine/ui/ui';
import { timerUtil } from '#framework/clock/timerUtil';
import type { GUnit } from '../units/GUnit';

const STEP_MS = 1000;
/** From the hero's foot. */
const HEIGHT = 210;
/** From the edge of name and title: titles reach over it. */
const ROOM = 32;

/** Shows over the hero how far it has got with gathering. */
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

  /** Higher up when the hero wears a title, which must stay readable. */
  showOver(unit: GUnit): void {
    this.bar.y = Math.min(-HEIGHT, unit.ui.nameTop - ROOM);
    unit.ui.addChild(this);
  }

  /** Calls back when the time is over, unless gathering ends before. */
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
