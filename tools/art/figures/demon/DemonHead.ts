/*
 * Paints a demon's head as a single layer, from back to front, on a ball that stands for the
 * skull. Places on the ball are given by an angle to the side in degrees and a position upwards.
 * The depth of these places decides whether horns and ears come before or after the face and hair.
 * A view from behind moves the mane from the back of this order to the front and leaves out the
 * face. Pose and view also shape the hair, eyes and mouth.
 */
import type { Context } from '../../common/canvas';
import { INK, mix } from '../../common/colours';
import { disc, gradient, oval, strokeLine, trace } from '../../common/shapes';
import type { Ball } from '../Ball';
import type { Hero } from '../hero/Hero';
import { paintHat } from '../hero/hats';
import type { Layer } from '../Layer';
import type { DemonLook } from './DemonLook';

type Side = -1 | 1;

/** A horned head with a wild mane, glowing eyes and fangs. */
export class DemonHead implements Layer {
  readonly depth = 40;
  private readonly line: string;

  constructor(
    private readonly hero: Hero,
    private readonly look: DemonLook,
    private readonly ball: Ball,
  ) {
    this.line = mix(look.skinShade, INK, 0.7);
  }

  paint(context: Context): void {
    const { fromBehind } = this.hero.view;
    // From the front, the mane goes first, so the face covers its middle. From behind, it is
    // painted after the head instead and hides the skull.
    if (!fromBehind) this.paintMane(context, 1.45);
    const horns = this.horns();
    // Horns on the far side come before the face, which then covers their roots. Those on the near
    // side follow at the end, so hair does not cover them.
    for (const [side, up] of horns.filter((horn) => !this.isNear(horn))) {
      this.paintHorn(context, side, up);
    }
    const ears: Side[] = [-1, 1];
    // From behind, this is false for both ears, so the mane painted later can cover them.
    const isBeforeHair = (side: Side) => !fromBehind && this.isNear([side * 96, 12]);
    for (const side of ears) if (!isBeforeHair(side)) this.paintEar(context, side);
    this.paintFace(context);
    if (fromBehind) this.paintMane(context, 1.3);
    else this.paintCrest(context);
    for (const side of ears) if (isBeforeHair(side)) this.paintEar(context, side);
    for (const [side, up] of horns.filter((horn) => this.isNear(horn))) {
      this.paintHorn(context, side, up);
    }
    if (this.look.hat) paintHat(context, this.hero, this.ball, this.look.hat);
  }

  /**
   * An empty list makes both horn loops in `paint` do nothing. A single horn has side 0, which
   * keeps its bend and tip on the middle line too.
   */
  private horns(): [side: number, up: number][] {
    if (this.look.horns === 'none') return [];
    if (this.look.horns === 'single') return [[0, 52]];
    return [
      [-42, 46],
      [42, 46],
    ];
  }

  private isNear([side, up]: [side: number, up: number]): boolean {
    // The limit is stricter than the 0 in `paintCrest`: a place with depth 0.1 is seen there, but
    // counts as far here.
    return this.ball.at(side, up).depth > 0.25;
  }

  /** Paints hair like flames around the head, which follows the movement. */
  private paintMane(context: Context, reach: number): void {
    const { look, ball, hero } = this;
    const { x, y } = ball.middle;
    // Sideways shift in pixels. With `hair` and `drag` at 0 and a sine of 1, it is -4; more drag
    // makes it stronger.
    const blown = hero.pose.hair * 1.5 - hero.view.sine * (4 + hero.pose.drag * 7);
    // Angle 0 points straight up and angles grow clockwise. `far` counts in radii, and `wind` is
    // the share of the shift that a point takes: 0.3 in the valleys but 1 at the tips, so locks
    // swing while their roots hardly move.
    const at = (angle: number, far: number, wind: number): [number, number] => [
      x + Math.sin(angle) * ball.radius * far + blown * wind,
      y - Math.cos(angle) * ball.radius * far,
    ];
    // One length for each lock, clockwise from the top. The list is the same on both sides: the
    // longest lock is at the top and the shortest at the bottom. Twelve entries give a step of 30
    // degrees.
    const lengths = [1.22, 1, 1.12, 0.94, 1.04, 0.9, 0.84, 0.9, 1.04, 0.94, 1.12, 1];
    const step = (2 * Math.PI) / lengths.length;
    context.beginPath();
    // Starts in the valley half a step before the first lock, which is also where the last lock
    // ends, so the outline closes without a gap.
    context.moveTo(...at(-step / 2, reach * 0.82, 0.3));
    lengths.forEach((length, index) => {
      const angle = index * step;
      // Every lock of hair is curved upwards.
      const tip = at(angle - Math.sin(angle) * 0.2, reach * length * 1.12, 1);
      context.quadraticCurveTo(...at(angle - step * 0.3, reach * length, 0.6), ...tip);
      const valley = at(angle + step / 2, reach * 0.82, 0.3);
      context.quadraticCurveTo(...at(angle + step * 0.15, reach * 0.9, 0.5), ...valley);
    });
    context.closePath();
    context.fillStyle = this.hairShades(context);
    context.fill();
    strokeLine(context, mix(look.hair, INK, 0.7), 1.5);
  }

