import { getTween } from '#engine/time/Tween';
import type { EffectEntry } from '#tables/skill/effectEntry';
import type { GUnit } from '../../units/GUnit';
import { CircleOperator } from './CircleOperator';

const HEIGHT = 256;

/** Lets ten lights rise from a magic circle, gather above the unit and spread into a pattern. */
export class Op10 extends CircleOperator {
  protected override show(unit: GUnit, first: EffectEntry, all: readonly EffectEntry[]): void {
    const [, circle, light] = all;
    const { x, y } = unit.seenAt;
    const top = y - HEIGHT;
    this.showCircle(circle, { x, y }, light ? this.num(2, 1) : 1);
    this.showLights(light, { x, y }, this.int(1, 180), 60);
    for (const [firstX, firstY, lastX, lastY] of patternOf(this.int(0, 50))) {
      const ani = this.play(first, { x, y }, { loop: 0 });
      if (!ani) return;
      getTween(ani.display)
        .wait(100)
        .to({ x, y: top }, 200)
        .wait(200)
        .to({ x: x + firstX, y: top + firstY }, 200)
        .to({ x: x + lastX, y: top + lastY }, 300)
        .wait(600)
        .call(this.fadeCircle, this)
        .call(this.arrived, this, [ani]);
    }
  }
}

/** Returns the first and the last position of each light, relative to the point where they gather. */
function patternOf(size: number): [number, number, number, number][] {
  const half = size >> 1;
  const third = Math.trunc(size / 3);
  return [
    [half, 0, half, 0],
    [half, 0, 3 * half, 0],
    [-half, 0, -half, 0],
    [-half, 0, -3 * half, 0],
    [0, -third, 0, -2 * third],
    [0, -third, -size, -2 * third],
    [0, -third, size, -2 * third],
    [0, third, 0, 2 * third],
    [0, third, -size, 2 * third],
    [0, third, size, 2 * third],
  ];
}
