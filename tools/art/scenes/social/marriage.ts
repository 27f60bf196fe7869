import type { Canvas } from '@napi-rs/canvas';
import type { Context } from '../../common/canvas';
import { disc, strokeLine } from '../../common/shapes';
import { paintMember, zoomInto } from '../../figures/cast';
import { stoneLantern } from '../../maps/props/buildings';
import { wishingTree } from '../../maps/props/landmarks';
import { BLOSSOM, bush } from '../../maps/props/trees';
import { glow } from '../../maps/shapes';
import { paintIsle } from '../places/isle';
import { moods, paintLandscape } from '../places/landscape';
import { letRise } from '../places/lanterns';

const night = (height: number): Canvas =>
  paintLandscape({ width: 640, height, sky: moods.night, sun: [0.5, 0.24], seed: 17 });

/** Paints the night sky behind the list of players' wishes, with many lanterns. */
export function paintWishes(): Canvas {
  const picture = night(1500);
  letRise(picture, 70);
  return picture;
}

/** Paints a night sky with a number of lanterns, for popups. */
export function paintSky(lanterns: number): Canvas {
  const picture = night(360);
  letRise(picture, lanterns, lanterns);
  return picture;
}

/** Paints a bride and a groom under a tree with ribbons. */
export async function paintCouple(): Promise<Canvas> {
  const height = 1000;
  const picture = night(height);
  letRise(picture, 34, 8);
  const context = picture.getContext('2d');
  glow(context, [320, 420], 330, [
    [0, 'rgba(255,250,225,1)'],
    [0.72, 'rgba(255,236,190,.95)'],
    [0.76, 'rgba(255,220,160,.35)'],
    [1, 'rgba(255,210,150,0)'],
  ]);
  const isle = paintIsle({
    width: 640,
    height,
    ground: { centre: [320, 860], radiusX: 330, radiusY: 110, depth: 200 },
    things: [
      [0, -56, wishingTree(), 1.45],
      [-250, 0, stoneLantern(), 1.2],
      [250, 0, stoneLantern(), 1.2],
      [-190, 40, bush(BLOSSOM, 3), 0.9],
      [190, 44, bush(BLOSSOM, 4), 0.9],
    ],
  });
  context.drawImage(isle, 0, 0);
  const zoom = await zoomInto({ width: 250, height: 285 }, 'bride');
  for (const [name, x, way] of [
    ['bride', 218, 1],
    ['groom', 422, -1],
  ] as const) {
    context.save();
    context.translate(x, FEET);
    context.scale(way, 1);
    await paintMember(context, name, { x: 0, y: 0 }, zoom);
    context.restore();
  }
  paintRibbon(context, [218 + 19 * zoom, 422 - 19 * zoom], FEET - 43 * zoom);
  return picture;
}

const FEET = 896;

/** Paints a ribbon between the couple's hands, with a silk flower in its middle. */
function paintRibbon(context: Context, [from, to]: [number, number], y: number): void {
  const middle = (from + to) / 2;
  for (const [colour, width] of [
    ['#5a0c20', 13],
    ['#e8343a', 9],
  ] as const) {
    context.beginPath();
    context.moveTo(from, y);
    context.quadraticCurveTo((from + middle) / 2, y + 26, middle, y + 18);
    context.quadraticCurveTo((to + middle) / 2, y + 26, to, y);
    for (const side of [-1, 1]) {
      context.moveTo(middle, y + 18);
      context.quadraticCurveTo(middle + side * 8, y + 44, middle + side * 15, y + 62);
    }
    strokeLine(context, colour, width);
  }
  for (const [radius, colour] of [
    [12, '#5a0c20'],
    [10, '#e8343a'],
  ] as const) {
    for (let petal = 0; petal < 8; petal++) {
      const turn = (petal * Math.PI) / 4;
      const place = { x: middle + Math.cos(turn) * 13, y: y + 18 + Math.sin(turn) * 13 };
      disc(context, place, radius, colour);
    }
  }
  disc(context, { x: middle, y: y + 18 }, 11, '#ff6a5a');
  disc(context, { x: middle, y: y + 18 }, 6, '#ffd36a');
}
