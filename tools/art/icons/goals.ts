import { menu } from './menu';
import type { IconPainter } from './painters';

/** Icons of goals, one a line: `p/vitality/NAME.png`. */
export const goals = {
  level: menu.hero,
  climb: menu.customs,
  kill: menu.challengefuben,
  smelt: menu.bag,
  skills: menu.skill,
  strengthen: menu.equip,
  personalboss: menu.boss,
  tower: menu.tower,
  star: menu.godequips,
  gem: menu.godrune,
  multiboss: menu.wanshazhen,
  dungeon: menu.fubenmaterials,
  login: menu.sevenlogin,
  pet: menu.pet,
  gift: menu.friend,
  draw: menu.treasurehunt,
  arena: menu.arena,
} satisfies Record<string, IconPainter>;

export type GoalPicture = keyof typeof goals;