  /** Paints the pointed front of the mane above forehead and temples. */
  private paintCrest(context: Context): void {
    const { ball } = this;
    // Right half of the hairline, from the side towards the middle. The order matters, because the
    // points are joined as listed.
    const half: [side: number, up: number][] = [
      [98, -52],
      [72, -26],
      [84, -6],
      [62, 8],
      [62, 30],
      [42, 18],
      [36, 42],
      [17, 24],
      [8, 44],
    ];
    const left = half.map(([side, up]): [number, number] => [-side, up]);
    // Joins the mirrored half, the middle and the reversed half into one line from left to right.
    // Points on the far side are dropped, so a turned head shows just the part of the hairline
    // that faces the viewer.
    const seen = [...left, [0, 30] as [number, number], ...half.toReversed()].filter(
      ([side, up]) => ball.at(side, up).depth > 0,
    );
    const edge = seen.map(([side, up]) => ball.at(side, up));
    // The upper edge runs back from right to left. Without `reverse`, the filled shape would cross
    // itself.
    const crown = seen.map(([side]) => ball.at(side * 1.2, 66, 1.1)).reverse();
    trace(context, [...edge, ...crown]);
    context.fillStyle = this.hairShades(context);
    context.fill();
    // The outline leaves out the first and last points, which are hidden in the hair.
    trace(context, edge.slice(1, -1), false);
    strokeLine(context, mix(this.look.hair, INK, 0.7), 1.3);
  }

  private hairShades(context: Context): CanvasGradient {
    const { look, ball } = this;
    const { x, y } = ball.middle;
    const light = mix(look.hair, look.shine, 0.55);
    const shades = [light, look.hair, mix(look.hair, INK, 0.4)];
    // The gradient is tied to the middle of the head, not to the filled shape, so mane, crest and
    // skull have matching shades where they meet.
    return gradient(context, [x - 18, y - 30], [x + 18, y + 30], ...shades);
  }

  private paintHorn(context: Context, side: number, up: number): void {
    const { ball, look } = this;
    const root = ball.beyond(side, up, 0.98);
    const isGreat = look.horns === 'great';
    // For side 42 and up 46, a great horn bends at side 92.4 and up 40, other horns at 71.4 and
    // 50. Both have their tip at 50.4 and 70, so great horns swing out further.
    const bend = isGreat
      ? ball.beyond(side * 2.2, up - 6, 1.9)
      : ball.beyond(side * 1.7, up + 4, 1.45);
    const tip = ball.beyond(side * 1.2, up + 24, isGreat ? 2.6 : 2);
    context.beginPath();
    context.moveTo(root.x - 5, root.y);
    context.quadraticCurveTo(bend.x - 4.5, bend.y - 1, tip.x, tip.y);
    context.quadraticCurveTo(bend.x + 4.5, bend.y + 2, root.x + 5, root.y + 1);
    context.quadraticCurveTo(root.x, root.y + 4, root.x - 5, root.y);
    const shades = ['#fff6d8', look.hornColour, mix(look.hornColour, '#7a2a1a', 0.55)];
    context.fillStyle = gradient(context, [tip.x, tip.y], [root.x, root.y + 3], ...shades);
    context.fill();
    strokeLine(context, mix(look.hornColour, INK, 0.75), 1.5);
  }

  private paintEar(context: Context, side: Side): void {
    const { ball, look } = this;
    const tip = ball.beyond(side * 96, 12, 1.62);
    trace(context, [ball.beyond(side * 88, 16, 0.95), tip, ball.beyond(side * 88, -24, 0.95)]);
    context.fillStyle = look.skin;
    context.fill();
    strokeLine(context, this.line, 1.5);
  }

