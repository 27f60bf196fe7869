/*
 * Works out where an arm lies in the picture and paints its fist and wide sleeve. The constructor
 * fixes shoulder, hand and two directions, along the arm and across it. All sleeve points are then
 * measured in those directions, so the same shape fits an arm at any angle. `paintFist` stands
 * apart from the class because weapons use it too.
 */
import type { Context } from '../../common/canvas';
import { fade, INK, mix } from '../../common/colours';
import { blend, disc, gradient, type Place, strokeLine, trace } from '../../common/shapes';
import type { Layer } from '../Layer';
import type { Spot } from '../View';
import { type Hero, inReach, onBody } from './Hero';

/** An arm of a hero: a hand with its wide sleeve. */
export class Arm implements Layer {
  readonly depth: number;
  readonly hand: Spot;
  private readonly shoulder: Spot;
  /** `along` is the direction from shoulder to hand in the picture; `across` is at a right angle to it. */
  private readonly along: Place;
  /**
   * A quarter turn from `along`. For an arm that hangs straight down, `along` is (0, 1) and
   * `across` is (-1, 0).
   */
  private readonly across: Place;

  constructor(
    private readonly hero: Hero,
    side: 'right' | 'left',
  ) {
    const { pose, build } = hero;
    this.hand = inReach(hero, side === 'right' ? pose.rightHand : pose.leftHand);
    this.shoulder = onBody(hero, [(side === 'right' ? -11.5 : 11.5) * (build.chest ?? 1), 0, 60]);
    const depth = (this.shoulder.depth + this.hand.depth) / 2;
    // Pushes the depth away from 0, so that an arm near the middle clearly falls on one side: 5
    // becomes 7.5, -5 becomes -7.5 and 0 becomes -2. No arm gets a depth between -2 and 2.
    this.depth = depth * 1.1 + (depth > 0 ? 2 : -2);
    const reach = { x: this.hand.x - this.shoulder.x, y: this.hand.y - this.shoulder.y };
    // When hand and shoulder fall on the same spot, dividing by 1 instead of 0 leaves both
    // directions at zero rather than NaN.
    const length = Math.hypot(reach.x, reach.y) || 1;
    this.along = { x: reach.x / length, y: reach.y / length };
    this.across = { x: -this.along.y, y: this.along.x };
  }

  paint(context: Context): void {
    // The fist comes first, so the sleeve covers the part of it that lies inside the opening.
    paintFist(context, this.hand, this.hero);
    this.paintSleeve(context);
  }

  private paintSleeve(context: Context): void {
    const { look } = this.hero;
    const { shoulder, hand } = this;
    const wrist = this.beside(hand, 0, -3);
    const opening = this.beside(hand, 0, 0);
    const cuff: [Place, Place] = [this.cuff(wrist, 1), this.cuff(wrist, -1)];

    this.traceSleeve(context, cuff, opening);
    context.fillStyle = gradient(
      context,
      [shoulder.x - 8, shoulder.y - 6],
      [hand.x + 8, hand.y + 8],
      mix(look.robe[0], '#ffffff', 0.12),
      look.robe[1],
      look.robe[2],
    );
    context.fill();
    // The clip keeps the fold and the thick trim inside the sleeve. It must end before the outline
    // is stroked, or the outer half of that line would be cut off.
    context.save();
    context.clip();
    trace(context, [this.beside(shoulder, 1, 6), this.beside(wrist, 2.5, 0)], false);
    strokeLine(context, fade(mix(look.robe[2], INK, 0.4), 0.4), 1.4);
    context.beginPath();
    context.moveTo(cuff[0].x, cuff[0].y);
    context.quadraticCurveTo(opening.x, opening.y + 1, cuff[1].x, cuff[1].y);
    strokeLine(context, look.trim, 5.6);
    strokeLine(context, look.inner[0], 2);
    context.restore();
    // The fold and the cuff have replaced the current path, so the outline has to be traced again.
    this.traceSleeve(context, cuff, opening);
    strokeLine(context, mix(look.robe[2], INK, 0.7), 1.5);
  }

  /**
   * Goes down one side, round the opening and back up the other side. `a` must be the corner on
   * the positive `across` side, like `top`; swapped corners would make the edges cross.
   */
  private traceSleeve(context: Context, [a, b]: [Place, Place], opening: Place): void {
    const top = this.beside(this.shoulder, 5, 0);
    const back = this.beside(this.shoulder, -5, 0);
    const cap = this.beside(this.shoulder, 0, -5);
    const bulge = (from: Place, to: Place, way: number) => ({
      x: (from.x + to.x) / 2 + this.across.x * way,
      y: (from.y + to.y) / 2 + this.across.y * way,
    });
    const front = bulge(top, a, 1.5);
    const rear = bulge(back, b, -1);
    context.beginPath();
    context.moveTo(top.x, top.y);
    context.quadraticCurveTo(front.x, front.y, a.x, a.y);
    context.quadraticCurveTo(opening.x, opening.y + 1, b.x, b.y);
    context.quadraticCurveTo(rear.x, rear.y, back.x, back.y);
    context.quadraticCurveTo(cap.x, cap.y, top.x, top.y);
    context.closePath();
  }

  /**
   * Returns the upper or lower corner of the sleeve's opening. Because cloth hangs down, the lower one is farther from
   * the arm.
   */
  private cuff(wrist: Place, way: 1 | -1): Place {
    // Runs from 0 for the upper corner to 1 for the lower one. For a level arm pointing right,
    // `across.y` is 1, so way 1 gives 2.1, cut to 1, and way -1 gives 0. For a hanging arm both
    // corners get 0.5.
    const lower = Math.min(1, Math.max(0, 0.5 + this.across.y * way * 1.6));
    const corner = this.beside(wrist, way * this.hero.build.sleeve * blend(0.55, 1, lower), 0);
    return { x: corner.x, y: corner.y + lower * 4 };
  }

  private beside({ x, y }: Place, across: number, along: number): Place {
    return {
      x: x + this.across.x * across + this.along.x * along,
      y: y + this.across.y * across + this.along.y * along,
    };
  }
}

/** Paints a hand. Weapons paint it again on top of themselves, so that its fingers close around them. */
export function paintFist(context: Context, hand: Place, { look, build }: Hero): void {
  const size = 3.8 * (build.fists ?? 1);
  // The darker disc is 1 larger all round and remains visible as the outline.
  disc(context, hand, size + 1, mix(mix(look.skin, '#d9805f', 0.45), INK, 0.5));
  disc(context, hand, size, look.skin);
}
