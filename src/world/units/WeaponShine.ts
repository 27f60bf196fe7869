import type { FrameState } from '../render/frames/UnitRes';
import { ResBitmap } from '../render/ResBitmap';
import { RANK_COLOURS } from './rankColours';

/** Each flash comes after so long, and lasts for this share of it. */
const PERIOD_MS = 1700;
const FLASH = 0.3;

/** Light over a weapon, brighter with each breakthrough of its bearer. */
export class WeaponShine extends ResBitmap {
  private strength = 0;

  /** From 1 to the last colour. */
  set rank(value: number) {
    this.blendMode = 'add';
    this.tint = RANK_COLOURS[value - 1]!;
    this.strength = 0.16 + 0.07 * value;
  }

  override draw(frame: FrameState, time: number): boolean {
    const share = (time % PERIOD_MS) / PERIOD_MS;
    const flash = share < FLASH ? Math.sin((share / FLASH) * Math.PI) : 0;
    this.alpha = this.strength + 0.6 * flash;
    return super.draw(frame, time);
  }
}
