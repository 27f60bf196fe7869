import type { BuffCfg } from '#tables/map/BuffCfg';
import type { Battlefield } from './Battlefield';
import type { Unit } from './Unit';

/** Nothing hurts the unit for a while. Whoever breaks the shield earlier calls the result. */
export function shield(
  field: Battlefield,
  unit: Unit,
  { id: templateId }: BuffCfg,
  duration: number,
): () => void {
  const id = field.realm.nextId();
  const end = field.now + duration;
  unit.shieldedUntil = end;
  field.tellAll(1311, { buffDTOs: [{ id, templateId, duration, layer: 1, ownerId: unit.id }] });
  const drop = () => {
    if (unit.shieldedUntil !== end) return;
    unit.shieldedUntil = 0;
    field.tellAll(1313, { guids: [id] });
  };
  field.after(duration, drop);
  return drop;
}
