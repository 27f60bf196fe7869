import type { Context } from '../../common/canvas';
import { INK, mix } from '../../common/colours';
import { blend, disc, gradient, oval, type Place, strokeLine, trace } from '../../common/shapes';
import type { Layer } from '../Layer';
import type { Point, Spot, View } from '../View';
import { adornments } from './adornments';
import { BeastHead } from './BeastHead';
import type { BeastLook, Blaze } from './BeastLook';
import type { BeastPose } from './beastPose';
import { Tails } from './Tails';

/** Trunk, legs, tail and head of an animal in one pose. */
export class BeastBody {
  private readonly line: string;

  constructor(
    private readonly view: View,
    private readonly look: BeastLook,
    private readonly pose: BeastPose,
  ) {
    this.line = mix(look.fur[2], INK, 0.65);
  }

  get head(): Spot {
    const { length, legs } = this.look.body;
    const head = this.at([0, length * 0.5 + 11 + this.pose.neck, legs + 21]);
    return { ...head, y: head.y + this.pose.nod };
  }

  layers(): Layer[] {
    const { head } = this;
    return [
      ...this.legs(),
      this.trunk(),
      this.neck(head),
      this.tails(),
      ...adornments(this.view, this.look, this.pose, (point) => this.at(point)),
      ...(this.look.bell ? [this.collar(head, this.look.bell)] : []),
      new BeastHead(this.view, this.look, this.pose, head),
    ];
  }

  /**
   * Converts a point of the animal at rest into its position in the picture, where the animal has the current pose. The
   * trunk rotates about the hind legs.
   */
  private at([side, forward, up]: Point): Spot {
    const { ahead, rise, pitch } = this.pose;
    const { length, legs } = this.look.body;
    const [along, above] = [forward + length / 2, up - legs];
    const [sine, cosine] = [Math.sin(pitch), Math.cos(pitch)];
    const tipped = [along * cosine - above * sine, along * sine + above * cosine] as const;
    return this.view.project([side, tipped[0] - length / 2 + ahead, tipped[1] + legs + rise], 0.42);
  }

  private trunk(): Layer {
    const { look, view } = this;
    const { length, girth, legs } = look.body;
    const rump = this.at([0, -length / 2, legs + girth * 0.5]);
    const chest = this.at([0, length / 2, legs + girth * 0.55]);
    return {
      depth: 0,
      paint: (context) => {
        const capsule = (width: number, colour: string | CanvasGradient) => {
          trace(context, [rump, chest, { x: chest.x + 0.1, y: chest.y }], false);
          strokeLine(context, colour as string, width);
        };
        capsule(girth * 2 + 2.6, this.line);
        const shades = gradient(
          context,
          [rump.x, Math.min(rump.y, chest.y) - girth],
          [rump.x + 4, Math.max(rump.y, chest.y) + girth],
          ...look.fur,
        );
        capsule(girth * 2, shades);
        if (look.markings === 'stripes') this.paintStripes(context, rump, chest);
        if (look.markings === 'scales') this.paintScales(context, rump, chest);
        if (view.cosine > 0.2) {
          const bib = this.at([0, length / 2 + girth * 0.7, legs + girth * 0.4]);
          oval(context, bib, girth * 0.62, girth * 0.75, look.pale);
        }
      },
    };
  }

  /** Returns the neck, which connects the trunk with the head. Seen from behind, it is as far away as the head. */
  private neck(head: Spot): Layer {
    const { length, girth, legs } = this.look.body;
    const chest = this.at([0, length / 2, legs + girth * 0.55]);
    return {
      depth: this.view.cosine < 0 ? head.depth : 0.5,
      paint: (context) => {
        trace(context, [chest, head], false);
        strokeLine(context, this.look.fur[1], girth * 1.5);
      },
    };
  }

  private collar(head: Spot, bell: string): Layer {
    const { sine, cosine } = this.view;
    const middle = { x: head.x - sine * 4, y: head.y + 17 };
    return {
      depth: head.depth + 13,
      paint: (context) => {
        context.beginPath();
        context.ellipse(middle.x, middle.y - 3, 13, 6, 0, 0.1, Math.PI - 0.1);
        strokeLine(context, this.line, 6);
        strokeLine(context, '#ffcf4a', 3.8);
        if (cosine < -0.2) return;
        const hanging = { x: middle.x + sine * 6, y: middle.y + 6 };
        disc(context, hanging, 5.6, this.line);
        disc(context, hanging, 4.4, bell);
        disc(context, { x: hanging.x - 1.2, y: hanging.y - 1.4 }, 1.4, '#ffffff');
      },
    };
  }

