import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { getDist } from '#framework/util/geometry';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { AIManager } from '../units/ai/AIManager';
import { AIState } from '../units/ai/AIState';
import { EntityController } from '../units/control/EntityController';
import { Domain } from '../units/Domain';
import { FightController } from '../units/FightController';
import type { GUnit } from '../units/GUnit';
import { areaOf } from './areas';
import type { SkillContext } from './SkillContext';

export const DamageType = { HARM: 1, HELP: 2 } as const;

/** Units that a skill may hit, from the caster's point of view */
const Choice = { SELF: 1, ALLIES: 2, ENEMIES: 3 } as const;

/** How a skill chooses its main target. Other values keep the unit at which the cast was aimed. */
export const MainTarget = {
  CASTER: 1,
  NEAREST: 3,
  WEAKEST: 4,
  STRONGEST: 5,
  RANDOM: 6,
} as const;

/** Value of `monsterCamp` for wild monsters, whose skills hit everything except other monsters */
const WILD = '3';

/** Units that the current hit may affect. The list is reused for every hit, to avoid allocations. */
const candidates: GUnit[] = [];
const distances: number[] = [];

/** Finds the units that a hit affects. The server decides how much damage they take. */
export const SkillManager = {
  /** Fills the `targets` of the cast, the nearest first, and may change its main target. */
  getTargets(context: SkillContext): void {
    const { caster, skillCfg, targets } = context;
    targets.length = distances.length = 0;
    if (!caster) return;
    getWillChecked(caster, skillCfg);
    if (skillCfg.damageType === DamageType.HELP) help(context, caster);
    else harm(context, caster);
    candidates.length = 0;
  },
};

function harm(context: SkillContext, caster: GUnit): void {
  const { skillCfg, targets } = context;
  const main = chooseMainTarget(context, caster) ?? caster;
  context.tid = main.guid;
  const area = areaOf(skillCfg, caster, main);
  if (!area) return;
  for (const unit of candidates) {
    if (area.contains(unit)) addByDistance(targets, unit, area.centre, skillCfg.maxTarget);
  }
}

/**
 * Chooses the units that a helping skill affects. Followers help their owner or other units of their side, all other
 * units only themselves.
 */
function help(context: SkillContext, caster: GUnit): void {
  const { skillCfg, targets } = context;
  const isFollower = caster.ownerId !== caster.guid;
  const only = candidates.length === 1 ? candidates[0] : undefined;
  if (only || (isFollower && skillCfg.maxTarget === 1)) {
    const target = only ?? ownerOf(caster);
    targets.push(target);
    context.tid = target.guid;
  } else if (isFollower) {
    for (const unit of candidates) {
      if (unit !== caster) addByDistance(targets, unit, caster, skillCfg.maxTarget);
    }
  }
}

/** Inserts a unit into the list, which is sorted by distance and has at most `maxCount` units. */
function addByDistance(targets: GUnit[], unit: GUnit, centre: GUnit, maxCount: number): void {
  const distance = getDist(unit, centre);
  let place = targets.length;
  if (place >= maxCount) {
    if (!(distances[place - 1]! > distance)) return;
    place--;
  }
  for (; place > 0 && distances[place - 1]! > distance; place--) {
    targets[place] = targets[place - 1]!;
    distances[place] = distances[place - 1]!;
  }
  targets[place] = unit;
  distances[place] = distance;
}

function chooseMainTarget({ skillCfg, mainTarget }: SkillContext, caster: GUnit) {
  switch (skillCfg.mainTarget) {
    case MainTarget.CASTER:
      return caster;
    case MainTarget.NEAREST:
      return least((unit) => getDist(unit, caster));
    case MainTarget.WEAKEST:
      return least((unit) => unit.hp);
    case MainTarget.STRONGEST:
      return least((unit) => -unit.hp || Number.POSITIVE_INFINITY);
    case MainTarget.RANDOM:
      return candidates[Math.floor(Math.random() * candidates.length)];
    default:
      return mainTarget;
  }
}

/** Returns the candidate with the lowest value, the first one if several are equal. */
function least(valueOf: (unit: GUnit) => number): GUnit | undefined {
  let best: GUnit | undefined;
  let lowest = Number.POSITIVE_INFINITY;
  for (const unit of candidates) {
    const value = valueOf(unit);
    if (value >= lowest) continue;
    best = unit;
    lowest = value;
  }
  return best;
}

function getWillChecked(caster: GUnit, skill: SkillCfg): void {
  const mayHit = getTargetFilter(caster, skill);
  for (const unit of singleton(FightController).unitDict.values()) {
    if (!unit.hasLeft && mayHit(unit)) candidates.push(unit);
  }
}

type UnitFilter = (unit: GUnit) => boolean;

/** Returns a function that decides whether the skill may hit a unit. */
function getTargetFilter(caster: GUnit, { choose, damageType }: SkillCfg): UnitFilter {
  if (caster.isMonster && caster.monsterCamp === WILD) return isNoMonster;
  if (caster.type === Domain.ARENA_PLAYER) return () => true;
  const { team } = caster;
  if (choose === Choice.SELF) {
    const only = damageType === DamageType.HELP ? ownerOf(caster) : caster;
    return (unit) => unit === only;
  }
  if (choose === Choice.ALLIES) return (unit) => unit.team === team;
  if (choose !== Choice.ENEMIES) return () => false;
  const isEnemy = getEnemyFilter(caster);
  return (unit) => unit.team !== team && isEnemy(unit);
}

const isMonster: UnitFilter = ({ type }) => type === Domain.MONSTER;
const isNoMonster: UnitFilter = ({ type }) => type !== Domain.MONSTER;

/**
 * Values of `AIState` for maps on which skills hit only monsters, because all other units belong to the hero's party
 */
const monstersOnly: readonly (number | undefined)[] = [
  AIState.MONSTERS,
  AIState.INSTANCE_MONSTERS,
  AIState.ATTACKERS,
];

/** Returns a function that decides whether a unit is an enemy. That depends on the `AIState` of the current map. */
function getEnemyFilter({ guid }: GUnit): UnitFilter {
  const isDriven = singleton(EntityController).getEntity(guid) !== undefined;
  const stateType = isDriven ? singleton(AIManager).stateType : undefined;
  if (monstersOnly.includes(stateType)) return isMonster;
  if (stateType === AIState.ARENA_PLAYERS) return ({ type }) => type === Domain.ARENA_PLAYER;
  const { id, camp } = Core.hero ?? {};
  return (unit) => {
    if (unit.type === Domain.PET) return false;
    if (stateType === AIState.ENEMIES) return unit.type !== Domain.PLAYER || unit.camp !== camp;
    return stateType === AIState.PLAYERS || unit.guid !== id;
  };
}

const ownerOf = (unit: GUnit): GUnit => singleton(FightController).getEntity(unit.ownerId) ?? unit;
