import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import type { Island } from '../../maps/cliffs';
import { paintTrigrams } from '../../maps/paving';
import { pagoda, pavilion, stoneLantern } from '../../maps/props/buildings';
import { BLOSSOM, broadTree, bush, GREEN, MAPLE, pine } from '../../maps/props/trees';
import { glow } from '../../maps/shapes';
import { paintIsle, type Thing } from './isle';
import { moods, paintLandscape } from './landscape';

const WIDTH = 720;
const HEIGHT = 1280;
const ground: Island = { centre: [360, 800], radiusX: 330, radiusY: 118, depth: 330 };

interface Terrace {
  sky: readonly [string, string, string];
  /** Returns the objects around the stone circle. */
  things: () => readonly Thing[];
}

const lanterns = (): Thing[] => [
  [-206, 34, stoneLantern(), 0.9],
  [206, 34, stoneLantern(), 0.9],
];

/** Terraces that are the backgrounds of screens. */
const terraces = {
  /** Background of the screens for creating a role, at sunrise. */
  sunrise: {
    sky: ['#4a63c9', '#f0a6b6', '#ffe2b0'],
    things: () => [
      [-166, -84, pagoda(), 0.6],
      [-262, -40, broadTree(BLOSSOM, 5), 0.95],
      [176, -84, pine(2), 0.85],
      [244, -46, broadTree(BLOSSOM, 15), 1.05],
      ...lanterns(),
      [-270, 20, bush(BLOSSOM, 3), 0.9],
      [276, 22, bush(GREEN, 4, '#ffd3e0'), 0.9],
    ],
  },
  /** Background of the hero's own screen. */
  court: {
    sky: moods.day,
    things: () => [
      [-176, -84, pavilion(), 0.62],
      [-266, -40, pine(7), 1],
      [186, -84, pine(2), 0.85],
      [254, -46, broadTree(MAPLE, 15), 1.05],
      ...lanterns(),
      [-270, 20, bush(GREEN, 3), 0.9],
      [276, 22, bush(MAPLE, 4), 0.9],
    ],
  },
  /** Background of the screen for mounts, while it shows a crane, a cloud or another mount that flies. */
  roost: {
    sky: ['#2f78d0', '#8fd0f0', '#fff0d0'],
    things: () => [
      [-258, -60, pine(4), 1.15],
      [-196, -84, broadTree(BLOSSOM, 9), 0.7],
      [252, -64, pine(9), 1.2],
      ...lanterns(),
      [-272, 20, bush(BLOSSOM, 6), 0.9],
      [276, 22, bush(GREEN, 8, '#ffffff'), 0.9],
    ],
  },
} satisfies Record<string, Terrace>;

/** Paints a terrace: a stone circle on an island above the clouds. */
export function paintTerrace(name: keyof typeof terraces): Canvas {
  const { sky, things }: Terrace = terraces[name];
  const island = paintIsle({
    width: WIDTH,
    height: HEIGHT,
    ground,
    things: things(),
    floor: paintStoneCircle,
  });
  return paintCanvas(WIDTH, HEIGHT, (context) => {
    const landscape = paintLandscape({
      width: WIDTH,
      height: HEIGHT,
      sky,
      sun: [0.5, 0.34],
      horizon: 0.42,
      seed: 8,
      middle: (scene) => scene.drawImage(island, 0, 0),
    });
    context.drawImage(landscape, 0, 0);
  });
}

/** Paints the stone circle of a terrace, which glows where the game shows the hero. */
function paintStoneCircle(context: Context): void {
  const [x, y] = ground.centre;
  paintTrigrams(context, [x, y + 22], 168);
  context.save();
  context.globalCompositeOperation = 'screen';
  glow(context, [x, y + 10], 230, [
    [0, 'rgba(255,240,190,.75)'],
    [0.5, 'rgba(255,220,150,.25)'],
    [1, 'rgba(255,210,140,0)'],
  ]);
  context.restore();
}
