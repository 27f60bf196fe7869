import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { getDist } from '#framework/util/geometry';
import { upperFeatures } from '../../upperFeatures';
import { Domain } from '../Domain';
import { FightController } from '../FightController';
import type { GUnit } from '../GUnit';
import { AIState } from './AIState';

export type Test = (unit: GUnit) => boolean;

/** Distance in pixels from the unit that the party defends. Monsters within this distance are attacked first. */
const DANGER = 250;

// The tests for types of units are created in advance, because units look for opponents in every frame.
export const isMonster: Test = ({ type }) => type === Domain.MONSTER;
const isPlayer: Test = ({ type }) => type === Domain.PLAYER;
const isArenaPlayer: Test = ({ type }) => type === Domain.ARENA_PLAYER;
const isAnyPlayer: Test = (unit) => isPlayer(unit) || isArenaPlayer(unit);
const isEnemy: Test = (unit) =>
  isMonster(unit) || (isPlayer(unit) && unit.camp !== Core.hero?.camp);
const isAttacker: Test = (unit) => isMonster(unit) && getDist(unit, getDefended()!) <= DANGER;
const isAnybody: Test = () => true;
const isNobody: Test = () => false;

/** Returns the nearest living unit that passes both tests. */
export function findNearest(from: GUnit, isOpponent: Test, isWanted: Test): GUnit | undefined {
  let nearest: GUnit | undefined;
  let shortest = Number.POSITIVE_INFINITY;
  for (const unit of singleton(FightController).unitDict.values()) {
    if (unit === from || unit.hp <= 0 || unit.hasLeft) continue;
    if (!isOpponent(unit) || !isWanted(unit)) continue;
    const distance = getDist(from, unit);
    if (distance >= shortest) continue;
    nearest = unit;
    shortest = distance;
  }
  return nearest;
}

/** Returns a test for the units that are attacked on maps with this value of `AIState`. */
export function opponentsIn(stateType: number | undefined): Test {
  switch (stateType) {
    case AIState.MONSTERS:
    case AIState.INSTANCE_MONSTERS:
      return isMonster;
    case AIState.PLAYERS:
      return isAnyPlayer;
    case AIState.ARENA_PLAYERS:
      return isArenaPlayer;
    case AIState.EVERYBODY:
      return isAnybody;
    case AIState.ENEMIES:
      return isEnemy;
    case AIState.ATTACKERS:
      return attackers();
  }
  return isNobody;
}

function attackers(): Test {
  const defended = getDefended();
  if (!defended) return isNobody;
  return findNearest(defended, isAttacker, isAnybody) ? isAttacker : isMonster;
}

const getDefended = (): GUnit | undefined =>
  singleton(FightController).getEntity(upperFeatures.challengeFubenProxy?.longzhuID);
