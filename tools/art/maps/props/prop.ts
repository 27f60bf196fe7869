import { type Canvas, createCanvas } from '@napi-rs/canvas';
import type { Context } from '../../common/canvas';
import { outline } from '../../common/finish';

/**
 * Distance of an object's lower edge from that of its picture, in pixels. Horizontally, the object is in the centre of
 * the picture.
 */
export const FOOT = 24;

const EDGE = '#1d3a36';

type Paint = (context: Context) => void;

/**
 * Creates the picture of an object on a map, which is painted once and placed many times. The origin is the middle of
 * the object's lower edge. Glowing parts are painted after the outline, which would otherwise add a dark edge to the
 * light.
 */
export function prop(width: number, height: number, paint: Paint, paintGlow?: Paint): Canvas {
  const atFoot = (picture: Canvas, part: Paint) => {
    const context = picture.getContext('2d');
    context.save();
    context.translate(width / 2, height - FOOT);
    context.lineCap = 'round';
    context.lineJoin = 'round';
    part(context);
    context.restore();
  };
  const picture = createCanvas(Math.ceil(width), Math.ceil(height));
  atFoot(picture, paint);
  const finished = outline(picture, 1.4, EDGE);
  if (paintGlow) atFoot(finished, paintGlow);
  return finished;
}