  private paintStripes(context: Context, rump: Spot, chest: Spot): void {
    const { girth } = this.look.body;
    const bend = this.view.sine * 3;
    for (const share of [0.02, 0.34, 0.66]) {
      const x = rump.x + (chest.x - rump.x) * share;
      const y = rump.y + (chest.y - rump.y) * share;
      const wide = 3 + Math.abs(this.view.cosine) * girth * 0.5;
      context.beginPath();
      if (Math.abs(this.view.sine) > 0.5) {
        context.moveTo(x, y - girth + 1);
        context.quadraticCurveTo(x + bend, y - girth * 0.4, x - 1, y + girth * 0.1);
      } else {
        context.moveTo(x - wide, y - girth * 0.45);
        context.quadraticCurveTo(x, y - girth * 0.95, x + wide, y - girth * 0.45);
      }
      strokeLine(context, this.look.marks, 3.2);
    }
  }

  /** Paints three rows of scales along the back, each scale as a small arch. */
  private paintScales(context: Context, rump: Spot, chest: Spot): void {
    const { girth } = this.look.body;
    const wide = Math.abs(this.view.sine) > 0.3 ? 1 : 0.4;
    for (const [row, up] of [0.72, 0.34, -0.04].entries()) {
      for (let place = 0; place <= 6; place++) {
        const share = (place + (row % 2) / 2) / 6 - 0.1;
        const x = rump.x + (chest.x - rump.x) * share + (wide < 1 ? (place - 3) * 4 : 0);
        const y = rump.y + (chest.y - rump.y) * share - girth * up;
        context.beginPath();
        context.arc(x, y, 3.3, 0.2, Math.PI - 0.2);
        strokeLine(context, this.look.marks, 1.7);
      }
    }
  }

  private legs(): Layer[] {
    const { length, girth, legs } = this.look.body;
    return this.pose.legs.map(({ reach, lift }, index) => {
      const side = (index % 2 ? 1 : -1) * girth;
      const front = index < 2 ? 1 : -1;
      const hip = this.at([side * 0.62, front * length * 0.5, legs + girth * 0.3]);
      // Raised paws are spread.
      const aside = side * (0.62 + lift * 0.035);
      const ground = this.view.project([aside, front * length * 0.54 + reach, 3 + lift], 0.42);
      const foot = within(hip, ground, legs * 1.5);
      return {
        depth: foot.depth - 7,
        paint: (context) => this.paintLeg(context, hip, foot),
      };
    });
  }

  private paintLeg(context: Context, hip: Place, foot: Place): void {
    const { fur, paws, blaze } = this.look;
    if (blaze) this.paintBlaze(context, foot, blaze);
    const ankle = { x: foot.x, y: foot.y - 2 };
    trace(context, [hip, ankle], false);
    strokeLine(context, this.line, 11.4);
    strokeLine(context, mix(fur[1], fur[2], 0.35), 8.8);
    const paw = { x: foot.x + this.view.sine * 1.6, y: foot.y - 1.4 };
    oval(context, paw, 6.4, 4.6, this.line);
    oval(context, paw, 5.2, 3.5, paws);
  }

  /** Paints fire around a foot with a trail behind it. */
  private paintBlaze(context: Context, { x, y }: Place, [core, flame, rim]: Blaze): void {
    const { sine } = this.view;
    const flicker = this.pose.tailTip * 1.5;
    for (const [size, colour] of [
      [1, rim],
      [0.74, flame],
      [0.42, core],
    ] as const) {
      const at = (aside: number, up: number): Place => ({
        x: x + (aside - sine * Math.max(0, up) * 0.62) * size,
        y: y + 4 - up * size,
      });
      trace(context, [
        at(-9, 0),
        at(-13, 8),
        at(-8, 9 + flicker),
        at(-9, 21),
        at(-2, 13),
        at(2, 27 + flicker),
        at(6, 13),
        at(11, 18 - flicker),
        at(11, 7),
        at(9, 0),
        at(0, -4),
      ]);
      context.fillStyle = colour;
      context.fill();
    }
  }

  private tails(): Layer {
    const { length, legs, girth } = this.look.body;
    const root = this.at([0, -length / 2 - girth * 0.7, legs + girth * 0.8]);
    return new Tails(this.view, this.look, this.line, root, this.pose);
  }
}

/**
 * Returns the position of a foot. It is moved towards the hip if the leg would otherwise be longer than `longest`, as
 * in a jump.
 */
function within(hip: Spot, foot: Spot, longest: number): Spot {
  const share = Math.min(1, longest / Math.hypot(foot.x - hip.x, foot.y - hip.y));
  return { ...foot, x: blend(hip.x, foot.x, share), y: blend(hip.y, foot.y, share) };
}
