import type { HarmDTO } from '#framework/net/messages.generated';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import type { Battlefield } from './Battlefield';
import type { Realm } from './Realm';
import type { Unit } from './Unit';

export const HarmKind = { HIT: 1, MISS: 2, CRITICAL: 3, POISON: 5 } as const;

const MISSES = 0.05;
const CRITICALS = 0.1;

/** One blow at one target. */
export function strike(realm: Realm, attacker: Unit, skill: SkillCfg, target: Unit): HarmDTO {
  const luck = realm.random();
  if (luck < MISSES) return { targetId: target.id, type: HarmKind.MISS, value: 0 };
  const upgrade = realm.getUpgrade(skill.id, attacker.getSkillLevel(skill.id));
  const { formuleA, formuleB } = upgrade ?? { formuleA: 1, formuleB: 0 };
  const force = attacker.strength.atk * formuleA + formuleB - target.strength.def;
  const value = Math.max(1, Math.round(force * (0.9 + 0.2 * realm.random())));
  return luck < MISSES + CRITICALS
    ? hurt(target, HarmKind.CRITICAL, 2 * value)
    : hurt(target, HarmKind.HIT, value);
}

export function hurt(target: Unit, type: number, value: number): HarmDTO {
  target.hp = Math.max(0, target.hp - value);
  return { targetId: target.id, type, value, dead: Number(!target.isAlive) };
}

/** What follows from harm, once the clients know of it. */
export function settle(field: Battlefield, attacker: Unit, targets: readonly Unit[]): void {
  attacker.driver?.fightsOn(field.now);
  for (const target of targets) field.tellHp(target);
  for (const target of targets) {
    if (target.isAlive) target.turnOn(attacker);
    else target.fall(field, attacker);
  }
}
