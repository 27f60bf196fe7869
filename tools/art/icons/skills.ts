import { degrees } from '../common/shapes';
import type { EffectPainter } from '../effects/effect';
import { fireDragon } from '../effects/painters/dragon';
import { fireball, fireRing, inferno } from '../effects/painters/fire';
import { iceSpikes } from '../effects/painters/ice';
import { lightning } from '../effects/painters/lightning';
import { healing } from '../effects/painters/rising';
import { claws, slash } from '../effects/painters/slash';
import { fallingSword, flyingSword } from '../effects/painters/sword';
import { crafted, type IconPainter, type Rarity } from './painters';
import { plate, shining } from './plate';

const SKY = '#59c8ff';
const VIOLET = '#a58aff';
const MINT = '#8affd8';

/**
 * One picture of a combat effect on an icon: the painter of the effect, its progress from 0 to 1, the position of its
 * anchor relative to the icon's centre, its scale, and its rotation in degrees. The icon is 100 wide.
 */
type Moment = readonly [
  paint: EffectPainter,
  progress: number,
  x: number,
  y: number,
  scale: number,
  turn?: number,
];

const toTheRight = 2;
const whirl = (colour: string): EffectPainter =>
  slash(toTheRight, { colour, from: -160, to: 150, tilt: 8, reach: 84 });
const cut = (colour: string): EffectPainter =>
  slash(toTheRight, { colour, from: -125, to: 75, tilt: 58, reach: 82 });
const blade = flyingSword(SKY);
const sword = fallingSword(SKY, 0, 1);
const bolt = lightning(272, 2);
const scratches = claws(toTheRight, '#ff5a3a');

/** Paints a skill's icon with the same effects that the skill has in a fight. */
const scene = (rarity: Rarity, ...moments: Moment[]): IconPainter =>
  shining((context) => {
    context.globalCompositeOperation = 'lighter';
    for (const [paint, progress, x, y, scale, turn = 0] of moments) {
      context.save();
      context.translate(x, y);
      context.rotate(degrees(turn));
      context.scale(scale, scale);
      paint(context, progress);
      context.restore();
    }
  }, rarity);

/** Icons of skills, one a line: `p/skill/NAME.png`, and smaller ones among the items. */
export const skills = {
  swordslice: scene(
    3,
    [cut(SKY), 0.5, -34, 54, 0.9],
    [cut(SKY), 0.4, -46, 58, 0.75],
    [blade, 0.3, -6, 6, 0.7, -50],
  ),
  swordarray: scene(
    7,
    [sword, 0.3, -25, 30, 0.55],
    [sword, 0.3, 25, 30, 0.55],
    [sword, 0.3, 0, 42, 0.72],
  ),
  fireray: scene(6, [fireDragon, 0.3, -6, 10, 0.82, -20]),
  icespear: scene(3, [iceSpikes, 0.5, 0, 36, 0.6], [sword, 0.3, 0, 34, 0.66]),
  lightning: scene(
    4,
    [bolt, 0.4, 0, 40, 0.32],
    [bolt, 0.3, 22, 26, 0.24],
    [bolt, 0.5, -22, 26, 0.24],
  ),
  meteor: scene(6, [fireRing, 0.35, 0, 16, 0.3], [inferno, 0.5, 0, 34, 0.9]),
  tornado: scene(
    2,
    [whirl(MINT), 0.5, -2, 58, 0.42],
    [whirl(MINT), 0.6, -4, 42, 0.6],
    [whirl(MINT), 0.4, -8, 24, 0.78],
  ),
  wolfhowl: plate(crafted('wolf-howl', 'steel'), 1),
  lotusstorm: plate(crafted('lotus-flower', 'silk'), 2),
  swordspin: scene(5, [whirl('#ffd23f'), 0.5, -8, 50, 0.75], [blade, 0.3, 0, 0, 0.7, -45]),
  crescents: scene(4, [cut(VIOLET), 0.5, -32, 46, 0.78], [cut(VIOLET), 0.5, 32, -46, 0.78, 180]),
  frost: scene(3, [iceSpikes, 0.5, 0, 36, 0.85]),
  healing: scene(2, [healing('#4fe08a'), 0.5, 0, 32, 0.62]),
  starfall: scene(
    7,
    [fireball, 0.3, 8, 12, 0.9, 50],
    [fireball, 0.6, -22, -14, 0.45, 50],
    [fireball, 0.8, 30, -20, 0.4, 50],
  ),
  claws: scene(5, [scratches, 0.5, -92, 40, 1.1]),
} satisfies Record<string, IconPainter>;

export type SkillPicture = keyof typeof skills;
