import type { BuffCfg } from '#tables/map/BuffCfg';
import type { Battlefield } from './Battlefield';
import type { Unit } from './Unit';

/** Shows a buff on a unit for `duration` milliseconds. Returns a function that ends it earlier. */
export function showBuff(
  field: Battlefield,
  unit: Unit,
  { id: templateId }: BuffCfg,
  duration: number,
  ended: () => void = () => {},
): () => void {
  const id = field.realm.nextId();
  let isOn = true;
  field.tellAll(1311, { buffDTOs: [{ id, templateId, duration, layer: 1, ownerId: unit.id }] });
  const drop = () => {
    if (!isOn) return;
    isOn = false;
    ended();
    field.tellAll(1313, { guids: [id] });
  };
  field.after(duration, drop);
  return drop;
}

/** Protects a unit from all damage for `duration` milliseconds. Returns a function that ends the protection earlier. */
export function shield(
  field: Battlefield,
  unit: Unit,
  buff: BuffCfg,
  duration: number,
): () => void {
  const end = field.now + duration;
  unit.shieldedUntil = end;
  return showBuff(field, unit, buff, duration, () => {
    if (unit.shieldedUntil === end) unit.shieldedUntil = 0;
  });
}
