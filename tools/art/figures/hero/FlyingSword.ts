import type { Context } from '../../common/canvas';
import { INK, mix } from '../../common/colours';
import { blend, type Place, strokeLine, trace, withGlow } from '../../common/shapes';
import type { View } from '../View';
import type { DrawnWeapon } from './DrawnWeapon';
import { type Weapon, weapons } from './Look';

export interface SwordColours {
  glow: string;
  trim: string;
  grip: string;
}

/** Positions along the sword, relative to its centre: the tip, the end of the blade and the end of the grip. */
const [TIP, GUARD, POMMEL] = [64, -26, -44];
const HALF_WIDTH = 8;
const STRAIGHT = [
  [0, 1],
  [0.62, 1.06],
  [0.84, 0.88],
  [1, 0],
] as const;

/** A horizontal weapon with the tip ahead, wide enough for its owner to stand on while flying. */
export class FlyingSword {
  constructor(
    private readonly view: View,
    private readonly height: number,
    private readonly colours: SwordColours,
    private readonly size = 1,
    private readonly weapon: Weapon = weapons.sword,
  ) {}

  paintGlow(context: Context): void {
    if (this.weapon.drawn) return;
    const { glow } = this.colours;
    trace(context, this.rim());
    context.fillStyle = glow;
    withGlow(context, glow, 9, () => {
      context.fill();
      context.fill();
    });
  }

  paint(context: Context): void {
    const { drawn } = this.weapon;
    if (drawn) {
      this.paintDrawn(context, drawn);
      return;
    }
    this.paintBlade(context);
    this.paintHilt(context);
  }

  private paintDrawn(context: Context, drawn: DrawnWeapon): void {
    const middle = this.at(0, (TIP + POMMEL) / 2);
    const step = (side: number, forward: number): Place => {
      const { x, y } = this.view.project([side * this.size, forward * this.size, 0], 0.55);
      return { x, y };
    };
    drawn.paint(context, middle, step(0.95, 0), step(0, 0.85));
  }

  private at(side: number, forward: number): Place {
    return this.view.project([side * this.size, forward * this.size, this.height], 0.55);
  }

  /** Position along the weapon at which the blade starts. */
  private get guard(): number {
    const { shaft } = this.weapon;
    return shaft ? blend(POMMEL, TIP, shaft) : GUARD;
  }

  /** Returns the outline of the blade: one side from the tip back to the guard, then the other. */
  private rim(): Place[] {
    const { edge = STRAIGHT, width, bend = 0 } = this.weapon;
    const side = (sign: number) =>
      edge.map(([along, across]) => {
        const half = HALF_WIDTH * (across * width) ** 0.6;
        const middle = bend * (TIP - GUARD) * along ** 2;
        return this.at(middle + sign * half, blend(this.guard, TIP, along));
      });
    return [...side(1).reverse(), ...side(-1)];
  }

  /** Paints a blade with two facets and a ridge in the middle. */
  private paintBlade(context: Context): void {
    const { glow } = this.colours;
    const rim = this.rim();
    const end = this.at(0, this.guard);
    trace(context, rim);
    context.fillStyle = mix(glow, '#ffffff', 0.75);
    context.fill();
    trace(context, [...rim.slice(0, rim.length / 2), end]);
    context.fillStyle = mix(glow, '#3a78c8', 0.25);
    context.fill();
    trace(context, [rim[0]!, end], false);
    strokeLine(context, '#ffffff', 1.2 * this.size);
    trace(context, rim);
    strokeLine(context, mix(glow, INK, 0.7), 1.6 * this.size);
  }

  private paintHilt(context: Context): void {
    const { guard } = this;
    const { grip, trim } = this.colours;
    trace(context, [this.at(0, guard - 2), this.at(0, POMMEL)], false);
    strokeLine(context, INK, 6.4 * this.size);
    strokeLine(context, grip, 3.6 * this.size);
    trace(context, [this.at(-14, guard), this.at(14, guard)], false);
    strokeLine(context, INK, 6.6 * this.size);
    strokeLine(context, trim, 3.8 * this.size);
  }
}
