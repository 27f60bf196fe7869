import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { MapManager } from '../../map/MapManager';
import { ControlState } from '../control/UnitEntity';
import { FightController } from '../FightController';
import type { GUnit } from '../GUnit';
import { AIManager } from './AIManager';
import { AIState } from './AIState';
import { findNearest, isMonster, opponentsIn, type Test } from './opponents';

/** Values of `AIState` for maps on which the hero also attacks players who have damaged it */
const duels: readonly (number | undefined)[] = [
  AIState.PLAYERS,
  AIState.EVERYBODY,
  AIState.ENEMIES,
];

/** Chooses the hero's target */
export class AIFindTarget {
  start(unit: GUnit): GUnit | undefined {
    if (Core.unitEntity?.state === ControlState.GATHERING) return undefined;
    const ai = singleton(AIManager);
    if (!duels.includes(ai.stateType)) ai.clearThreatList();
    const isOpponent = opponentsIn(ai.stateType);
    return (
      findGoal(ai, unit, isOpponent) ?? findAttacker(ai) ?? findNearest(unit, isOpponent, isForeign)
    );
  }
}

/** Returns whether a unit doesn't belong to the hero. Its own pets and magic treasures are units, too. */
const isForeign: Test = ({ ownerId }) => ownerId !== Core.hero?.id;
const isGoal: Test = ({ monsterCfg }) => monsterCfg?.id === singleton(AIManager).goal?.id;

/**
 * Returns the unit to which the hero has been sent. If the monsters of its task are missing, or on maps where monsters
 * come first, this is the nearest monster.
 */
function findGoal(ai: AIManager, unit: GUnit, isOpponent: Test): GUnit | undefined {
  const { goal } = ai;
  if (goal?.kind === 'unit') {
    const chosen = singleton(FightController).getEntity(goal.id);
    if (chosen && chosen.hp > 0) return chosen;
    ai.goal = undefined;
  }
  const isTask = goal?.kind === 'monsters';
  if (!isTask && !MapManager.rules.monstersFirst) return undefined;
  const found = isTask ? findNearest(unit, isOpponent, isGoal) : undefined;
  return found ?? findNearest(unit, isOpponent, isMonster);
}

/** Returns the living player who has dealt the most damage to the hero. */
export function findAttacker(ai: AIManager): GUnit | undefined {
  const guid = ai.getHightestThreatGuid();
  const attacker = singleton(FightController).getEntity(guid);
  if (!attacker || attacker.hp > 0) return attacker;
  ai.removeThreat(guid!);
  return findAttacker(ai);
}
