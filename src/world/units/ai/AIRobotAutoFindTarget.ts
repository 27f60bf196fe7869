import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { Domain } from '../Domain';
import type { GUnit } from '../GUnit';
import { AIManager } from './AIManager';
import { AIState } from './AIState';
import { findNearest, isMonster, opponentsIn } from './opponents';

/** Chooses whom a robot of the hero's party goes for. */
export class AIRobotAutoFindTarget {
  start(unit: GUnit): GUnit | undefined {
    const { stateType } = singleton(AIManager);
    const isOpponent =
      stateType === AIState.ENEMIES
        ? isMonster
        : opponentsIn(stateType, ({ type }) => type === Domain.PLAYER);
    return findNearest(unit, (other) => isOpponent(other) && other.guid !== Core.petGuid);
  }
}
