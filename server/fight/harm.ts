import type { HarmDTO } from '#framework/net/messages.generated';
import { clamp } from '#framework/values/numbers';
import type { Strength } from '#tables/balance/curve';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import type { Battlefield } from './Battlefield';
import type { Realm } from './Realm';
import type { Unit } from './Unit';

export const DamageKind = { HIT: 1, MISS: 2, CRITICAL: 3, POISON: 5 } as const;

/** Factor of damage between heroes. Equal opponents then fight for about twenty seconds. */
export const SHARE_AMONG_HEROES = 0.65;

/** Share of an attack that harms even a target with the best defence. */
const LEAST_SHARE = 0.1;
/** Returns the part of an attack that the target's defence does not stop. */
const harmOf = (attack: number, { def }: Strength): number =>
  Math.max(1, LEAST_SHARE * attack, attack - def);

/** Calculates and applies a single hit. */
export function hitTarget(
  realm: Realm,
  attacker: Unit,
  skill: SkillCfg,
  target: Unit,
  share = 1,
): HarmDTO {
  if (target.isShielded(realm.now())) return applyDamage(target, DamageKind.HIT, 0);
  const luck = realm.random();
  const { strength: strong } = attacker;
  const { strength: weak } = target;
  const misses = skill.isCombined ? 0 : missChance(strong, weak);
  if (luck < misses) return { targetId: target.id, type: DamageKind.MISS, value: 0 };
  const upgrade = realm.getUpgrade(skill.id, attacker.getSkillLevel(skill.id));
  const { formuleA, formuleB } = upgrade ?? { formuleA: 1, formuleB: 0 };
  const isCritical = luck < misses + criticalChance(strong, weak);
  const force = harmOf(strong.atk * formuleA + formuleB, weak);
  const value = share * force * (0.9 + 0.2 * realm.random()) * harmFactor(strong, weak, isCritical);
  return applyDamage(
    target,
    isCritical ? DamageKind.CRITICAL : DamageKind.HIT,
    Math.max(1, Math.round(value)),
  );
}

/** Number of ordinary attacks per second that a hero makes. */
const ATTACKS_PER_SECOND = 2;

/** Returns the damage per second that an attacker deals to a target on average. */
export const damagePerSecond = (attacker: Strength, target: Strength): number =>
  ATTACKS_PER_SECOND * harmOf(attacker.atk, target);

const missChance = ({ hit }: Strength, { dodge }: Strength): number =>
  clamp(0.05 + 0.3 * advantage(dodge, hit), 0.01, 0.3);

const criticalChance = ({ crit }: Strength, { critDef }: Strength): number =>
  clamp(0.1 + 0.4 * advantage(crit, critDef), 0.02, 0.5);

function harmFactor(
  { critAdd = 0, harmAdd = 0 }: Strength,
  { critReduce = 0, harmReduce = 0 }: Strength,
  isCritical: boolean,
): number {
  const critical = isCritical ? Math.max(1, 2 + critAdd - critReduce) : 1;
  return critical * Math.max(0, 1 + harmAdd - harmReduce);
}

/**
 * Compares an attribute of the attacker with one of the target. Returns -1 to 1, and nearly 0 if both values are small.
 */
const advantage = (one: number, other: number): number => (one - other) / (one + other + 100);

export function applyDamage(target: Unit, type: number, value: number): HarmDTO {
  target.hp = Math.max(0, target.hp - value);
  return { targetId: target.id, type, value, dead: Number(!target.isAlive) };
}

/** Applies the consequences of hits, after the clients have been notified. Returns the units that have taken damage. */
export function resolveHits(
  field: Battlefield,
  attacker: Unit,
  harms: readonly Readonly<HarmDTO>[],
): Unit[] {
  attacker.driver?.fightsOn(field.now);
  const hits = harms.filter(({ value }) => value > 0);
  const targets = hits.map(({ targetId }) => field.units.get(targetId)!);
  for (const target of targets) {
    field.tellHp(target);
    // An idle hero that is attacked does not heal.
    if (target.driver === target) target.driver.fightsOn(field.now);
  }
  targets.forEach((target, index) => {
    field.listener.harmed?.(attacker, target, hits[index]!.value);
    if (target.isAlive) target.turnOn(attacker);
    else {
      target.die(field, attacker);
      field.listener.died?.(target, attacker);
    }
  });
  return targets;
}
