import { Core } from '#framework/core/Core';
import { ResPrefix } from '#framework/util/resourceNames';
import { $DD } from '#tables/DD';
import type { Figure } from '#world/units/figureFiles';
import { readSteps } from './script';

/** The hero's figure. All harm counts as its own. */
export const HERO = 10_001;
/** Its look for whoever plays a woman. */
export const HEROINE = 'hero_02';

/** Everybody whom the script lets enter. */
export const readCast = (): Figure[] =>
  readSteps()
    .flat()
    .filter(([word]) => word === 'unit')
    .map(([, monster, , firstId]) => {
      const isHeroine = Number(firstId) === HERO && Core.hero!.gender === 1;
      const look = isHeroine ? HEROINE : $DD.Monster[monster!]!.pak;
      return { folder: ResPrefix.Cloth + look, pst: look };
    });
