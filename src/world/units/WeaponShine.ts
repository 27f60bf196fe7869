import type { FrameState } from '../render/frames/UnitRes';
import { ResBitmap } from '../render/ResBitmap';
import { RANK_COLOURS } from './rankColours';

/** Milliseconds from one flash of the weapon to the next, and the share of this time that the flash lasts */
const PERIOD_MS = 1700;
const FLASH = 0.3;

/** Light on a weapon, brighter with each breakthrough of the hero */
export class WeaponShine extends ResBitmap {
  private strength = 0;

  /** Number of the hero's breakthroughs, which determines the colour of the light */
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
