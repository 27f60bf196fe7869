import type { CollectionDTO } from '#framework/net/messages.generated';
import { GCollection } from './GCollection';

/** The gathering points on the map */
export class CollectionElementMgr {
  private readonly points = new Map<number, GCollection>();

  get all(): GCollection[] {
    return [...this.points.values()];
  }

  getElement(guid: number | undefined): GCollection | undefined {
    return this.points.get(guid!);
  }

  /** Adds a gathering point, or replaces the one with the same guid. */
  addElement(record: CollectionDTO): void {
    this.removeElement(record.guid);
    this.points.set(record.guid, new GCollection(record));
  }

  removeElement(guid: number): void {
    this.points.get(guid)?.removedFromParent();
    this.points.delete(guid);
  }

  removeAll(): void {
    for (const guid of this.points.keys()) this.removeElement(guid);
  }
}
