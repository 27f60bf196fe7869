import { throwError } from '#framework/log/log';
import { $DD, type RowOf, type TableKey, type Tables } from './DD';

/**
 * An index over tables, for groups and lookups that several screens need. Fetch it with `singleton` where it is used: it
 * is built then, once, and keeps what it found.
 */
export abstract class BaseDB {
  /** Runs right after the constructor. */
  init(): void {}

  /** Every table is always delivered, so an absent one means that the index was asked for too early. */
  protected table<Key extends TableKey>(key: Key): Tables[Key] {
    if (!$DD[key])
      throwError(`${this.constructor.name} was built before the table ${key} was loaded.`);
    return $DD[key] ?? {};
  }

  /** The records by ascending id. */
  protected rows<Key extends TableKey>(key: Key): RowOf<Key>[] {
    return Object.values(this.table(key)) as RowOf<Key>[];
  }

  /** The owner of a row, for indexes that add rows to others. A row that belongs to nobody is reported. */
  protected ownerOf<Owner>(row: { id: number }, owner: Owner | undefined): Owner | undefined {
    if (!owner)
      throwError(`${row.constructor.name} ${row.id} belongs to a row that does not exist.`);
    return owner;
  }
}
