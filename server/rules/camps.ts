import type { Player } from './Player';
import { refuse } from './refuse';

/** Of heroes who have joined none yet. */
export const NO_CAMP = '0';
const NOT_A_MEMBER = 3021;

/** Refuses whoever belongs to no camp. */
export function requireCamp({ role }: Player, details?: object): void {
  if (role.camp === NO_CAMP) refuse(NOT_A_MEMBER, details);
}
