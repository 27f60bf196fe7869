/*
 * Runs a poison as a chain of timed ticks that share an id, held by the target until the cure.
 * Each damaging tick has the same consequences as a hit.
 */
import type { BuffCfg } from '#tables/map/BuffCfg';
import type { Battlefield } from './Battlefield';
import { applyDamage, DamageKind, resolveHits } from './harm';
import type { Unit } from './Unit';

/** Damages the target at intervals until the poison ends. A second poison has no effect in the meantime. */
export function poison(field: Battlefield, attacker: Unit, target: Unit, buff: BuffCfg): void {
  if (target.poison !== undefined || !target.isAlive) return;
  const id = field.realm.nextId();
  const [duration, interval] = [buff.lastTime * 1000, buff.triggerInterval * 1000];
  // Fixed at the start: an attack of 200 and an effect of 0.05 take 10 per tick.
  const value = Math.max(1, Math.round(attacker.strength.atk * buff.effectvalue1));
  const end = field.now + duration;

  const tick = () => {
    // After a cure, a tick still scheduled finds another id or none and stops.
    if (target.poison !== id) return;
    if (target.isAlive && !field.isPeaceful) {
      const harmDTO = applyDamage(target, DamageKind.POISON, value);
      field.tellAll(1314, { attacker: attacker.id, harmDTO });
      resolveHits(field, attacker, [harmDTO]);
    }
    // The damage may have killed the target. With 5 seconds at intervals of 2, the last tick comes
    // at 6.
    if (target.isAlive && field.now < end) field.after(interval, tick);
    else cure(field, target);
  };

  target.poison = id;
  const afflicted = { attackerId: attacker.id, ownerId: target.id };
  field.tellAll(1311, {
    buffDTOs: [{ id, templateId: buff.id, duration, layer: 1, ...afflicted }],
  });
  field.after(interval, tick);
}

export function cure(field: Battlefield, target: Unit): void {
  if (target.poison === undefined) return;
  field.tellAll(1313, { guids: [target.poison] });
  target.poison = undefined;
}
