/*
 * Places a weapon in a hero's right hand and paints it on a canvas. The constructor projects the
 * hand and the tip once, and keeps the hand, the length on the canvas and a unit direction, which
 * the painting of the weapon then shares. paint either hands over to the weapon's own drawing or
 * builds the weapon from glow, blade and hilt. The crescent is a separate call that projects the
 * grips of a swing afresh and takes only the weapon's length from the constructor.
 */
import type { Context } from '../../common/canvas';
import { fade, INK, mix } from '../../common/colours';
import { blend, disc, type Place, strokeLine, trace, withGlow } from '../../common/shapes';
import type { Point, Spot } from '../View';
import { paintFist } from './Arm';
import type { DrawnWeapon } from './DrawnWeapon';
import { type Hero, inReach } from './Hero';
import { type Weapon, weapons } from './Look';
import type { Grip, Swing } from './pose';

/**
 * Outline of one half of a blade, used when the weapon has no edge of its own. Each pair is a
 * share of the way from guard to tip and a share of the half width, so the blade is slightly
 * widest at 0.84 and closes to a point at 1.
 */
const STRAIGHT = [
  [0, 1],
  [0.84, 1.05],
  [1, 0],
] as const;

/** The weapon in a hero's right hand, and the crescent of light behind its movement. */
export class Sword {
  /** Position of the weapon between background and viewer. Parts of the body with a higher value cover it. */
  readonly depth: number;
  private readonly hand: Spot;
  private readonly length: number;
  private readonly along: Place;
  private readonly weapon: Weapon;

  constructor(
    private readonly hero: Hero,
    blade: Point,
  ) {
    this.weapon = hero.look.weapon ?? weapons.sword;
    this.hand = inReach(hero, hero.pose.rightHand);
    const tip = this.reach(hero.pose.rightHand, blade, this.weapon.length);
    this.depth = this.hand.depth + tip.depth;
    const way = { x: tip.x - this.hand.x, y: tip.y - this.hand.y };
    // This is the length on the canvas, shorter than the weapon's own length when the blade is
    // foreshortened. The 1 avoids a division by zero if hand and tip fall on the same spot; the
    // direction is then zero as well.
    this.length = Math.hypot(way.x, way.y) || 1;
    this.along = { x: way.x / this.length, y: way.y / this.length };
  }

  paint(context: Context): void {
    const { drawn } = this.weapon;
    if (drawn) {
      this.paintDrawn(context, drawn);
      return;
    }
    this.paintGlow(context);
    this.paintBlade(context);
    this.paintHilt(context);
  }

  /**
   * Paints a weapon that has a drawing of its own. It becomes shorter when it points away from the viewer, down to a
   * minimum.
   */
  private paintDrawn(context: Context, drawn: DrawnWeapon): void {
    const { along, hand, weapon, length } = this;
    // Scale that fits the part of the drawing from grip to top into the weapon's length. With a
    // length of 76, a grip of 38 and a top of 66 it is 76 / 104, about 0.73.
    const size = weapon.length / (drawn.grip + drawn.top);
    // Only the lengthwise axis is foreshortened, and not below 0.6 of its full size; the width
    // keeps its scale.
    const tall = size * Math.max(0.6, length / weapon.length);
    const right = { x: -along.y * size, y: along.x * size };
    const up = { x: along.x * tall, y: along.y * tall };
    const middle = { x: hand.x + up.x * drawn.grip, y: hand.y + up.y * drawn.grip };
    drawn.paint(context, middle, right, up);
    paintFist(context, hand, this.hero);
  }

  /** Paints the crescent of light that the blade leaves behind, in three bands of increasing brightness. */
  paintCrescent(context: Context, swing: Swing): void {
    const { glow } = this.hero.look;
    context.save();
    context.globalAlpha = swing.strength;
    withGlow(context, glow, 7, () => this.paintBand(context, swing, [0.3, 1.18], glow, 0.5));
    this.paintBand(context, swing, [0.6, 1.14], mix(glow, '#ffffff', 0.55), 0.6);
    this.paintBand(context, swing, [0.88, 1.1], '#ffffff', 0.95);
    context.restore();
  }

  private paintBand(
    context: Context,
    { grips }: Swing,
    [inner, outer]: [number, number],
    colour: string,
    opacity: number,
  ): void {
    // The 41 samples run from the start of the swing at 0 to its end at 1.
    const steps = Array.from({ length: 41 }, (_, step) => step / 40);
    const along = (share: number, reach: number) => {
      const { hand, blade } = gripAt(grips, share);
      return this.reach(hand, blade, this.weapon.length * reach);
    };
    const far = steps.map((share) => along(share, outer));
    // The inner edge starts on the outer one and moves away from it with the share, so the band
    // begins as a point and reaches its full width at the end.
    const near = steps.map((share) => along(share, blend(outer, inner, share)));
    const start = far[0]!;
    const end = far.at(-1)!;
    const light = context.createLinearGradient(start.x, start.y, end.x, end.y);
    light.addColorStop(0, fade(colour, 0));
    light.addColorStop(1, fade(colour, opacity));
    // The inner edge is reversed so that the outline runs out along one edge and back along the
    // other without crossing itself.
    trace(context, [...far, ...near.reverse()]);
    context.fillStyle = light;
    context.fill();
  }

