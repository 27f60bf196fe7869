import type { DisplayObject } from '#engine/display/DisplayObject';
import { type Live, ui } from '#engine/ui/ui';

/** Kind of hit-point bar: '' for the hero's side, '1' for its enemies, '2' for bosses */
export type HpBarKind = '' | '1' | '2';

type Bar = Live<'libbasic', 'Mbar'>;

/** Unused bars, by kind */
const spare: Record<HpBarKind, Bar[]> = { '': [], 1: [], 2: [] };

/** The hit-point bar above a unit's head */
export class HpBar {
  private isWanted = true;
  private isEmpty = false;

  private readonly bar: Bar;

  constructor(private readonly kind: HpBarKind) {
    this.bar = spare[kind].pop() ?? ui.create('libbasic', `Mbar${kind}`);
    this.bar.x = -(this.bar.width >> 1);
    this.visible = true;
    this.update(1, 1);
  }

  get display(): DisplayObject {
    return this.bar.display;
  }

  set y(value: number) {
    this.bar.y = value;
  }

  /** Whether to show the bar while the unit is alive. The bar of a dead unit is always hidden. */
  set visible(value: boolean) {
    this.isWanted = value;
    this.bar.visible = value && !this.isEmpty;
  }

  update(current: number, max: number): void {
    const { m_points } = this.bar;
    m_points.scaleX = Math.min(1, current / max);
    m_points.visible = current > 0;
    this.isEmpty = current <= 0;
    this.visible = this.isWanted;
  }

  /** Makes the bar available for other units. */
  release(): void {
    this.display.removedFromParent();
    spare[this.kind].push(this.bar);
  }
}
