import type { Context } from '../../common/canvas';
import { fade, INK, mix } from '../../common/colours';
import { blend, disc, gradient, oval, strokeLine, trace } from '../../common/shapes';
import type { Layer } from '../Layer';
import type { Spot } from '../View';
import { aheadAt, type Hero, twistAt } from './Hero';

const { sin, cos, abs, max, min, PI } = Math;

/** Heights of the robe's parts above the feet, in pixels. */
const HEM = 10;
const SASH = 44;
const NECK = 66;

/**
 * The robe of a hero. It is round when seen from above, with a radius that depends on the height. Folds, collar and hem
 * are lines on its surface, so they rotate with the figure.
 */
export class Robe implements Layer {
  readonly depth = 0;
  private readonly outline: Spot[];

  constructor(private readonly hero: Hero) {
    this.outline = this.traceOutline();
  }

  /** Returns a point on the robe's surface. Angle 0 is the middle of the chest. */
  at(angle: number, height: number, grow = 1): Spot {
    return this.around(angle - twistAt(this.hero, height), height, grow);
  }

  /** Returns a point of the robe's outline, which does not rotate with the body. */
  private around(angle: number, height: number, grow = 1): Spot {
    const { view, pose } = this.hero;
    const radius = this.radius(height) * grow;
    const narrow = 1 - abs(view.sine) * 0.14;
    const depth = cos(angle + view.turn) * radius;
    const blown = this.blown(height, cos(angle) * radius);
    return {
      x: sin(angle + view.turn) * radius * narrow + blown.x,
      y: depth * 0.24 - height - pose.rise * min(1, height / 40) + blown.y * 0.5,
      depth,
    };
  }

  paint(context: Context): void {
    const { look, view } = this.hero;
    trace(context, this.outline);
    context.fillStyle = gradient(context, [-16, -60], [18, -8], ...look.robe);
    context.fill();
    context.save();
    context.clip();
    this.paintFolds(context);
    if (view.sees(0, -0.05)) this.paintFront(context);
    this.paintHem(context);
    this.paintCollar(context);
    context.fillStyle = gradient(
      context,
      [-20, 0],
      [22, 0],
      'rgba(255,255,255,0.2)',
      'rgba(255,255,255,0)',
      'rgba(30,15,70,0.28)',
    );
    context.fillRect(-60, -100, 120, 120);
    this.paintHeadShade(context);
    context.restore();
    trace(context, this.outline);
    strokeLine(context, this.innerLine, 1.5);
    this.paintSash(context);
  }

  private get innerLine(): string {
    return mix(this.hero.look.robe[2], INK, 0.7);
  }

  private radius(height: number): number {
    const { hem, breadth, chest = 1 } = this.hero.build;
    const profile = [
      [HEM, hem],
      [16, hem - 1],
      [30, 14.5],
      [41, 10.5],
      [46, 10.5],
      [56, 13 * chest],
      [62, 11 * chest],
      [NECK, 6],
    ] as const;
    const above = max(
      1,
      profile.findIndex(([level]) => height <= level),
    );
    const [lowHeight, lowRadius] = profile[above - 1]!;
    const [highHeight, highRadius] = profile[above]!;
    const share = (height - lowHeight) / (highHeight - lowHeight);
    return blend(lowRadius, highRadius, share) * breadth;
  }

  /** Returns how far the cloth at a height is moved by the wind and by the hero's steps. Lower cloth swings further. */
  private blown(height: number, forward: number): Spot {
    const { view, pose } = this.hero;
    const loose = max(0, (SASH - height) / 34) ** 2;
    const astride = abs(pose.step) * forward * loose * 0.2;
    const ahead = aheadAt(this.hero, height) + astride - pose.drag * loose * 12;
    return view.project([pose.sway * loose * 6, ahead, 0]);
  }

  private traceOutline(): Spot[] {
    const { turn } = this.hero.view;
    const left: Spot[] = [];
    const right: Spot[] = [];
    for (let height = HEM + 4; height <= NECK; height += 4) {
      left.unshift(this.around(-PI / 2 - turn, height));
      right.push(this.around(PI / 2 - turn, height));
    }
    return [...this.hem(0), ...right, ...left];
  }

  /** Returns the visible half of the robe's lower edge from left to right, raised by `above`. */
  private hem(above: number): Spot[] {
    const { view, pose } = this.hero;
    return Array.from({ length: 25 }, (_, step) => {
      const angle = -PI / 2 + (PI * step) / 24;
      const ripple = (1 - cos(angle * 6 + pose.wave * 2)) * 0.9;
      return this.around(angle - view.turn, HEM + above + ripple);
    });
  }

  private paintFolds(context: Context): void {
    const { look, view } = this.hero;
    for (const angle of [-2.6, -1.9, -1.15, -0.62, 0.62, 1.15, 1.9, 2.6]) {
      if (!view.sees(angle, 0.05)) continue;
      const top = this.at(angle, 40);
      const end = this.at(angle + 0.05, HEM);
      context.beginPath();
      context.moveTo(top.x, top.y);
      context.quadraticCurveTo((top.x + end.x) / 2, (top.y + end.y) / 2 - 3, end.x, end.y);
      strokeLine(context, fade(mix(look.robe[2], INK, 0.4), 0.45), 1.6);
    }
  }

