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

/** On whose side those are whom a skill may hit. */
const Choice = { SELF: 1, ALLIES: 2, ENEMIES: 3 } as const;

/** At which of them the skill is cast. Other values leave the one at whom the cast was aimed. */
export const MainTarget = {
  CASTER: 1,
  NEAREST: 3,
  WEAKEST: 4,
  STRONGEST: 5,
  RANDOM: 6,
} as const;

/** Monsters of this camp hit everybody but other monsters. */
const WILD = '3';

/** Reused from hit to hit. */
const candidates: GUnit[] = [];
const distances: number[] = [];

/** Finds out whom a hit takes. What it does to them is up to the server. */
export const SkillManager = {
  /** Fills `targets` of the cast, the nearest first, and may turn to another main target. */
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

/** Followers help their owner or whoever of its side is near; others only themselves. */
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

/** Keeps the list in order, and no longer than it may be. */
function addByDistance(targets: GUnit[], unit: GUnit, centre: GUnit, most: number): void {
  const distance = getDist(unit, centre);
  let place = targets.length;
  while (place > 0 && distances[place - 1]! > distance) place--;
  if (place >= most) return;
  targets.splice(place, 0, unit);
  distances.splice(place, 0, distance);
  if (targets.length > most) targets.pop();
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

/** The first of equal ones. */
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
  const isDriven = singleton(EntityController).getEntity(caster.guid) !== undefined;
  const stateType = isDriven ? singleton(AIManager).stateType : undefined;
  for (const unit of singleton(FightController).unitDict.values()) {
    if (!unit.hasLeft && mayHit(caster, skill, unit, stateType)) candidates.push(unit);
  }
}

function mayHit(
  caster: GUnit,
  { choose, damageType }: SkillCfg,
  unit: GUnit,
  stateType: number | undefined,
): boolean {
  if (caster.isMonster && caster.monsterCamp === WILD) return unit.type !== Domain.MONSTER;
  if (caster.type === Domain.ARENA_PLAYER) return true;
  if (choose === Choice.SELF) {
    return unit === (damageType === DamageType.HELP ? ownerOf(caster) : caster);
  }
  const isAlly = unit.team === caster.team;
  if (choose === Choice.ALLIES) return isAlly;
  return choose === Choice.ENEMIES && !isAlly && isFoughtOn(stateType, unit);
}

/** In these states all who are no monsters belong to the party. */
const monstersOnly: readonly (number | undefined)[] = [
  AIState.MONSTERS,
  AIState.INSTANCE_MONSTERS,
  AIState.ATTACKERS,
];

/** Whom skills may hit depends on whom units go for on the present map. */
function isFoughtOn(stateType: number | undefined, { type, guid, camp }: GUnit): boolean {
  if (monstersOnly.includes(stateType)) return type === Domain.MONSTER;
  if (stateType === AIState.ARENA_PLAYERS) return type === Domain.ARENA_PLAYER;
  if (type === Domain.PET) return false;
  if (stateType === AIState.ENEMIES) return type !== Domain.PLAYER || camp !== Core.hero?.camp;
  return stateType === AIState.PLAYERS || guid !== Core.hero?.id;
}

const ownerOf = (unit: GUnit): GUnit => singleton(FightController).getEntity(unit.ownerId) ?? unit;
