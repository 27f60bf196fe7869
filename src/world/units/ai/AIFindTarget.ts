import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { MapManager } from '../../map/MapManager';
import { ControlState } from '../control/UnitEntity';
import { FightController } from '../FightController';
import type { GUnit } from '../GUnit';
import { AIManager } from './AIManager';
import { AIState } from './AIState';
import { findNearest, isMonster, opponentsIn, type Test } from './opponents';

/** In these states the hero hits back at players who have hurt it. */
const duels: readonly (number | undefined)[] = [
  AIState.PLAYERS,
  AIState.EVERYBODY,
  AIState.ENEMIES,
];

/** Chooses whom the hero goes for. */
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

/** The hero's pets and treasures are units, too. */
const isForeign: Test = ({ ownerId }) => ownerId !== Core.hero?.id;
const isAsked: Test = ({ monsterCfg }) => monsterCfg?.id === singleton(AIManager).goal?.id;

/** Whom the hero has been sent for. Until the monsters of its task come, and where a boss waits, any monster. */
function findGoal(ai: AIManager, unit: GUnit, isOpponent: Test): GUnit | undefined {
  const { goal } = ai;
  if (goal?.kind === 'unit') {
    const chosen = singleton(FightController).getEntity(goal.id);
    if (chosen && chosen.hp > 0) return chosen;
    ai.goal = undefined;
  }
  const isTask = goal?.kind === 'monsters';
  if (!isTask && !MapManager.rules.monstersFirst) return undefined;
  const asked = isTask ? findNearest(unit, isOpponent, isAsked) : undefined;
  return asked ?? findNearest(unit, isOpponent, isMonster);
}

/** The player who has hurt the hero most, and still lives. */
export function findAttacker(ai: AIManager): GUnit | undefined {
  const guid = ai.getHightestThreatGuid();
  const attacker = singleton(FightController).getEntity(guid);
  if (!attacker || attacker.hp > 0) return attacker;
  ai.removeThreat(guid!);
  return findAttacker(ai);
}
