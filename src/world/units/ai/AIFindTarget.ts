import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { MapManager, MapType } from '../../map/MapManager';
import { ControlState } from '../control/UnitEntity';
import { Domain } from '../Domain';
import { FightController } from '../FightController';
import type { GUnit } from '../GUnit';
import { AIManager } from './AIManager';
import { AIState } from './AIState';
import { findNearest, isMonster, opponentsIn } from './opponents';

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
    const isOpponent = opponentsIn(ai.stateType, isOtherPlayer);
    if (!duels.includes(ai.stateType)) ai.clearThreatList();
    const preferred = findPreferred(ai, unit, isOpponent);
    if (preferred) return preferred;
    const target =
      findAttacker(ai) ??
      findNearest(unit, (other) => isOpponent(other) && other.ownerId !== Core.hero?.id);
    ai.targetId = target?.guid;
    return target;
  }
}

const isOtherPlayer = ({ type, guid }: GUnit): boolean =>
  type === Domain.PLAYER && guid !== Core.hero?.id;

/** Whom the hero was after, or the monsters that a task asks for; until they come, and before a boss, any monster. */
function findPreferred(
  ai: AIManager,
  unit: GUnit,
  isOpponent: (unit: GUnit) => boolean,
): GUnit | undefined {
  const { targetId } = ai;
  const chosen = singleton(FightController).getEntity(targetId);
  if (chosen) return chosen.hp > 0 ? chosen : undefined;
  if (targetId === undefined && MapManager.mapType !== MapType.MULTI_BOSS) return undefined;
  const asked = findNearest(
    unit,
    (other) => isOpponent(other) && other.monsterCfg?.id === targetId,
  );
  if (asked) ai.targetId = asked.guid;
  return asked ?? findNearest(unit, (other) => isOpponent(other) && isMonster(other));
}

function findAttacker(ai: AIManager): GUnit | undefined {
  const guid = ai.getHightestThreatGuid();
  const attacker = singleton(FightController).getEntity(guid);
  if (!attacker || attacker.hp > 0) return attacker;
  ai.removeThreat(guid!);
  return undefined;
}
