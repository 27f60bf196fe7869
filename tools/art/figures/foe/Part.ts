import type { Context } from '../../common/canvas';
import { fade, INK, mix } from '../../common/colours';
import { disc, gradient, oval, type Place, strokeLine, trace } from '../../common/shapes';
import type { Point, Spot } from '../View';
import type { Model } from './Model';

/** Look of a pair of eyes. */
export interface Eyes {
  /** Offset of one eye from the centre of the part. The other eye is its mirror image. */
  at: Point;
  size: number;
  colour: string;
  /** Whether the eyes are points of light in dark hollows, as those of undead monsters. */
  hollow?: boolean;
  /** Colour of the eyelids, which make the monster look hostile. Without them it looks surprised. */
  lid?: string;
}

/**
 * A part of a monster's body, such as its head. Details on its surface, such as eyes, are invisible while they are on
 * the far side.
 */
export class Part {
  constructor(
    private readonly model: Model,
    private readonly middle: Point,
    readonly spot: Spot,
    private readonly outline: (context: Context) => void,
  ) {}

  /** Paints a detail on the surface. `facing` is 1 where the surface faces the viewer and 0 where it turns away. */
  on(offset: Point, paint: (context: Context, place: Place, facing: number) => void): void {
    const { view } = this.model;
    const [side, forward, up] = offset;
    const facing = (forward * view.cosine - side * view.sine) / (Math.hypot(side, forward) || 1);
    if (facing < 0.12) return;
    const [x, y, z] = this.middle;
    const place = this.model.at([x + side, y + forward, z + up]);
    this.model.add(this.spot.depth + 0.01, (context) => paint(context, place, facing));
  }

  /** Paints within the outline of the part, whichever side the viewer sees. */
  within(paint: (context: Context, middle: Place) => void): void {
    this.model.add(this.spot.depth + 0.01, (context) => {
      context.save();
      this.outline(context);
      context.clip();
      paint(context, this.spot);
      context.restore();
    });
  }

  patch(offset: Point, wide: number, high: number, colour: string): void {
    this.on(offset, (context, place, facing) =>
      oval(context, place, wide * Math.min(1, facing * 1.2), high, colour),
    );
  }

  eyes({ at: [side, forward, up], ...look }: Eyes): void {
    for (const hand of [-1, 1] as const) this.eye([hand * side, forward, up], look, hand);
  }

  eye(offset: Point, { size, colour, hollow, lid }: Omit<Eyes, 'at'>, hand: -1 | 0 | 1 = 0): void {
    const { view, pose } = this.model;
    this.on(offset, (context, { x, y }, facing) => {
      const wide = size * Math.min(1, facing * 1.1 + 0.15);
      if (pose.blink) {
        trace(
          context,
          [
            { x: x - wide, y },
            { x, y: y + size * 0.25 },
            { x: x + wide, y },
          ],
          false,
        );
        strokeLine(context, INK, size * 0.4);
        return;
      }
      if (hollow) {
        oval(context, { x, y }, wide * 1.15, size * 1.2, '#170f24');
        disc(context, { x, y }, size * 0.62, colour);
        disc(context, { x, y }, size * 0.3, '#ffffff');
        return;
      }
      context.save();
      context.beginPath();
      context.ellipse(x, y, wide, size * 1.08, 0, 0, 2 * Math.PI);
      context.fillStyle = '#fffbe8';
      context.fill();
      context.clip();
      const iris = { x: x - hand * wide * 0.2 + view.sine * size * 0.25, y: y + size * 0.12 };
      const depths = gradient(
        context,
        [x, y - size],
        [x, y + size],
        mix(colour, INK, 0.55),
        colour,
      );
      oval(context, iris, wide * 0.68, size * 0.78, depths);
      oval(context, iris, wide * 0.3, size * 0.5, '#140c20');
      disc(context, { x: iris.x - wide * 0.25, y: iris.y - size * 0.32 }, size * 0.24, '#ffffff');
      if (lid) {
        const [inner, outer] = [y - size * 0.2, y - size * 0.95];
        const [left, right] =
          hand > 0 ? [inner, outer] : hand < 0 ? [outer, inner] : [inner, inner];
        const brow = [
          { x: x - wide * 1.3, y: left },
          { x: x + wide * 1.3, y: right },
        ];
        trace(context, [
          ...brow,
          { x: x + wide * 2, y: y - size * 2 },
          { x: x - wide * 2, y: y - size * 2 },
        ]);
        context.fillStyle = lid;
        context.fill();
        trace(context, brow, false);
        strokeLine(context, INK, size * 0.3);
      }
      context.restore();
      context.beginPath();
      context.ellipse(x, y, wide, size * 1.08, 0, 0, 2 * Math.PI);
      strokeLine(context, INK, size * 0.26);
    });
  }

  /** Paints a mouth with fangs, which is wide open in a fight. */
  mouth(offset: Point, width: number, { fangs = 2, inside = '#7a1a38' } = {}): void {
    const open = this.model.pose.shout ? 0.75 : 0.28;
    this.on(offset, (context, { x, y }, facing) => {
      const half = width * Math.min(1, facing * 1.1);
      const deep = width * open;
      context.save();
      context.beginPath();
      context.moveTo(x - half, y - deep * 0.4);
      context.quadraticCurveTo(x, y, x + half, y - deep * 0.4);
      context.quadraticCurveTo(x + half * 0.6, y + deep * 1.5, x, y + deep * 1.5);
      context.quadraticCurveTo(x - half * 0.6, y + deep * 1.5, x - half, y - deep * 0.4);
      context.fillStyle = inside;
      context.fill();
      strokeLine(context, INK, 1.5);
      context.clip();
      for (let fang = 0; fang < fangs; fang++) {
        const middle = x + half * (fangs > 1 ? (fang / (fangs - 1) - 0.5) * 1.25 : 0);
        const thick = Math.min(3, (half * 0.9) / fangs);
        trace(context, [
          { x: middle - thick, y: y - deep },
          { x: middle + thick, y: y - deep },
          { x: middle, y: y + Math.max(2.4, deep * 0.7) },
        ]);
        context.fillStyle = '#fffdf2';
        context.fill();
      }
      context.restore();
    });
  }

  /** Paints a soft reflection, as on shells and bubbles. */
  shine(offset: Point, wide: number, high: number, strength = 0.55): void {
    const { x, y } = this.model.at([this.middle[0], this.middle[1], this.middle[2] + offset[2]]);
    this.model.add(this.spot.depth + 0.02, (context) =>
      oval(context, { x: x + offset[0], y }, wide, high, fade('#ffffff', strength), -0.5),
    );
  }
}
