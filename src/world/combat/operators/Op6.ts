import { pointPolarAdd } from '#framework/util/geometry';
import { RAD_TO_DEG } from '#framework/values/numbers';
import type { EffectEntry } from '#tables/skill/effectEntry';
import { faceToAngel } from '../../render/FaceToUtils';
import type { GUnit } from '../../units/GUnit';
import { EffectOperator } from './EffectOperator';

const DEFAULT_WIDTH = 500;
const DEFAULT_DISTANCES = [64, 128, 256];

/** Plays effects in rows in front of the caster, one row behind the other. */
export class Op6 extends EffectOperator {
  protected override show({ seenAt: { x, y } }: GUnit, first: EffectEntry): void {
    const { caster, skillCfg } = this.context;
    const facing = faceToAngel(caster!.faceTo);
    const half = Math.trunc(first.count / 2);
    const gap = Math.trunc((skillCfg.width || DEFAULT_WIDTH) / (2 * half + 1));
    for (const [row, ahead] of this.readDistances().entries()) {
      const start = row * this.int(1, 600) + this.int(0);
      for (let lane = -half; lane <= half; lane++) {
        const aside = lane * gap;
        const distance = Math.hypot(ahead, aside);
        const angle = facing + Math.atan2(aside, ahead) * RAD_TO_DEG;
        const point = pointPolarAdd({ x, y }, distance, distance, angle);
        this.callLater(start, () => this.play(first, point));
      }
    }
  }

  /**
   * Reads the distances between the caster and the rows from the skill's parameters. They start at the third parameter,
   * because the first two set the timing.
   */
  private readDistances(): readonly number[] {
    const given = this.context.skillCfg.params.slice(2).filter((value) => value !== '');
    const distances = new Set(given.map(Number).filter(Number.isInteger));
    return distances.size > 0 ? [...distances] : DEFAULT_DISTANCES;
  }
}
