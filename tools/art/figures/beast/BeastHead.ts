import type { Context } from '../../common/canvas';
import { fade, INK, mix } from '../../common/colours';
import { disc, gradient, oval, type Place, strokeLine, trace } from '../../common/shapes';
import { Ball } from '../Ball';
import { paintClosedEye, paintEye } from '../eye';
import type { Layer } from '../Layer';
import type { Spot, View } from '../View';
import type { BeastLook } from './BeastLook';
import type { BeastPose } from './beastPose';

const RADIUS = 20;

type Side = -1 | 1;

export class BeastHead implements Layer {
  readonly depth: number;
  private readonly ball: Ball;
  private readonly line: string;

  constructor(
    private readonly view: View,
    private readonly look: BeastLook,
    private readonly pose: BeastPose,
    private readonly middle: Spot,
  ) {
    this.depth = middle.depth + 12;
    this.ball = new Ball(view, middle, RADIUS, 0.1);
    this.line = mix(look.fur[2], INK, 0.65);
  }

  paint(context: Context): void {
    const away = this.view.fromBehind;
    if (away) this.paintMuzzle(context);
    if (!away) this.paintMane(context);
    const [near, far] = this.earsByDepth();
    for (const side of far) this.paintEar(context, side);
    this.paintCheeks(context);
    this.paintRound(context);
    for (const side of near) this.paintEar(context, side);
    if (away) {
      this.paintMane(context);
      for (const side of [-1, 1] as const) this.paintAntler(context, side);
      this.paintHorn(context);
      return;
    }
    this.paintMuzzle(context);
    this.paintBarbels(context);
    for (const side of [-1, 1] as const) {
      this.paintEye(context, side);
      this.paintAntler(context, side);
    }
    this.paintHorn(context);
  }

  /** Paints the mane around the head. Seen from the side, the mane is further back than the face. */
  private paintMane(context: Context): void {
    const { mane } = this.look;
    if (!mane) return;
    const [root, tip, whole = 1] = mane;
    const middle = { x: this.middle.x - this.view.sine * 9, y: this.middle.y + 2 };
    const locks = (count: number, long: number, short: number, turn: number) =>
      Array.from({ length: 2 * count }, (_, index): Place => {
        const angle = turn + (index * Math.PI) / count;
        const reach = RADIUS * (1 + ((index % 2 ? short : long) - 1) * whole);
        return { x: middle.x + Math.sin(angle) * reach, y: middle.y - Math.cos(angle) * reach };
      });
    trace(context, locks(13, 1.86, 1.24, 0));
    context.fillStyle = tip;
    context.fill();
    strokeLine(context, this.line, 1.6);
    trace(context, locks(13, 1.52, 1.05, Math.PI / 13));
    context.fillStyle = root;
    context.fill();
  }

  /** Paints an antler with two branches and two tines on each. */
  private paintAntler(context: Context, side: Side): void {
    const { antlers } = this.look;
    if (!antlers) return;
    const at = (aside: number, up: number, far: number) => this.ball.beyond(side * aside, up, far);
    const beam = [at(34, 50, 0.9), at(58, 44, 1.4), at(62, 48, 1.85), at(50, 58, 2.2)];
    const tines = [
      [beam[1]!, at(46, 60, 1.75)],
      [beam[2]!, at(76, 38, 2.15)],
    ];
    for (const [width, colour] of [
      [7.4, this.line],
      [4.8, antlers],
    ] as const) {
      for (const line of [...tines, beam]) {
        trace(context, line, false);
        strokeLine(context, colour, line === beam ? width : width * 0.85);
      }
    }
  }

  private paintHorn(context: Context): void {
    const { horn } = this.look;
    if (!horn) return;
    const { ball } = this;
    const [left, right] = [ball.beyond(-20, 52, 0.96), ball.beyond(20, 52, 0.96)];
    const bend = ball.beyond(0, 62, 1.5);
    const tip = ball.beyond(0, 84, 2.15);
    context.beginPath();
    context.moveTo(left.x - 1, left.y);
    context.quadraticCurveTo(bend.x - 3, bend.y, tip.x, tip.y);
    context.quadraticCurveTo(bend.x + 4, bend.y, right.x + 1, right.y);
    context.closePath();
    context.fillStyle = gradient(
      context,
      [tip.x, tip.y],
      [left.x, left.y],
      '#ffffff',
      horn,
      mix(horn, INK, 0.3),
    );
    context.fill();
    strokeLine(context, this.line, 1.5);
  }

  /** Returns the ears in front of the head, then those behind it. Seen from the side, there is one of each. */
  private earsByDepth(): [near: Side[], far: Side[]] {
    const isNear = (side: Side) => this.ball.at(side * 50, 50).depth > 0.7;
    const sides: Side[] = [-1, 1];
    return [sides.filter(isNear), sides.filter((side) => !isNear(side))];
  }

