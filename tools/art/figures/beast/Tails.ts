import type { Context } from '../../common/canvas';
import { blend, degrees, disc, type Place, strokeLine, trace } from '../../common/shapes';
import type { Layer } from '../Layer';
import type { Spot, View } from '../View';
import type { BeastLook } from './BeastLook';
import type { BeastPose } from './beastPose';

const FLAME = [
  [0, 3],
  [-10, -4],
  [-16, -18],
  [-15, -34],
  [-9, -25],
  [-8, -44],
  [1, -64],
  [3, -42],
  [8, -36],
  [13, -50],
  [17, -28],
  [15, -12],
  [8, -1],
] as const;

/** One tail, or several tails in a fan. */
export class Tails implements Layer {
  readonly depth: number;

  constructor(
    private readonly view: View,
    private readonly look: BeastLook,
    private readonly line: string,
    private readonly root: Spot,
    private readonly pose: BeastPose,
  ) {
    this.depth = root.depth + (view.cosine < 0 ? 14 : -14);
  }

  paint(context: Context): void {
    const { count = 1, length, width } = this.look.tail;
    if (length < width) {
      this.paintStub(context);
      return;
    }
    // Paint from the outside inwards, so that the middle tail is on top.
    const order = Array.from({ length: count }, (_, index) => index).sort(
      (a, b) => Math.abs(b - (count - 1) / 2) - Math.abs(a - (count - 1) / 2),
    );
    for (const index of order) {
      const place = count === 1 ? 0 : (index / (count - 1)) * 2 - 1;
      if (this.look.tail.burns) this.paintFlame(context, place);
      else this.paintTail(context, this.angle(place, count), this.swing(place));
    }
  }

  /**
   * Returns how far the root and the tip of a tail are moved sideways. In a fan of tails, each one moves a little later
   * than its neighbour, like a wave.
   */
  private swing(place: number): [root: number, tip: number] {
    const { tail, tailTip } = this.pose;
    const late = (place + 1) / 2;
    return [blend(tail, tailTip, late * 0.6) * 8, blend(tailTip, tail, late) * 7];
  }

  /** Returns the angle from upright in degrees: away from the head, and sideways where the head would hide the tail. */
  private angle(place: number, count: number): number {
    const { sine, cosine } = this.view;
    if (count > 1) return -50 * sine + place * (48 + 30 * Math.abs(cosine));
    const { lift, length } = this.look.tail;
    const low = 90 - (lift / length) * 60;
    return (cosine < -0.5 && sine < 0.5 ? 1 : -1) * low;
  }

  /** Paints three flames inside each other, which lean away from the head. */
  private paintFlame(context: Context, place: number): void {
    const { look, root, view, line } = this;
    const [swing, tip] = this.swing(place);
    const size = (look.tail.length / 40) * (1 - Math.abs(place) * 0.2);
    context.save();
    context.translate(root.x - view.sine * 3, root.y + 4);
    context.rotate(degrees(-34 * view.sine + place * 58 + swing));
    context.scale(size, size);
    const [core, flame, rim] = look.blaze ?? [look.pale, look.fur[1], look.marks];
    for (const [share, colour] of [
      [1, rim],
      [0.7, flame],
      [0.4, core],
    ] as const) {
      trace(
        context,
        FLAME.map(([x, y]) => ({ x: x * share - y * tip * 0.012, y: y * share - 3 * (1 - share) })),
      );
      if (share === 1) strokeLine(context, line, 3);
      context.fillStyle = colour;
      context.fill();
    }
    context.restore();
  }

  private paintStub(context: Context): void {
    const { fur, tail } = this.look;
    const { sine, cosine } = this.view;
    const middle = {
      x: this.root.x - sine * tail.length * 0.5 + this.pose.tailTip,
      y: this.root.y - cosine * 2,
    };
    disc(context, middle, tail.width / 2 + 1.4, this.line);
    disc(context, middle, tail.width / 2, fur[0]);
  }

  private paintTail(context: Context, angle: number, [swing, tip]: [number, number]): void {
    const { root } = this;
    const { fur, tail } = this.look;
    const reach = (away: number, turn: number): Place => ({
      x: root.x + Math.sin(degrees(turn)) * away,
      y: root.y - Math.cos(degrees(turn)) * away,
    });
    const bend = reach(tail.length * 0.62, angle * 1.25 + swing);
    const end = reach(tail.length * 1.3, angle * 0.85 + swing + tip);
    const outline = (from: number, grow: number) => this.outline([root, bend, end], from, grow);
    trace(context, outline(0, 1.4));
    context.fillStyle = this.line;
    context.fill();
    trace(context, outline(0, 0));
    context.fillStyle = fur[1];
    context.fill();
    trace(context, outline(0.72, 0));
    context.fillStyle = tail.tip;
    context.fill();
  }

  /** Returns the outline of a tail from a share of its length (`from`) to its end. A bushy tail has a pointed end. */
  private outline([root, bend, end]: [Place, Place, Place], from: number, grow: number): Place[] {
    const { width, length: long, bushy } = this.look.tail;
    const cap = Math.min(1, width / 2 / long);
    const left: Place[] = [];
    const right: Place[] = [];
    for (let step = 0; step <= 16; step++) {
      const share = blend(from, 1, step / 16);
      const { x, y } = curve(root, bend, end, share);
      const ahead = curve(root, bend, end, share + 0.01);
      const length = Math.hypot(ahead.x - x, ahead.y - y) || 1;
      const half = (width / 2) * (bushy ? brush(share) : rounded(share, cap)) + grow;
      const across = { x: ((ahead.y - y) / length) * half, y: ((x - ahead.x) / length) * half };
      left.push({ x: x + across.x, y: y + across.y });
      right.unshift({ x: x - across.x, y: y - across.y });
    }
    return [...left, ...right];
  }
}

/** Returns the width of a bushy tail at a share of its length, relative to its widest place. */
const brush = (share: number): number => Math.sin(Math.PI * (0.1 + 0.9 * share ** 1.25)) ** 0.8;
const rounded = (share: number, cap: number): number =>
  Math.sqrt(1 - Math.max(0, (share - 1 + cap) / cap) ** 2);

function curve(from: Place, bend: Place, to: Place, share: number): Place {
  const rest = 1 - share;
  return {
    x: rest * rest * from.x + 2 * rest * share * bend.x + share * share * to.x,
    y: rest * rest * from.y + 2 * rest * share * bend.y + share * share * to.y,
  };
}
