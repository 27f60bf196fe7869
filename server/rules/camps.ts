import type { Player } from './Player';
import { refuse } from './refuse';

/** Camp of heroes who have not joined one. */
export const NO_CAMP = '0';
const NOT_A_MEMBER = 3021;

/** Team numbers of the camps start here where camps fight each other. Bosses have a lower one. */
const FIRST_TEAM = 10;
export const teamOfCamp = ({ role }: Player): number => FIRST_TEAM + Number(role.camp);

/** Refuses the request of a player without a camp. */
export function requireCamp({ role }: Player, details?: object): void {
  if (role.camp === NO_CAMP) refuse(NOT_A_MEMBER, details);
}
