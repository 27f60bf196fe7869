/*
 * Paints the long hair that hangs from the back of the head, with strands and two ribbons over it.
 * The constructor turns view and pose into a starting point, width, length and sideways wind, and
 * painting only reads these. Hair and ribbons share them, so they blow the same way.
 */
import type { Context } from '../../common/canvas';
import { fade, INK, mix } from '../../common/colours';
import { blend, gradient, type Place, strokeLine } from '../../common/shapes';
import type { Ball } from '../Ball';
import type { Layer } from '../Layer';
import type { Hero } from './Hero';

/** Long hair and ribbons on the back. */
export class BackHair implements Layer {
  readonly depth: number;
  private readonly top: Place;
  private readonly width: number;
  /** Length of the hair that hangs down, and its movement in the wind. */
  private readonly length: number;
  private readonly blown: number;

  constructor(
    private readonly hero: Hero,
    skull: Ball,
  ) {
    const { view, pose, build } = hero;
    const nape = view.project([0, -skull.radius * 0.55, 0]);
    // Only two depths are possible, so the hair lies wholly on one side of the layers between them
    // and doesn't cut through the body as the hero turns.
    this.depth = nape.depth > 0 ? 26 : -26;
    this.top = { x: skull.middle.x + nape.x, y: skull.middle.y + 4 };
    // Seen from the side, where the cosine is 0, the width is 15. Seen from the front or back it
    // is 0.92 of the skull's radius.
    this.width = blend(15, skull.radius * 0.92, Math.abs(view.cosine));
    this.length = build.backHair - pose.drag * 8;
    // Drag moves the hair sideways only as far as the view is turned to the side: with sine 1,
    // drag 1 and no `hair` it gives -22. Seen from straight ahead, only `pose.hair` remains.
    this.blown = -view.sine * (pose.drag * 20 + 2) + pose.hair * 4;
  }

  paint(context: Context): void {
    const { look } = this.hero;
    const light = mix(look.hair, look.shine, 0.38);
    const dark = mix(look.hair, '#000000', 0.4);
    const { x, y } = this.top;
    const { width, length, blown } = this;
    // `across` counts in half widths, `down` in hair lengths, and `wind` is the share of the
    // blowing: 0 near the roots and 1 at the tips, so the hair bends.
    const at = (across: number, down: number, wind: number): [number, number] => [
      x + width * across + blown * wind,
      y + length * down,
    ];
    context.beginPath();
    context.moveTo(x, y - 16);
    context.quadraticCurveTo(x - width, y - 14, x - width, y);
    context.bezierCurveTo(...at(-1.05, 0.5, 0), ...at(-0.75, 0.8, 0.6), ...at(-0.5, 1, 1));
    // The lower edge goes between points at 1, 1.1 and 0.98 of the length and draws in between
    // them, which leaves uneven pointed locks.
    context.quadraticCurveTo(...at(-0.1, 0.88, 1), ...at(0, 1.1, 1));
    context.quadraticCurveTo(...at(0.25, 0.9, 1), ...at(0.55, 0.98, 1));
    context.bezierCurveTo(...at(0.8, 0.8, 0.6), ...at(1.05, 0.5, 0), x + width, y);
    context.quadraticCurveTo(x + width, y - 14, x, y - 16);
    context.closePath();
    context.fillStyle = gradient(
      context,
      [x - width, y],
      [x + width, y + length],
      mix(look.hair, light, 0.45),
      look.hair,
      dark,
    );
    context.fill();
    strokeLine(context, dark, 1.4);
    for (const across of [-0.6, -0.2, 0.2, 0.58]) {
      context.beginPath();
      context.moveTo(...at(across, 0.08, 0));
      context.quadraticCurveTo(...at(across, 0.6, 0.3), ...at(across * 0.7, 0.86, 0.85));
      strokeLine(context, fade(light, 0.5), 1.5);
    }
    this.paintRibbons(context);
  }

  private paintRibbons(context: Context): void {
    const { look, pose } = this.hero;
    const { x, y } = this.top;
    const { length, blown } = this;
    for (const side of [-1, 1]) {
      context.beginPath();
      context.moveTo(x + side * 3, y - 8);
      // The ribbon's end takes 1.3 times the wind, more than the tips of the hair, while its start
      // at the head stays fixed.
      context.bezierCurveTo(
        x + side * 8 + blown * 0.4,
        y + 10,
        x + side * 5 + blown,
        y + 20,
        x + side * 9 + blown * 1.3,
        y + length * 0.78 + pose.hair * 3,
      );
      // Both strokes follow the same path. The dark one is 4 wide and the light one 2.8, which
      // leaves an edge of 0.6 on each side.
      strokeLine(context, mix(look.sash[1], INK, 0.5), 4);
      strokeLine(context, look.sash[0], 2.8);
    }
  }
}
