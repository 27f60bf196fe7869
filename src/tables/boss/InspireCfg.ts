import { int, pair, ref } from '../columns';
import { record } from '../record';

/** Heroes that get an attack bonus when a player buys it: all players of the camp, or only the buyer. */
export const InspireKind = { CAMP: 1, OWN: 2 } as const;

export class InspireCfg extends record({
  id: int,
  type: int,
  buffId: ref('Buff'),
  num: int,
  consume: pair,
}) {}
