import type { Canvas } from '@napi-rs/canvas';
import { silhouette } from '../../common/canvas';
import { gradient } from '../../common/shapes';
import { paintBolt } from '../../effects/painters/bolt';
import { type Pose, paintMember, zoomInto } from '../../figures/cast';
import { abyss, fire, ghost } from '../../maps/moods';
import { gate } from '../../maps/props/buildings';
import { banner, brazier, groundedSword } from '../../maps/props/landmarks';
import { crystals } from '../../maps/props/stones';
import { glow } from '../../maps/shapes';
import { seededRandom } from '../../random';
import { moods, paintLandscape } from '../places/landscape';
import { type Mountain, paintMountain } from '../places/mountain';
import { paintSpeaker } from '../speakers';

interface Actor {
  name: string;
  /** Position of the figure's feet. */
  x: number;
  y: number;
  height: number;
  pose?: Pose;
}

/** Paints a ledge of a mountain with figures on it. */
export async function paintLair(
  place: Omit<Mountain, 'width' | 'height'> & { width?: number },
  actors: readonly Actor[],
): Promise<Canvas> {
  const picture = paintMountain({ width: 640, height: 1500, ...place });
  const context = picture.getContext('2d');
  for (const { name, x, y, height, pose } of actors) {
    glow(
      context,
      [x, y],
      height * 0.42,
      [
        [0.1, 'rgba(12,8,40,.6)'],
        [1, 'rgba(12,8,40,0)'],
      ],
      0.26,
    );
    await paintMember(
      context,
      name,
      { x, y },
      await zoomInto({ width: height * 1.3, height }, name, pose),
      pose,
    );
  }
  return picture;
}

/** Paints the camp's dragon in a thunderstorm. */
export const paintBeast = (): Promise<Canvas> =>
  paintLair(
    {
      sky: ['#0c1030', '#2c3f8c', '#8fa8f0'],
      light: '#a9b8ff',
      behind: (context) => {
        glow(context, [320, 640], 420, [
          [0, 'rgba(150,220,255,.85)'],
          [0.5, 'rgba(90,140,255,.35)'],
          [1, 'rgba(60,90,220,0)'],
        ]);
        const random = seededRandom(12);
        paintBolt(context, random, [90, 150], [150, 820], 6, '#8fd0ff');
        paintBolt(context, random, [560, 140], [500, 840], 7, '#b0a0ff');
      },
      ledges: [
        {
          centre: [320, 930],
          radiusX: 330,
          radiusY: 96,
          depth: 420,
          land: ghost,
          things: [
            [-240, -40, crystals('#8fe8ff', '#2f6fc0'), 1.1],
            [240, -40, crystals('#b8a0ff', '#4a3fc0'), 1.2],
            [-200, 50, crystals('#8fe8ff', '#2f6fc0'), 0.6],
            [214, 56, crystals('#8fe8ff', '#2f6fc0'), 0.6],
          ],
        },
      ],
    },
    [{ name: 'boss_07', x: 320, y: 965, height: 560 }],
  );

/** Colours of the sky and the light at the three depths of the camp's dungeon, from top to bottom. */
const depths = [
  { sky: ['#120c34', '#3a2a78', '#8a6ad8'], lights: '170,120,255', light: '#b8a0ff' },
  { sky: ['#0a0a2c', '#1f3a78', '#5ab0d8'], lights: '110,200,255', light: '#a0c8ff' },
  { sky: ['#1c061c', '#6a1838', '#e05a4a'], lights: '255,120,90', light: '#ffb0a8' },
] as const;
const CRYSTALS = [
  ['#e0a0ff', '#6a2fb8'],
  ['#8fe8ff', '#2f6fc0'],
  ['#ffb07a', '#b02f3a'],
] as const;

/**
 * Paints the background of the camp's dungeon. It contains no figure, because the screen shows the chosen boss in front
 * of it.
 */
export function paintAbyss(depth: number): Promise<Canvas> {
  const { sky, lights, light } = depths[depth]!;
  const [pale, deep] = CRYSTALS[depth]!;
  return paintLair(
    {
      sky,
      light,
      behind: (context) =>
        glow(context, [390, 620], 430, [
          [0, `rgba(${lights},.85)`],
          [0.5, `rgba(${lights},.35)`],
          [1, `rgba(${lights},0)`],
        ]),
      ledges: [
        {
          centre: [390, 900],
          radiusX: 330,
          radiusY: 90,
          depth: 420,
          land: abyss,
          things: [
            [-230, -36, crystals(pale, deep), 1.1],
            [226, -40, crystals(pale, deep), 1.2],
            [-170, 46, crystals(pale, deep), 0.6],
            [180, 50, crystals(pale, deep), 0.7],
          ],
        },
      ],
    },
    [],
  );
}

