import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { type Island, paintCliff, paintOverhang, rimOf } from '../../maps/cliffs';
import { paintFlowers, paintMeadow, paintTufts } from '../../maps/ground';
import { Scenery } from '../../maps/Scenery';
import { polygon } from '../../maps/shapes';
import { seededRandom } from '../../random';

/** An object on an island or in a room: its distances from the centre, its picture and its scale. */
export type Thing = readonly [left: number, down: number, thing: Canvas, size: number];

interface Isle {
  width: number;
  height: number;
  ground: Island;
  things: readonly Thing[];
  /** Paints the island's ground. The objects are painted on top of it. */
  floor?: (context: Context) => void;
}

/** Paints a floating island. */
export function paintIsle({ width, height, ground, things, floor }: Isle): Canvas {
  const random = seededRandom(5);
  const scenery = new Scenery(random);
  const [x, y] = ground.centre;
  for (const [left, down, thing, size] of things) {
    scenery.add(thing, x + left, y + down, { size, shadow: 0.3 });
  }
  return paintCanvas(width, height, (context) => {
    paintCliff(context, random, ground);
    context.save();
    polygon(context, ...rimOf(ground));
    context.clip();
    paintMeadow(context, random);
    paintTufts(context, random, () => true);
    paintFlowers(context, random, () => true);
    context.restore();
    paintOverhang(context, random, ground);
    floor?.(context);
    scenery.paint(context, () => true);
  });
}
