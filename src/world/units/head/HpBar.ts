import type { DisplayObject } from '#engine/DisplayObject';
import type { ProgressBar } from '#engine/ui/ProgressBar';
import { ui } from '#engine/ui/ui';

/** For the hero's side, for those against it, and for bosses. */
export type HpBarKind = '' | '1' | '2';

/** Bars that no unit shows, by kind. */
const spare: Record<HpBarKind, ProgressBar[]> = { '': [], 1: [], 2: [] };

/** The hit points over a unit's head. */
export class HpBar {
  private readonly bar: ProgressBar;

  constructor(private readonly kind: HpBarKind) {
    this.bar = spare[kind].pop() ?? ui.create('libbasic', `Mbar${kind}`);
    this.display.x = -(this.bar.width >> 1);
    this.display.visible = true;
    this.update(1, 1);
  }

  get display(): DisplayObject {
    return this.bar.display;
  }

  update(current: number, max: number): void {
    const { bar } = this;
    if (bar.max !== max) bar.max = max;
    if (bar.value !== current) bar.value = current;
  }

  /** The bar may show another unit's. */
  release(): void {
    this.display.removedFromParent();
    spare[this.kind].push(this.bar);
  }
}
