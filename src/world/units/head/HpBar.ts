import { DisplayObject } from '#engine/DisplayObject';
import type { ProgressBar } from '#engine/ui/ProgressBar';
import { ui } from '#engine/ui/ui';

/** For the hero's side, for those against it, and for bosses. */
export type HpBarKind = '' | '1' | '2';

/** Bars that no unit shows, by kind. */
const spare: Record<HpBarKind, ProgressBar[]> = { '': [], 1: [], 2: [] };

/** The hit points over a unit's head. */
export class HpBar extends DisplayObject {
  private kind: HpBarKind = '';
  private bar: ProgressBar | undefined;

  declare recycle: () => void;

  init(kind: HpBarKind): void {
    this.kind = kind;
    this.bar = spare[kind].pop() ?? ui.create('libbasic', `Mbar${kind}`);
    this.bar.x = -(this.bar.width >> 1);
    this.addChild(this.bar.display);
    this.update(1, 1);
  }

  update(current: number, max: number): void {
    const { bar } = this;
    if (!bar) return;
    if (bar.max !== max) bar.max = max;
    if (bar.value !== current) bar.value = current;
  }

  onRecycle(): void {
    this.removedFromParent();
    this.removeChildren();
    this.visible = true;
    if (this.bar) spare[this.kind].push(this.bar);
    this.bar = undefined;
  }
}
