import { Core } from '#framework/core/Core';
import type { GUnit } from '../GUnit';

/** The opponent in an arena goes for the hero. */
export class AIArenaFindTarget {
  start(): GUnit | undefined {
    return Core.unitEntity?.unit;
  }
}