  private reach(hand: Point, [side, forward, up]: Point, length: number): Spot {
    // Brings the direction to the given length, whatever its own length is. A zero direction is
    // divided by 1 and yields the hand itself.
    const scale = length / (Math.hypot(side, forward, up) || 1);
    return inReach(this.hero, [
      hand[0] + side * scale,
      hand[1] + forward * scale,
      hand[2] + up * scale,
    ]);
  }

  /** Returns a point of the weapon by its distance from the hand along the blade, and to the side. */
  private at(along: number, across: number): Place {
    // The sideways axis is the direction turned by a quarter. For a blade that points straight up,
    // (0, -1), a positive value of across lies to the right.
    return {
      x: this.hand.x + this.along.x * along - this.along.y * across,
      y: this.hand.y + this.along.y * along + this.along.x * across,
    };
  }

  /** Distance from the hand at which the blade starts. */
  private get guard(): number {
    return 5 + this.length * (this.weapon.shaft ?? 0);
  }

  private traceBlade(context: Context, thickness: number): void {
    const { width, edge = STRAIGHT, bend = 0 } = this.weapon;
    const start = this.guard + 1;
    // Maps share 0 to just beyond the guard and share 1 to one unit past the tip. With a length of
    // 60 and no shaft, share 0.84 lies at 6 + 0.84 * 55 = 52.2. The bend is not multiplied by
    // side, so both edges shift together, and it grows with the square of the share: a quarter of
    // it at half way.
    const place = ([along, across]: readonly [number, number], side: number) =>
      this.at(
        start + along * (this.length + 1 - start),
        side * across * thickness * width + bend * this.length * along ** 2,
      );
    trace(context, [
      ...edge.map((point) => place(point, 1)),
      ...edge.map((point) => place(point, -1)).reverse(),
    ]);
  }

  private paintGlow(context: Context): void {
    const { glow } = this.hero.look;
    // Slightly thinner than the 3 of the blade itself, so that the steel covers this fill and the
    // halo remains around it. Both fills use the same path.
    this.traceBlade(context, 2.6);
    context.fillStyle = glow;
    for (const width of [6, 3.5]) withGlow(context, glow, width, () => context.fill());
  }

  private paintBlade(context: Context): void {
    const { glow } = this.hero.look;
    const half = 3 * this.weapon.width;
    const top = this.at(0, -half);
    const bottom = this.at(0, half);
    const steel = context.createLinearGradient(top.x, top.y, bottom.x, bottom.y);
    steel.addColorStop(0, '#ffffff');
    steel.addColorStop(0.5, mix(glow, '#ffffff', 0.65));
    // The stop directly after the middle makes the shade change abruptly, which looks like a ridge
    // along the blade.
    steel.addColorStop(0.52, mix(glow, '#4466aa', 0.35));
    steel.addColorStop(1, mix(glow, '#ffffff', 0.4));
    this.traceBlade(context, 3);
    context.fillStyle = steel;
    context.fill();
    strokeLine(context, '#2a3f74', 1.1);
  }

  private paintHilt(context: Context): void {
    const { look } = this.hero;
    const { guard } = this;
    const half = 6.5 * this.weapon.width ** 0.6;
    trace(context, [this.at(this.weapon.shaft ? -26 : -7, 0), this.at(guard - 1, 0)], false);
    strokeLine(context, '#3b2340', 5.6);
    strokeLine(context, '#a8402f', 3.2);
    // The fist comes after the grip and before the guard, so it closes around the first and is
    // overlapped by the second.
    paintFist(context, this.hand, this.hero);
    trace(context, [this.at(guard, -half), this.at(guard, half)], false);
    strokeLine(context, mix(look.trim, INK, 0.75), 5.8);
    strokeLine(context, look.trim, 3.5);
    disc(context, this.at(guard, 0), 2, look.gem);
  }
}

/**
 * Returns the position of the weapon at a moment of a smooth movement through all given positions (Lagrange
 * interpolation).
 */
function gripAt(grips: readonly Grip[], share: number): Grip {
  // Each weight is 1 at its own grip and 0 at the others, with the grips evenly spaced from share
  // 0 to 1. For three grips and a share of 0.25 the weights are 0.375, 0.75 and -0.125. They add
  // up to 1, but a negative one can carry the curve beyond the grips.
  const weights = grips.map((_, one) =>
    grips.reduce((weight, _, other) => {
      if (other === one) return weight;
      return (weight * (share * (grips.length - 1) - other)) / (one - other);
    }, 1),
  );
  const mixed = (points: Point[]): Point => {
    const sum = (axis: 0 | 1 | 2) =>
      points.reduce((total, point, index) => total + point[axis] * weights[index]!, 0);
    return [sum(0), sum(1), sum(2)];
  };
  return { hand: mixed(grips.map((it) => it.hand)), blade: mixed(grips.map((it) => it.blade)) };
}
