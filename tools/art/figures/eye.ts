/*
 * Paints an eye, open or closed, from one description of place, size and colour. The open eye is
 * built up inside a clipped ellipse, from the white through iris and pupil to the reflections, and
 * the lid follows outside the clip. The closed eye is a single curve that needs just place and
 * width.
 */
import type { Context } from '../common/canvas';
import { INK, mix } from '../common/colours';
import { disc, gradient, oval, type Place, strokeLine } from '../common/shapes';

export interface Eye {
  place: Place;
  width: number;
  height: number;
  colour: string;
  /** Offset of the pupil to the side, in pixels. */
  aside: number;
}

/** Paints a large shining eye below a thick lid. */
export function paintEye(context: Context, { place, width, height, colour, aside }: Eye): void {
  const { x, y } = place;
  const shades = (...colours: string[]) =>
    gradient(context, [0, y - height], [0, y + height], ...colours);

  // The clip cuts off an iris that `aside` pushes past the rim. It ends before the lid, whose
  // thick line has to reach beyond the ellipse.
  context.save();
  context.beginPath();
  context.ellipse(x, y, width, height, 0, 0, 2 * Math.PI);
  context.clip();
  context.fillStyle = shades('#cfd0ea', '#ffffff', '#ffffff');
  context.fillRect(x - width * 2, y - height * 2, width * 4, height * 4);
  const iris = { x: x + aside, y: y + 0.4 };
  const depths = shades(mix(colour, '#0a0820', 0.75), colour, mix(colour, '#ffffff', 0.5));
  oval(context, iris, width * 0.84, height * 0.94, depths);
  oval(context, { x: iris.x, y: iris.y - 0.5 }, width * 0.4, height * 0.48, '#120d26');
  const shine = { x: iris.x - width * 0.3, y: iris.y - height * 0.4 };
  oval(context, shine, width * 0.33, height * 0.26, '#ffffff');
  const spark = { x: iris.x + width * 0.36, y: iris.y + height * 0.42 };
  disc(context, spark, width * 0.17, 'rgba(255,255,255,0.75)');
  context.restore();

  context.beginPath();
  // As y grows downwards, angles between π and 2π form the upper half.
  context.ellipse(x, y, width + 0.3, height, 0, Math.PI * 1.06, Math.PI * 1.94);
  strokeLine(context, INK, height * 0.34);
}

export function paintClosedEye(context: Context, { place, width }: Eye): void {
  context.beginPath();
  // These angles lie in the lower half, so the closed lid sags downwards.
  context.arc(place.x, place.y - 0.5, width, 0.25, Math.PI - 0.25);
  strokeLine(context, INK, 1.9);
}