  /** Paints the open front of the robe, which shows the pale inner robe between two ornamented edges. */
  private paintFront(context: Context): void {
    const { look } = this.hero;
    const left = [this.at(-0.08, 42), this.at(-0.34, 24), this.at(-0.52, HEM - 4)];
    const right = [this.at(0.08, 42), this.at(0.34, 24), this.at(0.52, HEM - 4)];
    trace(context, [...left, ...right.toReversed()]);
    context.fillStyle = gradient(context, [0, -42], [0, -6], ...look.inner);
    context.fill();
    const fold = this.at(0.06, 30);
    const foldEnd = this.at(0.12, HEM - 2);
    trace(context, [fold, foldEnd], false);
    strokeLine(context, fade(mix(look.inner[1], INK, 0.35), 0.5), 1.2);
    for (const edge of [left, right]) {
      trace(context, edge, false);
      strokeLine(context, mix(look.trim, INK, 0.45), 3.2);
      strokeLine(context, look.trim, 2.1);
    }
  }

  private paintHem(context: Context): void {
    const { look, view } = this.hero;
    const edge = this.hem(3.6);
    const open = (step: number) => {
      const angle = -PI / 2 + (PI * step) / 24 - view.turn;
      return cos(angle) > cos(0.5);
    };
    context.beginPath();
    edge.forEach(({ x, y }, step) => {
      if (step === 0 || open(step) || open(step - 1)) context.moveTo(x, y);
      else context.lineTo(x, y);
    });
    strokeLine(context, look.trim, 2.6);
  }

  private paintCollar(context: Context): void {
    const { look, view } = this.hero;
    if (!view.sees(0.35, -0.05) && !view.sees(-0.35, -0.05)) return;
    const under = [this.at(0.75, 63), this.at(0.15, 53), this.at(-0.1, 50)];
    const over = [this.at(-0.75, 63), this.at(-0.1, 52), this.at(0.35, 45)];
    const underTrim = [this.at(1.05, 62), this.at(0.3, 51), this.at(0.05, 47)];
    const overTrim = [this.at(-1.05, 62), this.at(-0.3, 51), this.at(0.25, 44)];
    for (const [line, trim] of [
      [under, underTrim],
      [over, overTrim],
    ] as const) {
      trace(context, line, false);
      strokeLine(context, look.inner[0], 6);
      trace(context, trim, false);
      strokeLine(context, look.trim, 2);
    }
  }

  /** Paints the shadow of the head on the shoulders. */
  private paintHeadShade(context: Context): void {
    const { x, y } = this.at(0, NECK - 3);
    oval(context, { x, y }, 12, 5, 'rgba(40,18,80,0.22)');
  }

  private paintSash(context: Context): void {
    const { look, view } = this.hero;
    const edge = (height: number) =>
      Array.from({ length: 11 }, (_, step) =>
        this.around(-PI / 2 + (PI * step) / 10 - view.turn, height, 1.04),
      );
    trace(context, [...edge(SASH - 3), ...edge(SASH + 3).reverse()]);
    context.fillStyle = gradient(context, [-12, 0], [12, 0], ...look.sash);
    context.fill();
    strokeLine(context, mix(look.sash[1], INK, 0.6), 1.2);
    if (view.sees(0.55, -0.05)) this.paintPendant(context);
    if (view.sees(0, -0.05)) this.paintBuckle(context);
    if (view.sees(PI, 0.3)) this.paintBow(context);
  }

  private paintBuckle(context: Context): void {
    const { look } = this.hero;
    const place = this.at(0, SASH, 1.08);
    disc(context, place, 4.1, INK);
    disc(context, place, 3.4, look.trim);
    disc(context, place, 1.9, look.gem);
  }

  private paintPendant(context: Context): void {
    const { look, pose } = this.hero;
    const top = this.at(0.55, SASH - 3, 1.05);
    const end = this.at(0.6 + pose.sway * 0.1, 20, 1.02);
    context.beginPath();
    context.moveTo(top.x, top.y);
    context.quadraticCurveTo(top.x + 2, (top.y + end.y) / 2, end.x + pose.sway * 2, end.y);
    strokeLine(context, mix(look.sash[1], INK, 0.5), 4.4);
    strokeLine(context, look.sash[0], 3.2);
    disc(context, { x: top.x + 0.6, y: (top.y * 2 + end.y) / 3 }, 2.2, look.gem);
  }

  private paintBow(context: Context): void {
    const { look, pose } = this.hero;
    const knot = this.at(PI, SASH, 1.08);
    const line = mix(look.sash[1], INK, 0.6);
    for (const side of [-1, 1]) {
      const end = this.at(PI + side * 0.28, 18, 1.04);
      context.beginPath();
      context.moveTo(knot.x, knot.y + 1);
      context.quadraticCurveTo(
        knot.x + side * 6,
        (knot.y + end.y) / 2,
        end.x + pose.sway * 3,
        end.y,
      );
      strokeLine(context, line, 5);
      strokeLine(context, look.sash[0], 3.6);
    }
    for (const side of [-1, 1]) {
      const loop = { x: knot.x + side * 5, y: knot.y - 0.5 };
      oval(context, loop, 5.6, 3.6, line, side * 0.35);
      oval(context, loop, 4.8, 2.8, look.sash[0], side * 0.35);
    }
    disc(context, knot, 2.6, line);
    disc(context, knot, 1.9, look.sash[0]);
  }
}