  private paintFace(context: Context): void {
    const { ball, look, hero } = this;
    const { x, y } = ball.middle;
    // The whole ball is filled with hair first. From behind, this is all that is needed; from the
    // front, it remains around the face.
    ball.trace(context);
    context.fillStyle = this.hairShades(context);
    context.fill();
    if (hero.view.fromBehind) return;
    // The clip keeps face, eyes and mouth inside the head. It must end with `restore`, or it would
    // also cut off the crest, ears and horns painted later.
    context.save();
    ball.trace(context);
    context.clip();
    ball.traceFace(context);
    const shades = [mix(look.skin, '#ffffff', 0.3), look.skin, look.skinShade];
    context.fillStyle = gradient(context, [x - 14, y - 20], [x + 14, y + 22], ...shades);
    context.fill();
    this.paintMouth(context);
    for (const side of [-1, 1] as const) this.paintEye(context, side);
    const nose = ball.at(0, -20);
    // The smaller oval in skin colour lies up and to the left of the dark one, which leaves a
    // shadow below the nose.
    oval(context, nose, 3.6 * Math.max(0.6, hero.view.cosine), 2.4, this.line);
    oval(context, { x: nose.x - 0.6, y: nose.y - 1 }, 2.6, 1.6, look.skin);
    context.restore();
  }

  private paintEye(context: Context, side: Side): void {
    const { ball, hero, look } = this;
    // Shows how far the eye faces the viewer. At turn 0, the cosine of 29 degrees is 0.87, which
    // gives the full width of 6. At a turn of 60 degrees, the eye of side 1 is at 89 degrees and
    // is left out.
    const facing = Math.cos((side * 29 * Math.PI) / 180 + hero.view.turn);
    if (facing < 0.25) return;
    const { x, y } = ball.at(side * 29, -3);
    const width = 6 * Math.min(1, facing * 1.15 + 0.1);
    if (hero.pose.blink) {
      trace(
        context,
        [
          { x: x - width, y: y + 1 },
          { x: x + width, y: y + 1 },
        ],
        false,
      );
      strokeLine(context, this.line, 2.2);
    } else {
      oval(context, { x, y }, width + 1.6, 6.8, mix(look.skinShade, INK, 0.45));
      oval(context, { x, y }, width, 5.2, '#fff3b8');
      const iris = { x: x - side * 0.8 + hero.view.sine * 1.2, y: y + 0.4 };
      oval(context, iris, width * 0.62, 4, look.eyes);
      oval(context, iris, width * 0.22, 3.6, '#1a0d20');
      disc(context, { x: iris.x - 1.4, y: iris.y - 1.8 }, 1.1, '#ffffff');
    }
    // A heavy brow that slopes towards the nose.
    const outer = { x: x + side * (width + 2.4), y: y - 8.4 };
    const inner = { x: x - side * (width + 0.8), y: y - 3 };
    trace(context, [outer, inner], false);
    strokeLine(context, mix(look.hair, INK, 0.55), 4);
  }

  private paintMouth(context: Context): void {
    const { ball, hero } = this;
    // Shouting lowers just the bottom lip: its control point moves from 7.5 to 14.25 below the
    // middle.
    const open = hero.pose.shout ? 1.9 : 1;
    const { x, y } = ball.at(0, -43);
    const width = 9.5 * Math.max(0.55, hero.view.cosine);
    context.beginPath();
    context.moveTo(x - width, y - 2.4);
    context.quadraticCurveTo(x, y - 0.4, x + width, y - 2.4);
    context.quadraticCurveTo(x, y + 7.5 * open, x - width, y - 2.4);
    context.fillStyle = '#4a0f22';
    context.fill();
    strokeLine(context, this.line, 1.4);
    for (const [share, up] of [
      [-0.62, 1],
      [0.62, 1],
      [-0.3, -1],
      [0.3, -1],
    ] as const) {
      // Fangs with `up` 1 stand on the lower lip and point upwards, so their roots sink from 1.2
      // to 3.54 when the mouth opens. The others hang from the upper lip and stay in place.
      const root = { x: x + width * share, y: y - 1.4 + (up > 0 ? 2.6 * open : 0) };
      trace(context, [
        { x: root.x - 1.7, y: root.y },
        { x: root.x + 1.7, y: root.y },
        { x: root.x, y: root.y - up * 4.6 },
      ]);
      context.fillStyle = '#fffbe8';
      context.fill();
    }
  }
}
