import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { heapedCloud, paintMist } from '../../common/clouds';
import { mix } from '../../common/colours';
import { gradient } from '../../common/shapes';
import { type Island, paintOverhang, rimOf } from '../../maps/cliffs';
import { paintFlowers, paintMeadow, paintTufts } from '../../maps/ground';
import { forest } from '../../maps/moods';
import { foliage, GREEN } from '../../maps/props/trees';
import { Scenery } from '../../maps/Scenery';
import { curveThrough, type Point, polygon } from '../../maps/shapes';
import { between, type Random, seededRandom } from '../../random';
import type { Thing } from './isle';
import { paintLandscape } from './landscape';

/** A ledge of a mountain, with the objects on it. Its rock continues down behind the next ledge. */
export interface Ledge extends Island {
  things: readonly Thing[];
  land?: typeof forest;
  /** Stairs that lead down from the ledge: start, middle and end. */
  stairs?: readonly [Point, Point, Point];
}

export interface Mountain {
  width: number;
  height: number;
  sky: readonly [string, string, string];
  sun?: Point;
  /** Ledges from top to bottom. */
  ledges: readonly Ledge[];
  /** Tint of the whole mountain. Without it, the mountain is in daylight. */
  light?: string;
  /** Paints the sky behind the ledges. */
  behind?: (context: Context) => void;
}

/** Paints a mountain with several ledges that are connected by stairs. */
export function paintMountain({
  width,
  height,
  sky,
  sun = [0.5, 0.27],
  ledges,
  light,
  behind,
}: Mountain): Canvas {
  const random = seededRandom(3);
  const clouds = { light: mix(sky[2], '#ffffff', 0.85), shade: mix(sky[1], '#ffffff', 0.3) };
  const picture = paintLandscape({ width, height, sky, sun, horizon: 0.3, seed: 3 });
  const context = picture.getContext('2d');
  behind?.(context);
  for (const ledge of ledges) {
    const layer = paintLedge(random, width, height, ledge);
    if (light) shine(layer, light);
    context.drawImage(layer, 0, 0);
    const { centre, radiusX, radiusY, depth } = ledge;
    const veil = [
      centre[0] - radiusX,
      centre[1] + radiusY + depth * 0.5,
      radiusX * 2,
      depth * 0.3,
    ] as const;
    paintMist(context, random, veil, 6, clouds, 0.3);
  }
  const bank = heapedCloud(random, width * 0.8, 200, clouds);
  for (const [x, y] of [
    [-0.3, 150],
    [0.5, 140],
    [0.1, 90],
  ] as const) {
    context.drawImage(bank, x * width, height - y);
  }
  return picture;
}

function shine(layer: Canvas, light: string): void {
  const copy = paintCanvas(layer.width, layer.height, (context) => context.drawImage(layer, 0, 0));
  const context = layer.getContext('2d');
  context.globalCompositeOperation = 'multiply';
  context.fillStyle = light;
  context.fillRect(0, 0, layer.width, layer.height);
  context.globalCompositeOperation = 'destination-in';
  context.drawImage(copy, 0, 0);
}

function paintLedge(random: Random, width: number, height: number, ledge: Ledge): Canvas {
  const { land = forest } = ledge;
  const scenery = new Scenery(random, land.grass);
  const [x, y] = ledge.centre;
  for (const [left, down, thing, size] of ledge.things) {
    scenery.add(thing, x + left, y + down, { size, shadow: 0.3 });
  }
  return paintCanvas(width, height, (context) => {
    paintRock(context, random, ledge);
    context.save();
    polygon(context, ...rimOf(ledge));
    context.clip();
    paintMeadow(context, random, land);
    paintTufts(context, random, () => true, land);
    paintFlowers(context, random, () => true, land);
    context.restore();
    if (land === forest) paintOverhang(context, random, ledge);
    scenery.paint(context, () => true);
    if (ledge.stairs) paintStairs(context, curveThrough(...ledge.stairs, 200));
  });
}

/** Paints pillars of stone that become wider towards the bottom, with light on the left and bushes between them. */
function paintRock(
  context: Context,
  random: Random,
  { centre: [middle, y], radiusX, radiusY, depth, land }: Ledge,
): void {
  const rim = rimOf({ centre: [middle, y], radiusX, radiusY, depth })
    .filter(([, at]) => at > y - radiusY * 0.2)
    .sort(([one], [other]) => one - other);
  for (const [stride, reach] of [
    [8, 1],
    [5, 0.6],
    [4, 0.34],
  ] as const) {
    for (let index = 0; index < rim.length - 1; index += stride) {
      const [left, leftTop] = rim[index]!;
      const [right, rightTop] = rim[Math.min(index + stride, rim.length - 1)]!;
      const length = depth * reach * between(random, 0.75, 1.15);
      const spread = (x: number) => x + ((x - middle) / radiusX) * length * 0.2;
      const top = Math.min(leftTop, rightTop) - 8;
      const shade = 0.42 * ((left + right) / 2 / radiusX - middle / radiusX + 1);
      const colour = mix(mix('#e2bd9f', '#6d5b8c', shade), '#3d356a', (reach - 0.34) * 0.55);
      const ridge = left + (right - left) * between(random, 0.35, 0.6);
      const side = (from: number, to: number, light: string) => {
        const foot = top + length;
        context.fillStyle = gradient(
          context,
          [0, top],
          [0, foot],
          light,
          mix(light, '#4a4480', 0.5),
        );
        polygon(
          context,
          [from, top],
          [to + 1, top],
          [spread(to) + 1, foot - random() * 16],
          [spread(from), foot],
        );
        context.fill();
      };
      side(left, ridge, mix(colour, '#fff0d6', 0.32));
      side(ridge, right, mix(colour, '#33285c', 0.16));
      if (reach < 1 && random() < 0.5 && !land) {
        foliage(
          context,
          random,
          [spread(ridge), top + length],
          (right - left) * 0.7,
          9,
          GREEN,
          14,
          6,
        );
      }
    }
  }
}

/** Paints stone steps along a path. Nearer ones are wider. */
function paintStairs(context: Context, way: readonly Point[]): void {
  let last = Number.NEGATIVE_INFINITY;
  for (const [x, y] of way) {
    if (y - last < 9) continue;
    last = y;
    const half = 14 + y * 0.012;
    context.fillStyle = 'rgba(50,40,80,.5)';
    context.fillRect(x - half - 3, y, half * 2 + 6, 12);
    context.fillStyle = gradient(context, [0, y], [0, y + 9], '#fffaf0', '#e6dcd6', '#a79cb4');
    context.fillRect(x - half, y, half * 2, 9);
  }
}
