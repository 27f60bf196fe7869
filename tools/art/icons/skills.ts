import type { IconPainter } from './painters';
import { skill } from './plate';

/** One line a skill: `p/skill/NAME.png`, and smaller among the items. */
export const skills = {
  swordslice: skill('sword-slice', 3),
  swordarray: skill('sword-array', 7),
  fireray: skill('fire-ray', 6),
  icespear: skill('ice-spear', 3),
  lightning: skill('lightning-storm', 4),
  meteor: skill('meteor-impact', 6),
  tornado: skill('tornado', 2),
  wolfhowl: skill('wolf-howl', 1),
  lotusstorm: skill('lotus-flower', 2),
  swordspin: skill('sword-spin', 5),
  crescents: skill('crossed-slashes', 4),
  frost: skill('frozen-orb', 3),
  healing: skill('healing', 2),
  starfall: skill('star-swirl', 7),
  claws: skill('claw-slashes', 5),
} satisfies Record<string, IconPainter>;

export type SkillPicture = keyof typeof skills;
