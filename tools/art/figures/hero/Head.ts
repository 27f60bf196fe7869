import type { Context } from '../../common/canvas';
import { fade, mix } from '../../common/colours';
import { gradient, type Place, strokeLine, trace } from '../../common/shapes';
import type { Ball } from '../Ball';
import type { Layer } from '../Layer';
import { paintFace } from './face';
import type { Hero } from './Hero';
import { paintHat } from './hats';
import { paintBuns, paintFlowers, paintTopknot } from './ornaments';

/** A strand of the fringe: the positions of its root and tip as angles on the head in degrees, and its width. */
type Strand = [rootSide: number, rootUp: number, tipSide: number, tipUp: number, width: number];

const manFringe: Strand[] = [
  [-22, 60, -78, -14, 9],
  [24, 60, 78, -14, 9],
  [-16, 62, -60, 4, 8],
  [18, 62, 60, 6, 8],
  [-8, 64, -38, 10, 7.5],
  [12, 64, 40, 14, 7.5],
  [0, 64, -14, 14, 6.5],
  [6, 64, 18, 20, 5.5],
];

const womanFringe: Strand[] = [
  [-28, 60, -76, -12, 9],
  [28, 60, 76, -12, 9],
  [-24, 62, -56, 6, 7.5],
  [24, 62, 56, 6, 7.5],
  [-16, 64, -36, 12, 7.5],
  [16, 64, 36, 12, 7.5],
  [-6, 64, -16, 14, 7],
  [8, 64, 16, 13, 7],
  [1, 64, 0, 16, 6],
];

/** The head: hair around a face with a fringe. */
export class Head implements Layer {
  readonly depth = 40;
  private readonly light: string;
  private readonly dark: string;

  constructor(
    private readonly hero: Hero,
    private readonly skull: Ball,
  ) {
    this.light = mix(hero.look.hair, hero.look.shine, 0.38);
    this.dark = mix(hero.look.hair, '#000000', 0.4);
  }

  paint(context: Context): void {
    const { hero, skull } = this;
    if (hero.build.female) paintBuns(context, hero, skull);
    this.paintHair(context);
    paintFace(context, hero, skull);
    if (hero.view.fromBehind) this.paintBackStrands(context);
    else this.paintFringe(context);
    this.paintShine(context);
    for (const side of [-1, 1] as const) this.paintSideLock(context, side);
    if (hero.look.hat) paintHat(context, hero, skull, hero.look.hat);
    else if (hero.build.female) paintFlowers(context, hero, skull);
    else paintTopknot(context, hero, skull);
  }

  private paintHair(context: Context): void {
    const { hair } = this.hero.look;
    const { x, y } = this.skull.middle;
    this.skull.trace(context, 1.06);
    context.fillStyle = gradient(
      context,
      [x - 16, y - 22],
      [x + 18, y + 20],
      mix(hair, this.light, 0.5),
      hair,
      this.dark,
    );
    context.fill();
    strokeLine(context, this.dark, 1.4);
  }

  private paintFringe(context: Context): void {
    const fringe = this.hero.build.female ? womanFringe : manFringe;
    for (const strand of fringe) this.paintStrand(context, strand);
  }

  private paintStrand(context: Context, [rootSide, rootUp, tipSide, tipUp, width]: Strand): void {
    const { skull } = this;
    const { hair } = this.hero.look;
    const tip = skull.at(tipSide, tipUp, 1.03);
    // Leave out strands on the far side of the head. One just behind its edge stays, because the forehead would be
    // visible without it.
    if (tip.depth < -0.2) return;
    const root = skull.at(rootSide, rootUp);
    const bend = skull.at(rootSide * 0.35 + tipSide * 0.65, rootUp * 0.45 + tipUp * 0.55, 1.04);
    const length = Math.hypot(tip.x - root.x, tip.y - root.y) || 1;
    const across = {
      x: (-(tip.y - root.y) / length) * width,
      y: ((tip.x - root.x) / length) * width,
    };
    const beside = ({ x, y }: Place, share: number): [number, number] => [
      x + across.x * share,
      y + across.y * share,
    ];
    context.beginPath();
    context.moveTo(...beside(root, 0.5));
    context.quadraticCurveTo(...beside(bend, 0.75), tip.x, tip.y);
    context.quadraticCurveTo(...beside(bend, -0.75), ...beside(root, -0.5));
    const from: [number, number] = [root.x, root.y];
    const to: [number, number] = [tip.x, tip.y];
    context.fillStyle = gradient(
      context,
      from,
      to,
      fade(hair, 0),
      hair,
      mix(hair, this.light, 0.25),
    );
    context.fill();
    context.strokeStyle = gradient(context, from, to, fade(this.dark, 0), this.dark, this.dark);
    context.lineWidth = 1.1;
    context.stroke();
  }

  /** Paints a band of light round the hair. It stays on the bright side when the head rotates. */
  private paintShine(context: Context): void {
    const turn = (this.hero.view.turn * 180) / Math.PI;
    const sides = Array.from({ length: 17 }, (_, step) => -64 + step * 7);
    const upper = sides.map((side) => this.skull.at(side - turn, 52));
    const lower = sides.map((side, step) => this.skull.at(side - turn, step % 2 ? 40 : 48));
    trace(context, [...upper, ...lower.reverse()]);
    context.fillStyle = fade(this.light, 0.6);
    context.fill();
  }

  private paintBackStrands(context: Context): void {
    context.save();
    this.skull.trace(context, 1.02);
    context.clip();
    for (let side = 110; side <= 250; side += 14) {
      if (!this.hero.view.sees((side * Math.PI) / 180, 0.1)) continue;
      const line = [52, 38, 20, 0, -20, -40, -64].map((up) => this.skull.at(side, up));
      trace(context, line, false);
      const lit = side % 4 === 2;
      strokeLine(context, fade(lit ? this.light : this.dark, lit ? 0.4 : 0.5), 1.4);
    }
    context.restore();
  }

  private paintSideLock(context: Context, side: -1 | 1): void {
    const { hero, skull } = this;
    const root = skull.at(side * 70, 20, 1.02);
    if (root.depth < -0.1) return;
    const out = Math.sign(root.x - skull.middle.x) || side;
    const cheek = skull.at(side * 76, -12, 1.08);
    const tip = {
      x: cheek.x - out * 2 + hero.pose.hair * 2 - hero.view.sine * hero.pose.drag * 8,
      y: cheek.y + hero.build.sideLock + 6,
    };
    context.beginPath();
    context.moveTo(root.x - out * 3, root.y);
    context.quadraticCurveTo(cheek.x - out * 4, cheek.y, tip.x, tip.y);
    context.quadraticCurveTo(cheek.x + out * 4.5, cheek.y + 4, root.x + out * 2, root.y);
    context.fillStyle = gradient(
      context,
      [root.x - 4, root.y],
      [root.x + 4, tip.y],
      mix(hero.look.hair, this.light, 0.3),
      hero.look.hair,
    );
    context.fill();
    strokeLine(context, this.dark, 1.1);
  }
}
