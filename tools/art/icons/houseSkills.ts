import type { IconPainter, Rarity } from './painters';
import { plate, sign } from './plate';

const skill = (name: string, colour: Rarity): IconPainter => plate(sign(name, colour), colour);

/** Icons of the skills that a married couple's house gives. The skills' table rows refer to them by these names. */
export const houseSkills = {
  spring: skill('bamboo-fountain', 4),
  swords: skill('crossed-swords', 7),
  wards: skill('rosa-shield', 5),
  pavilion: skill('pagoda', 6),
  bamboo: skill('bamboo', 3),
} satisfies Record<string, IconPainter>;
