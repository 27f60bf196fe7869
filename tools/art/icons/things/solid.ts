import { Path2D } from '@napi-rs/canvas';
import { cutOut } from '../../common/bounds';
import { type Context, paintCanvas } from '../../common/canvas';
import { fade, mix } from '../../common/colours';
import { outline } from '../../common/finish';
import { gradient } from '../../common/shapes';
import { type IconPainter, INK } from '../painters';

/** Colours of a material from light to shade. */
export type Tones = readonly [shine: string, middle: string, shade: string];

/** Draws an object upright. */
export type Drawing = (context: Context) => void;

/** Factor by which an object is painted larger than the icon before it is scaled down, which gives it smooth edges. */
const FINE = 3;
/** Maximum distance from an object's centre to its edge */
const REACH = 80;

/**
 * Turns a drawing into an icon. The object should be about 100 by 100 in size, around the origin; it is scaled to fill
 * the icon, or only the given share of it. `glow` is the colour of the light around valuable objects.
 */
export function thing(paint: Drawing, glow?: string, share = 1): IconPainter {
  return async (size) => {
    const fine = size * FINE;
    const { picture } = cutOut(
      paintCanvas(fine, fine, (context) => {
        context.scale(fine / (2 * REACH), fine / (2 * REACH));
        context.translate(REACH, REACH);
        context.lineJoin = 'round';
        context.lineCap = 'round';
        paint(context);
      }),
    );
    const scale = (size * share * (glow ? 0.86 : 0.9)) / Math.max(picture.width, picture.height);
    const [width, height] = [picture.width * scale, picture.height * scale];
    const fitting = paintCanvas(size, size, (context) => {
      context.imageSmoothingQuality = 'high';
      context.drawImage(picture, (size - width) / 2, (size - height) / 2, width, height);
    });
    const edged = outline(fitting, size * 0.022, INK);
    if (!glow) return edged;
    return paintCanvas(size, size, (context) => {
      context.shadowColor = glow;
      context.shadowBlur = size * 0.1;
      context.drawImage(edged, 0, 0);
    });
  };
}

/**
 * Paints one part of an object: with a dark edge, light at the upper left and shade at the lower right. Its outline is
 * an SVG path with absolute M, L, C, Q and Z.
 */
export function solid(context: Context, outlineOf: string, [shine, middle, shade]: Tones): void {
  const shape = new Path2D(outlineOf);
  const { left, top, right, bottom } = boundsOf(outlineOf);
  context.strokeStyle = INK;
  context.lineWidth = 4.4;
  context.stroke(shape);
  context.fillStyle = gradient(
    context,
    [left, top],
    [left + (right - left) * 0.7, bottom],
    mix(shine, middle, 0.25),
    middle,
    middle,
    shade,
  );
  context.fill(shape);
  rim(context, shape, 2.4, fade(mix(shine, '#ffffff', 0.4), 0.9));
  rim(context, shape, -2.6, fade(mix(shade, INK, 0.45), 0.6));
}

/** Paints the rim of a shape that becomes visible when the same shape on top of it is moved by `step`. */
function rim(context: Context, shape: Path2D, step: number, colour: string): void {
  context.save();
  context.clip(shape);
  context.translate(step, step);
  const rest = new Path2D('M-200 -200L200 -200L200 200L-200 200Z');
  rest.addPath(shape);
  context.fillStyle = colour;
  context.fill(rest, 'evenodd');
  context.restore();
}

/** Paints a shape to the right of the centre, and its mirror image to the left. */
export function pair(context: Context, paint: (context: Context) => void): void {
  for (const side of [-1, 1]) {
    context.save();
    context.scale(side, 1);
    paint(context);
    context.restore();
  }
}

/** Paints a cut stone that is brightest at its lower end. */
export function jewel(
  context: Context,
  x: number,
  y: number,
  radius: number,
  [shine, middle, shade]: Tones,
): void {
  context.save();
  context.translate(x, y);
  context.scale(radius, radius);
  context.beginPath();
  context.arc(0, 0, 1, 0, 2 * Math.PI);
  context.strokeStyle = INK;
  context.lineWidth = 4 / radius;
  context.stroke();
  const light = context.createRadialGradient(0.2, 0.45, 0.05, 0, 0, 1);
  light.addColorStop(0, shine);
  light.addColorStop(0.5, middle);
  light.addColorStop(1, shade);
  context.fillStyle = light;
  context.fill();
  context.beginPath();
  context.ellipse(-0.32, -0.42, 0.34, 0.2, -0.6, 0, 2 * Math.PI);
  context.fillStyle = 'rgba(255,255,255,0.92)';
  context.fill();
  context.restore();
}

/** Paints a line such as a cord or band, with the shading of a tube. */
export function cord(context: Context, line: string, width: number, tones: Tones): void {
  const path = new Path2D(line);
  const [shine, middle, shade] = tones;
  for (const [colour, breadth, shift] of [
    [INK, width + 4.4, 0],
    [shade, width, 0],
    [middle, width * 0.72, -width * 0.1],
    [shine, width * 0.26, -width * 0.2],
  ] as const) {
    context.save();
    context.translate(shift, shift);
    context.strokeStyle = colour;
    context.lineWidth = breadth;
    context.stroke(path);
    context.restore();
  }
}

/** Paints a thin line on the surface of an object: a seam, a groove, an engraving. */
export function groove(context: Context, line: string, colour: string, width = 2): void {
  context.strokeStyle = colour;
  context.lineWidth = width;
  context.stroke(new Path2D(line));
}

function boundsOf(path: string) {
  const numbers = (path.match(/-?\d+(\.\d+)?/g) ?? []).map(Number);
  const xs = numbers.filter((_, index) => index % 2 === 0);
  const ys = numbers.filter((_, index) => index % 2 === 1);
  return {
    left: Math.min(...xs),
    right: Math.max(...xs),
    top: Math.min(...ys),
    bottom: Math.max(...ys),
  };
}
