/*
 * Gives a bot the nearest opponent by the same `stateType` that the hero's own search uses,
 * leaving out the hero's pet.
 */
import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import type { GUnit } from '../GUnit';
import { AIManager } from './AIManager';
import { AIState } from './AIState';
import { findNearest, isMonster, opponentsIn, type Test } from './opponents';

const isNoPet: Test = ({ guid }) => guid !== Core.petGuid;

/** Chooses the target of a bot in the hero's party */
export class AIRobotAutoFindTarget {
  start(unit: GUnit): GUnit | undefined {
    const { stateType } = singleton(AIManager);
    // With `ENEMIES` the bot is narrower than the hero and looks for monsters only.
    const isOpponent = stateType === AIState.ENEMIES ? isMonster : opponentsIn(stateType);
    return findNearest(unit, isOpponent, isNoPet);
  }
}
