import type { UnitEntity } from './UnitEntity';

/** Controllers of all units that this client moves, by the guids of the units */
export class EntityController {
  private readonly entities = new Map<number, UnitEntity>();

  getEntity(guid: number | undefined): UnitEntity | undefined {
    return this.entities.get(guid!);
  }

  addEntity(entity: UnitEntity): void {
    this.entities.set(entity.unit!.guid, entity);
  }

  /** Removes a controller and its unit. Returns false if the unit has no controller. */
  removeEntity(guid: number): boolean {
    const entity = this.entities.get(guid);
    if (!entity) return false;
    this.entities.delete(guid);
    entity.clear();
    return true;
  }
}
