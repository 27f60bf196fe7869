import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { getDist } from '#framework/util/geometry';
import { upperFeatures } from '../../upperFeatures';
import { Domain } from '../Domain';
import { FightController } from '../FightController';
import type { GUnit } from '../GUnit';
import { AIState } from './AIState';

export type Test = (unit: GUnit) => boolean;

/** How near a monster has to be to whom the party defends, to be fought first. */
const DANGER = 250;

export const isMonster: Test = ({ type }) => type === Domain.MONSTER;
export const isArenaPlayer: Test = ({ type }) => type === Domain.ARENA_PLAYER;

/** The nearest living unit of those that pass the test. */
export function findNearest(from: GUnit, test: Test): GUnit | undefined {
  let nearest: GUnit | undefined;
  let shortest = Number.POSITIVE_INFINITY;
  for (const unit of singleton(FightController).unitDict.values()) {
    if (unit === from || unit.hp <= 0 || unit.hasLeft || !test(unit)) continue;
    const distance = getDist(from, unit);
    if (distance >= shortest) continue;
    nearest = unit;
    shortest = distance;
  }
  return nearest;
}

/** Whom a unit goes for in a state of the map; `isPlayer` tells which players count. */
export function opponentsIn(stateType: number | undefined, isPlayer: Test): Test {
  switch (stateType) {
    case AIState.MONSTERS:
    case AIState.INSTANCE_MONSTERS:
      return isMonster;
    case AIState.PLAYERS:
      return (unit) => isPlayer(unit) || isArenaPlayer(unit);
    case AIState.ARENA_PLAYERS:
      return isArenaPlayer;
    case AIState.EVERYBODY:
      return () => true;
    case AIState.ENEMIES:
      return (unit) => isMonster(unit) || (isPlayer(unit) && unit.camp !== Core.hero?.camp);
    case AIState.ATTACKERS:
      return attackers();
  }
  return () => false;
}

function attackers(): Test {
  const defended = singleton(FightController).getEntity(
    upperFeatures.challengeFubenProxy?.longzhuID,
  );
  if (!defended) return () => false;
  const isNear: Test = (unit) => isMonster(unit) && getDist(unit, defended) <= DANGER;
  return findNearest(defended, isNear) ? isNear : isMonster;
}