  private paintRound(context: Context): void {
    const { ball, look } = this;
    const { x, y } = this.middle;
    ball.trace(context);
    context.fillStyle = gradient(context, [x - 12, y - 18], [x + 12, y + 18], ...look.fur);
    context.fill();
    context.save();
    context.clip();
    if (!this.view.fromBehind) this.paintPaleFace(context);
    if (look.markings === 'stripes') this.paintStripes(context);
    if (look.markings === 'patches') this.paintPatches(context);
    if (look.markings === 'scales') this.paintScales(context);
    context.restore();
    ball.trace(context);
    strokeLine(context, this.line, 1.4);
  }

  /** Paints pale cheeks and chin, in two arches below the eyes. */
  private paintPaleFace(context: Context): void {
    const { ball, look } = this;
    const [from, to] = ball.visible(-88, 88);
    const sides = Array.from({ length: 17 }, (_, step) => from + ((to - from) * step) / 16);
    const upper = sides.map((side) => ball.at(side, -26 + 20 * Math.sin(Math.abs(side) / 28)));
    const chin = sides.map((side) => ball.at(side, -75, 1.5)).reverse();
    trace(context, [...upper, ...chin]);
    context.fillStyle = look.pale;
    context.fill();
  }

  private paintStripes(context: Context): void {
    const { ball, look } = this;
    const stripe = (points: [number, number][], width: number) => {
      const places = points.map(([side, up]) => ball.at(side, up));
      if (places.some(({ depth }) => depth < 0)) return;
      trace(context, places, false);
      strokeLine(context, look.marks, width);
    };
    for (const side of [0, -20, 20, 160, 180, 200]) {
      stripe(
        [
          [side, 74],
          [side * 1.02, side % 180 === 0 ? 40 : 48],
        ],
        3,
      );
    }
    for (const side of [-1, 1]) {
      for (const up of [-2, -20]) {
        stripe(
          [
            [side * 88, up + 3],
            [side * 62, up],
          ],
          3,
        );
      }
    }
  }

  /** Paints scales above the forehead and down the back of the head. */
  private paintScales(context: Context): void {
    for (const [row, up] of [80, 62, 44, 27].entries()) {
      const count = 3 + 3 * row;
      for (let scale = 0; scale < count; scale++) {
        const side = (360 * (scale + (row % 2) / 2)) / count;
        const { x, y, depth } = this.ball.at(side, up);
        if (depth < 0.15) continue;
        context.beginPath();
        context.arc(x, y - 1, 3.4, 0.25, Math.PI - 0.25);
        strokeLine(context, this.look.marks, 1.6);
      }
    }
  }

  /** Paints the barbels of a dragon, which wave beside its mouth. */
  private paintBarbels(context: Context): void {
    const { antlers, blaze } = this.look;
    if (!antlers || !blaze) return;
    const sway = this.pose.tailTip;
    for (const side of [-1, 1] as const) {
      if (this.facing(side * 40) < 0.1) continue;
      const root = this.ball.beyond(side * 24, -30, 1.3);
      const bend = this.ball.beyond(side * 58, -46, 1.7);
      const tip = this.ball.beyond(side * 84, -18, 1.95);
      context.beginPath();
      context.moveTo(root.x, root.y);
      context.quadraticCurveTo(bend.x, bend.y + sway, tip.x, tip.y + sway * 2);
      strokeLine(context, this.line, 4.6);
      strokeLine(context, blaze[0], 2.4);
    }
  }

  private paintPatches(context: Context): void {
    for (const side of [-1, 1]) {
      const place = this.ball.at(side * 33, -2);
      const facing = this.facing(side * 33);
      if (facing > 0.1) oval(context, place, 7 * facing, 8, this.look.marks, side * 0.5);
    }
  }

  private paintEar(context: Context, side: Side): void {
    const { ball, look } = this;
    if (look.ears === 'none') return;
    const back = this.pose.ears;
    if (look.ears === 'round') {
      const place = ball.beyond(side * (58 + 22 * back), 56 - 12 * back, 1.14);
      disc(context, place, 7.4, this.line);
      disc(context, place, 6.4, look.markings === 'patches' ? look.marks : look.fur[1]);
      if (!this.view.fromBehind) disc(context, { x: place.x, y: place.y + 1 }, 3.6, look.earColour);
      return;
    }
    const isLong = look.ears === 'long';
    const tip = isLong
      ? ball.beyond(side * (64 + 50 * back), 50 - 20 * back, 2.5)
      : ball.beyond(side * (50 + 70 * back), 62 - 26 * back, 1.72);
    const outer = ball.beyond(side * 88, isLong ? 18 : 40, 1);
    const inner = ball.beyond(side * 10, 62, 0.98);
    trace(context, [outer, tip, inner], false);
    context.fillStyle = gradient(
      context,
      [tip.x, tip.y],
      [(outer.x + inner.x) / 2, (outer.y + inner.y) / 2],
      look.marks,
      look.fur[1],
      mix(look.fur[0], look.fur[1], 0.4),
    );
    context.fill();
    strokeLine(context, this.line, 1.6);
    if (this.view.fromBehind) return;
    const towards = (from: Place, share: number): Place => ({
      x: from.x + (tip.x - from.x) * share,
      y: from.y + (tip.y - from.y) * share,
    });
    const middle = { x: (outer.x + inner.x) / 2, y: (outer.y + inner.y) / 2 };
    const narrow = (place: Place): Place => ({
      x: middle.x + (place.x - middle.x) * 0.55,
      y: middle.y + (place.y - middle.y) * 0.55,
    });
    trace(context, [narrow(outer), towards(middle, 0.72), narrow(inner)]);
    context.fillStyle = look.earColour;
    context.fill();
  }