/** Paints the battlefield of the three camps. Its centre is free, because the screen shows the best fighter there. */
export const paintBattlefield = (): Promise<Canvas> =>
  paintLair(
    {
      sky: moods.fire,
      light: '#ffc9b0',
      behind: (context) =>
        glow(context, [320, 700], 460, [
          [0, 'rgba(255,230,150,.9)'],
          [0.4, 'rgba(255,150,70,.45)'],
          [1, 'rgba(255,110,50,0)'],
        ]),
      ledges: [
        {
          centre: [320, 965],
          radiusX: 340,
          radiusY: 110,
          depth: 420,
          land: fire,
          things: [
            [0, -70, gate('战'), 1.6],
            [-250, -30, banner('青', '#2f7fb8'), 1.7],
            [214, -30, banner('天', '#c88a1c'), 1.7],
            [-160, -66, banner('逍', '#2f9a6a'), 1.15],
            [-250, 50, brazier(), 1.2],
            [250, 50, brazier(), 1.2],
            [-170, 64, groundedSword(-0.2, '#ffd24a'), 1.1],
            [176, 60, groundedSword(0.2, '#ff6a4a'), 1],
          ],
        },
      ],
    },
    [],
  );

/** Width of the picture. Phones show its middle 640 pixels, tablets more. */
const TRIAL = 900;
const MIDDLE = TRIAL / 2;

/** Paints the background of the couples' dungeon: a bride and a groom in front of a hostile spirit. */
export const paintTrial = (): Promise<Canvas> =>
  paintLair(
    {
      width: TRIAL,
      sky: ['#1a1040', '#7a2f6a', '#ff9ab0'],
      light: '#e0b0e8',
      behind: (context) =>
        glow(context, [MIDDLE, 560], 330, [
          [0, 'rgba(255,190,200,1)'],
          [0.66, 'rgba(255,120,150,.9)'],
          [0.7, 'rgba(255,110,150,.3)'],
          [1, 'rgba(255,90,140,0)'],
        ]),
      ledges: [
        {
          centre: [MIDDLE, 880],
          radiusX: 340,
          radiusY: 120,
          depth: 420,
          land: ghost,
          things: [
            [-250, -50, crystals('#ffb0d8', '#b03a80'), 1],
            [250, -50, crystals('#ffb0d8', '#b03a80'), 1.1],
          ],
        },
      ],
    },
    [
      { name: 'boss_09', x: MIDDLE, y: 840, height: 470 },
      { name: 'groom', x: MIDDLE - 130, y: 975, height: 230, pose: { direction: 3 } },
      { name: 'bride', x: MIDDLE + 130, y: 975, height: 230, pose: { direction: 3 } },
    ],
  );

/** Paints a dark silhouette, which the game shows in place of the best fighter while there is none. */
export async function paintNobody(): Promise<Canvas> {
  const hero = await paintSpeaker({ name: 'robe_03_0' });
  return silhouette(hero, (context) =>
    gradient(context, [0, 0], [0, hero.height], '#4a3a68', '#140c2a'),
  );
}

/** Paints heroes who glow, for the offer of a damage bonus. */
export async function paintInspired(names: readonly string[]): Promise<Canvas> {
  const [width, height] = [480, 340];
  const picture = paintLandscape({ width, height, sky: moods.fire, sun: [0.5, 0.45], seed: 9 });
  const context = picture.getContext('2d');
  glow(context, [width / 2, height * 0.6], 210, [
    [0, 'rgba(255,240,170,.95)'],
    [0.5, 'rgba(255,190,80,.4)'],
    [1, 'rgba(255,150,60,0)'],
  ]);
  for (const [index, name] of names.entries()) {
    const x = width / 2 + 130 * (index - (names.length - 1) / 2);
    const pose: Pose = { direction: 1 };
    const zoom = await zoomInto({ width: 240, height: 230 }, name, pose);
    await paintMember(context, name, { x, y: height - 26 }, zoom, pose);
  }
  return picture;
}
