import { Core } from '#framework/core/Core';
import type { GUnit } from '../GUnit';

/** Makes the opponent in an arena attack the hero */
export class AIArenaFindTarget {
  start(): GUnit | undefined {
    return Core.unitEntity?.unit;
  }
}
