import { type Canvas, createCanvas } from '@napi-rs/canvas';
import type { Context } from '../../common/canvas';
import { outline } from '../../common/finish';

/** How far above the lower edge of its picture a thing stands; across, it stands in the middle. */
export const FOOT = 24;

const EDGE = '#1d3a36';

type Paint = (context: Context) => void;

/**
 * A thing that stands on a map, painted once and set many times. The origin is its foot.
 * What glows comes after the outline, which would put a dark edge around the light.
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
