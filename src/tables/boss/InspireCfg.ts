import { int, pair, ref } from '../columns';
import { record } from '../record';

/** Targets of an attack bonus. */
export const InspireKind = { CAMP: 1, OWN: 2 } as const;

export class InspireCfg extends record({
  id: int,
  type: int,
  buffId: ref('Buff'),
  num: int,
  consume: pair,
}) {}
