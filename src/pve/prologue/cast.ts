import { Core } from '#framework/core/Core';
import { ResPrefix } from '#framework/util/resourceNames';
import { $DD } from '#tables/DD';
import type { Figure } from '#world/units/figureFiles';
import { readSteps } from './script';

/** Unit id of the hero in the old battle. All damage there is shown as if this unit had dealt it. */
export const HERO = 10_001;
/** Name of the hero's pictures if the player has chosen a woman. */
export const HEROINE = 'hero_02';

/** Returns all figures that the script uses. */
export const readCast = (): Figure[] =>
  readSteps()
    .flat()
    .filter(([word]) => word === 'unit')
    .map(([, monster, , firstId]) => {
      const isHeroine = Number(firstId) === HERO && Core.hero!.gender === 1;
      const look = isHeroine ? HEROINE : $DD.Monster[monster!]!.pak;
      return { folder: ResPrefix.Cloth + look, pst: look };
    });
