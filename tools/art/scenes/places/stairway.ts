import type { Canvas } from '@napi-rs/canvas';
import type { Context } from '../../common/canvas';
import { heapedCloud } from '../../common/clouds';
import { mix } from '../../common/colours';
import { gradient } from '../../common/shapes';
import { gate, hall, stoneLantern } from '../../maps/props/buildings';
import { FOOT } from '../../maps/props/prop';
import { glow, polygon } from '../../maps/shapes';
import { between, seededRandom } from '../../random';
import { paintLandscape } from './landscape';

export interface Stairway {
  width: number;
  height: number;
  /** Additional width on both sides, which only tablets show. */
  sides: number;
  sky: readonly [string, string, string];
  /** Name on the gate at the upper end. */
  name: string;
  /** Vertical position of the gate, as a share of the height. */
  top: number;
}

/** Paints broad stairs through the clouds to a gate, with a palace above. */
export function paintStairway({ width, height, sides, sky, name, top }: Stairway): Canvas {
  const random = seededRandom(6);
  const picture = paintLandscape({
    width: width + 2 * sides,
    height,
    sky,
    sun: [0.5, top * 0.72],
    horizon: top * 0.9,
    seed: 6,
  });
  const context = picture.getContext('2d');
  const clouds = { light: mix(sky[2], '#ffffff', 0.8), shade: mix(sky[1], '#ffffff', 0.25) };
  const bank = heapedCloud(random, width * 0.7, height * 0.14, clouds);
  const [middle, summit] = [sides + width / 2, height * top];
  const nearness = (y: number) => (y - summit) / (height - summit);
  const half = (y: number) => width * (0.19 + 0.48 * nearness(y));

  const shine = (y: number) => {
    context.save();
    context.globalCompositeOperation = 'screen';
    glow(context, [middle, y], width * 0.6, [
      [0, 'rgba(255,244,200,1)'],
      [0.3, 'rgba(255,225,150,.55)'],
      [1, 'rgba(255,210,140,0)'],
    ]);
    context.restore();
  };
  const place = (thing: Canvas, x: number, y: number, zoom: number) =>
    context.drawImage(
      thing,
      x - (thing.width * zoom) / 2,
      y - (thing.height - FOOT) * zoom,
      thing.width * zoom,
      thing.height * zoom,
    );
  const float = (x: number, y: number, zoom: number) =>
    context.drawImage(bank, x - (bank.width * zoom) / 2, y, bank.width * zoom, bank.height * zoom);

  const sanctum = summit * 0.52;
  shine(sanctum - 80);
  place(hall('凌霄'), middle, sanctum, 0.56);
  for (const [x, y, zoom] of [
    [-0.3, -70, 1],
    [0.3, -76, 1],
    [0, -44, 1.3],
  ] as const) {
    float(middle + x * width, sanctum + y, zoom);
  }
  shine(summit - 70);
  place(gate(name), middle, summit, (width * 0.64) / 340);

  const lantern = stoneLantern();
  let untilLantern = 2;
  for (let y = summit; y < height; ) {
    const rise = 7 + 26 * nearness(y);
    paintStep(context, middle, y, half(y), rise);
    for (const side of [-1, 1]) paintWall(context, middle + side * half(y), y, rise, side);
    if (untilLantern-- === 0) {
      untilLantern = 7;
      const zoom = 0.5 + 1.2 * nearness(y);
      for (const side of [-1, 1]) {
        place(lantern, middle + side * (half(y) + 12 * zoom), y, zoom);
      }
      for (const side of [-1, 1]) {
        const scale = 0.5 + nearness(y);
        float(
          middle + side * (half(y) + width * 0.24 * scale),
          y + between(random, -20, 20),
          scale,
        );
      }
    }
    y += rise;
  }
  return picture;
}

/** Paints a stone step with a red carpet. */
function paintStep(context: Context, x: number, y: number, half: number, rise: number): void {
  const stripe = (
    share: number,
    tread: readonly [string, string],
    riser: readonly [string, string],
  ) => {
    const reach = half * share;
    const across = ([edge, centre]: readonly [string, string]) =>
      gradient(context, [x - reach, 0], [x + reach, 0], edge, centre, edge);
    context.fillStyle = across(tread);
    context.fillRect(x - reach, y, reach * 2, rise * 0.66);
    context.fillStyle = across(riser);
    context.fillRect(x - reach, y + rise * 0.64, reach * 2, rise * 0.38);
  };
  stripe(1, ['#dccfd2', '#fff6ea'], ['#a99cb6', '#cbbecb']);
  stripe(0.5, ['#e8b04a', '#ffe08a'], ['#b5782a', '#d69a3c']);
  stripe(0.44, ['#b8332f', '#e25a45'], ['#8c2430', '#b03a38']);
}

function paintWall(context: Context, x: number, y: number, rise: number, side: number): void {
  const width = rise * 1.1;
  const outer = x + side * width;
  context.fillStyle = gradient(context, [x, y - rise], [x, y + rise * 1.2], '#f6ece4', '#a89cb8');
  polygon(
    context,
    [x, y - rise],
    [outer, y - rise],
    [outer + side * 3, y + rise * 1.3],
    [x + side * 2, y + rise * 1.3],
  );
  context.fill();
}
