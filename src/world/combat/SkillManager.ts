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
  if (place >= most) {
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
  const mayHit = judge(caster, skill);
  for (const unit of singleton(FightController).unitDict.values()) {
    if (!unit.hasLeft && mayHit(unit)) candidates.push(unit);
  }
}

type Judge = (unit: GUnit) => boolean;

/** Tells of each unit whether the skill may hit it. */
function judge(caster: GUnit, { choose, damageType }: SkillCfg): Judge {
  if (caster.isMonster && caster.monsterCamp === WILD) return isNoMonster;
  if (caster.type === Domain.ARENA_PLAYER) return () => true;
  const { team } = caster;
  if (choose === Choice.SELF) {
    const only = damageType === DamageType.HELP ? ownerOf(caster) : caster;
    return (unit) => unit === only;
  }
  if (choose === Choice.ALLIES) return (unit) => unit.team === team;
  if (choose !== Choice.ENEMIES) return () => false;
  const isFought = judgeEnemies(caster);
  return (unit) => unit.team !== team && isFought(unit);
}

const isMonster: Judge = ({ type }) => type === Domain.MONSTER;
const isNoMonster: Judge = ({ type }) => type !== Domain.MONSTER;

/** In these states all who are no monsters belong to the party. */
const monstersOnly: readonly (number | undefined)[] = [
  AIState.MONSTERS,
  AIState.INSTANCE_MONSTERS,
  AIState.ATTACKERS,
];

/** Whom skills may hit depends on whom units go for on the present map. */
function judgeEnemies({ guid }: GUnit): Judge {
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
