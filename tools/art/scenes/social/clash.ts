import type { Canvas } from '@napi-rs/canvas';
import { paintMember, zoomInto } from '../../figures/cast';
import { glow, line, type Point, polygon } from '../../maps/shapes';
import { between, seededRandom } from '../../random';
import { type Mood, paintLandscape, viewOf } from '../places/landscape';

interface View {
  width: number;
  height: number;
  /** Additional width on both sides, which only tablets show. */
  sides: number;
}
interface Side {
  name: string;
  mood: Mood;
}

/** Paints the background of a duel: two opponents in light of different colours, with a flash between them. */
export async function paintClash(
  { width, height, sides }: View,
  left: Side,
  right: Side,
): Promise<Canvas> {
  const random = seededRandom(9);
  const fullWidth = width + 2 * sides;
  const ground = ({ mood }: Side, seed: number) =>
    paintLandscape({ width: fullWidth, height, ...viewOf(mood), sun: [0.5, 0.3], seed });
  const picture = ground(left, 4);
  const context = picture.getContext('2d');
  const edge: Point[] = Array.from({ length: 15 }, (_, index) => [
    sides + width * (0.74 - (index / 14) * 0.48) + (index % 2 ? 1 : -1) * between(random, 6, 22),
    (height * index) / 14,
  ]);
  context.save();
  polygon(context, ...edge, [fullWidth, height], [fullWidth, 0]);
  context.clip();
  context.drawImage(ground(right, 11), 0, 0);
  context.restore();
  context.lineJoin = 'round';
  for (const [colour, thickness] of [
    ['rgba(255,230,150,.35)', 34],
    ['rgba(255,240,190,.8)', 14],
    ['#ffffff', 5],
  ] as const) {
    context.strokeStyle = colour;
    context.lineWidth = thickness;
    line(context, ...edge);
  }
  glow(context, [fullWidth / 2, height / 2], width * 0.5, [
    [0, 'rgba(255,250,220,.9)'],
    [0.2, 'rgba(255,230,150,.45)'],
    [1, 'rgba(255,210,120,0)'],
  ]);
  const room = { width: width * 0.56, height: height * 0.28 };
  for (const [{ name }, x, y, direction] of [
    [left, 0.25, 0.47, 1],
    [right, 0.74, 0.585, 1],
  ] as const) {
    const zoom = await zoomInto(room, name, { direction });
    context.save();
    context.translate(sides + x * width, y * height);
    if (x > 0.5) context.scale(-1, 1);
    await paintMember(context, name, { x: 0, y: 0 }, zoom, { direction });
    context.restore();
  }
  return picture;
}
