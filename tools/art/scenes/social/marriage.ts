import type { Canvas } from '@napi-rs/canvas';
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

/** Where those who seek somebody hang up their lanterns. */
export function paintWishes(): Canvas {
  const picture = night(1500);
  letRise(picture, 70);
  return picture;
}

/** Some of the lanterns, for popups. */
export function paintSky(lanterns: number): Canvas {
  const picture = night(360);
  letRise(picture, lanterns, lanterns);
  return picture;
}

/** The couple under the wishing tree. */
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
  for (const [name, x] of [
    ['robe_01_1', 236],
    ['robe_01_0', 404],
  ] as const) {
    const zoom = await zoomInto({ width: 230, height: 260 }, name);
    await paintMember(context, name, { x, y: 896 }, zoom);
  }
  return picture;
}
