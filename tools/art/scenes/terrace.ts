import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../common/canvas';
import { type Island, paintCliff, paintOverhang, rimOf } from '../maps/cliffs';
import { paintFlowers, paintMeadow, paintTufts } from '../maps/ground';
import { paintTrigrams } from '../maps/paving';
import { pagoda, stoneLantern } from '../maps/props/buildings';
import { BLOSSOM, broadTree, bush, GREEN, pine } from '../maps/props/trees';
import { Scenery } from '../maps/Scenery';
import { glow, polygon } from '../maps/shapes';
import { seededRandom } from '../random';
import { paintLandscape } from './landscape';

const WIDTH = 720;
const HEIGHT = 1280;
const ground: Island = { centre: [360, 800], radiusX: 330, radiusY: 118, depth: 330 };

/** Where a new hero stands: a stone circle on an island high above the clouds, at sunrise. */
export function paintTerrace(): Canvas {
  return paintCanvas(WIDTH, HEIGHT, (context) => {
    const landscape = paintLandscape({
      width: WIDTH,
      height: HEIGHT,
      sky: ['#4a63c9', '#f0a6b6', '#ffe2b0'],
      sun: [0.5, 0.34],
      horizon: 0.42,
      seed: 8,
      middle: (scene) => scene.drawImage(island(), 0, 0),
    });
    context.drawImage(landscape, 0, 0);
  });
}

function island(): Canvas {
  const random = seededRandom(5);
  const scenery = new Scenery(random);
  const [x, y] = ground.centre;
  for (const [left, down, thing, size] of [
    [-166, -84, pagoda(), 0.6],
    [-262, -40, broadTree(BLOSSOM, 5), 0.95],
    [176, -84, pine(2), 0.85],
    [244, -46, broadTree(BLOSSOM, 15), 1.05],
    [-206, 34, stoneLantern(), 0.9],
    [206, 34, stoneLantern(), 0.9],
    [-270, 20, bush(BLOSSOM, 3), 0.9],
    [276, 22, bush(GREEN, 4, '#ffd3e0'), 0.9],
  ] as const) {
    scenery.add(thing, x + left, y + down, { size, shadow: 0.3 });
  }
  return paintCanvas(WIDTH, HEIGHT, (context) => {
    paintCliff(context, random, ground);
    context.save();
    polygon(context, ...rimOf(ground));
    context.clip();
    paintMeadow(context, random);
    paintTufts(context, random, () => true);
    paintFlowers(context, random, () => true);
    context.restore();
    paintOverhang(context, random, ground);
    paintTrigrams(context, [x, y + 22], 168);
    paintLight(context);
    scenery.paint(context, () => true);
  });
}

/** The stone circle glows where the hero will stand. */
function paintLight(context: Context): void {
  const [x, y] = ground.centre;
  context.save();
  context.globalCompositeOperation = 'screen';
  glow(context, [x, y + 10], 230, [
    [0, 'rgba(255,240,190,.75)'],
    [0.5, 'rgba(255,220,150,.25)'],
    [1, 'rgba(255,210,140,0)'],
  ]);
  context.restore();
}
