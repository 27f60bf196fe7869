import type { Player } from './Player';
import { refuse } from './refuse';

/** Of heroes who have joined none yet. */
export const NO_CAMP = '0';
const NOT_A_MEMBER = 3021;

/** Where camps fight one another, each is a team. The boss has one of its own. */
const FIRST_TEAM = 10;
export const teamOfCamp = ({ role }: Player): number => FIRST_TEAM + Number(role.camp);

/** Refuses whoever belongs to no camp. */
export function requireCamp({ role }: Player, details?: object): void {
  if (role.camp === NO_CAMP) refuse(NOT_A_MEMBER, details);
}