  /** Paints tufts of fur beside the chin. */
  private paintCheeks(context: Context): void {
    if (!['pointed', 'long'].includes(this.look.ears) && this.look.markings !== 'stripes') return;
    const { ball, look } = this;
    for (const side of [-1, 1]) {
      const tuft = [
        ball.beyond(side * 78, 4, 0.98),
        ball.beyond(side * 84, -16, 1.3),
        ball.beyond(side * 80, -24, 1.06),
        ball.beyond(side * 78, -40, 1.26),
        ball.beyond(side * 40, -62, 0.95),
      ];
      trace(context, tuft);
      context.fillStyle = this.view.fromBehind ? look.fur[2] : look.pale;
      context.fill();
      strokeLine(context, this.line, 1.4);
    }
  }

  private paintMuzzle(context: Context): void {
    const { look, pose, view } = this;
    const at = (forward: number, up: number): Place => {
      const { x, y } = view.project([0, RADIUS * forward, RADIUS * up], 0.3);
      return { x: this.middle.x + x, y: this.middle.y + y };
    };
    const snout = at(0.62 + look.muzzle * 0.4, -0.3);
    const width = RADIUS * (0.42 + 0.1 * Math.abs(view.cosine));
    oval(context, snout, width + 0.7, RADIUS * 0.34 + 0.7, fade(this.line, 0.55));
    oval(context, snout, width, RADIUS * 0.34, look.pale);
    if (view.fromBehind) return;
    const nose = at(0.78 + look.muzzle * 0.62, -0.14);
    const chin = { x: nose.x - view.sine * 2, y: nose.y + 5.2 };
    if (pose.bites) {
      this.paintJaws(context, chin);
    } else {
      context.beginPath();
      context.arc(chin.x - 2.4, chin.y - 1.4, 2.4, 0.2, Math.PI * 0.95);
      context.moveTo(chin.x + 4.8, chin.y - 1.2);
      context.arc(chin.x + 2.4, chin.y - 1.4, 2.4, 0.05, Math.PI * 0.8);
      strokeLine(context, this.line, 1.3);
    }
    oval(context, nose, 3.3, 2.4, look.nose);
    oval(context, { x: nose.x - 0.9, y: nose.y - 0.9 }, 1.1, 0.6, 'rgba(255,255,255,0.7)');
  }

  /** Paints an open mouth with large fangs. */
  private paintJaws(context: Context, { x, y }: Place): void {
    const drop = this.view.sine * 3;
    oval(context, { x: x - drop, y: y + 9 }, 7.6, 4.6, this.line);
    oval(context, { x: x - drop, y: y + 8.6 }, 6.5, 3.6, this.look.pale);
    oval(context, { x: x - drop * 0.4, y: y + 3.6 }, 7, 6.6, INK);
    oval(context, { x: x - drop * 0.7, y: y + 6.4 }, 4.6, 3.2, '#ef6f7d');
    for (const [aside, from, to] of [
      [-4.4, -1, 5],
      [4.4, -1, 5],
      [-3.2, 9.4, 5.6],
      [3.2, 9.4, 5.6],
    ] as const) {
      trace(context, [
        { x: x + aside - 1.6, y: y + from },
        { x: x + aside + 1.6, y: y + from },
        { x: x + aside, y: y + to },
      ]);
      context.fillStyle = '#ffffff';
      context.fill();
    }
  }

  private paintEye(context: Context, side: Side): void {
    const facing = this.facing(side * 32);
    if (facing < 0.15) return;
    const place = this.ball.at(side * 32, 1);
    const width = 3.9 * Math.min(1, facing * 1.15 + 0.1);
    const eye = {
      place,
      width,
      height: 5.2,
      colour: this.look.eyes,
      aside: this.view.sine * 0.7,
    };
    if (this.pose.blink) paintClosedEye(context, eye);
    else paintEye(context, eye);
    if (!this.look.fierce) return;
    // A heavy lid that slopes towards the nose.
    const outer = { x: place.x + side * (width + 1.2), y: place.y - 6.6 };
    const inner = { x: place.x - side * (width + 1), y: place.y - 2.8 };
    trace(context, [outer, inner], false);
    strokeLine(context, this.line, 2.6);
  }

  private facing(side: number): number {
    return Math.cos((side * Math.PI) / 180 + this.view.turn);
  }
}
