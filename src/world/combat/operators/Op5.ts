import { Global } from '#framework/clock/Global';
import { pointPolarAdd } from '#framework/util/geometry';
import { random2 } from '#framework/values/numbers';
import type { EffectEntry } from '#tables/skill/effectEntry';
import type { AniRender } from '../../render/AniRender';
import type { GUnit } from '../../units/GUnit';
import { EffectOperator } from './EffectOperator';

/**
 * Order in which the rings light up. With any other value, all rings light up together, point by point, like the hands
 * of a clock.
 */
const Order = {
  OUTWARDS: 1,
  INWARDS: 2,
  /** From the inner to the outer ring, and point by point on each ring */
  OUTWARDS_ROUND: 3,
  INWARDS_ROUND: 4,
  SCATTERED: 5,
} as const;

const POINT_MS = 70;
const SCATTER_MS = 500;
const MAX_TILT = 13;
const SCATTER_PHASE_MS = 120;

interface Ring {
  radius: number;
  /** Positions of the ring's points, in degrees */
  angles: number[];
}

type Light = (ms: number, name: number, rx: number, ry: number, angle: number) => void;

/** Plays rings of effects around a unit. */
export class Op5 extends EffectOperator {
  protected override show(
    { seenAt: { x, y } }: GUnit,
    first: EffectEntry,
    all: readonly EffectEntry[],
  ): void {
    const delay = this.int(0);
    const order = this.int(1);
    const rings = this.readRings();
    const light: Light = (ms, name, rx, ry, angle) =>
      this.callLater(ms, () => {
        const ani = this.play(all[name] ?? first, pointPolarAdd({ x, y }, rx, ry, angle));
        if (ani) vary(ani);
      });
    if (order < Order.OUTWARDS || order > Order.SCATTERED) sweep(rings, delay, light);
    else lightRings(rings, order, delay, light);
  }

  /**
   * Reads the radius and the number of points of each ring from the skill's parameters. The rings start at the third
   * parameter, because the first two set the timing and the order.
   */
  private readRings(): Ring[] {
    const { length } = this.context.skillCfg.params;
    if (length <= 2) return [ringOf(160, 6), ringOf(130, 5)];
    const rings: Ring[] = [];
    for (let i = 2; i < length; i += 2) rings.push(ringOf(this.int(i), this.int(i + 1)));
    return rings;
  }
}

/** Gives each effect a random size, tilt and start, because many copies are visible at once. */
function vary(ani: AniRender): void {
  const { display } = ani;
  const size = 0.7 + 0.65 * Math.random();
  display.scaleX *= Math.random() < 0.5 ? size : -size;
  display.scaleY *= size;
  display.rotation = MAX_TILT * (2 * Math.random() - 1);
  ani.resetTime(Global.now - random2(0, SCATTER_PHASE_MS));
}

function ringOf(radius: number, points: number): Ring {
  const count = radius === 0 ? 1 : Math.max(1, points || 8);
  const step = 360 / count;
  const start = count % 2 === 0 ? 0 : Math.trunc(step / 2);
  return { radius, angles: Array.from({ length: count }, (_, i) => start + i * step) };
}

function lightRings(rings: Ring[], order: number, delay: number, light: Light): void {
  if (order === Order.INWARDS || order === Order.INWARDS_ROUND) rings.reverse();
  const isRound = order === Order.OUTWARDS_ROUND || order === Order.INWARDS_ROUND;
  for (const [ring, { radius, angles }] of rings.entries()) {
    for (const [point, angle] of angles.entries()) {
      const start = ring * delay;
      const height = radius * flatness(angle);
      if (order === Order.SCATTERED) {
        const [rx, ry] = [random2(40, radius), random2(20, height)];
        light(start + random2(0, SCATTER_MS), ring, rx, ry, random2(0, 360));
      } else light(start + (isRound ? point * POINT_MS : 0), ring, radius, height, angle);
    }
  }
}

/**
 * Lights up one point of every ring at a time, like the hands of a clock. Every ring has as many points as the first
 * one. A ring with radius 0 is a single point in the centre, after which the effect ends.
 */
function sweep(rings: Ring[], delay: number, light: Light): void {
  for (const [hour, angle] of rings[0]!.angles.entries()) {
    for (const { radius } of rings) {
      light(hour * delay, hour, radius, radius * flatness(angle), angle);
      if (radius === 0) return;
    }
  }
}

/** Returns the factor that flattens a ring at this angle, because the ground is seen from the side. */
const flatness = (angle: number): number => 0.5 + Math.abs((angle % 180) - 90) / 180;
