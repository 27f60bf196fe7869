import { throwError } from '#framework/log/log';
import { $DD, type RowOf, type TableKey, type Tables } from './DD';

/**
 * An index over tables, for groups and lookups that several screens need. Fetch it with `singleton` where it is used: it
 * is built then, once, and keeps what it found.
 */
export abstract class BaseDB {
  /** The game server has tables of its own. */
  constructor(private readonly tables: Tables = $DD) {}

  /** Runs right after the constructor. */
  init(): void {}

  /** Every table is always delivered, so an absent one means that the index was asked for too early. */
  protected table<Key extends TableKey>(key: Key): Tables[Key] {
    if (!this.tables[key]) {
      throw new Error(`${this.constructor.name} is asked for before the table ${key} is loaded.`);
    }
    return this.tables[key];
  }

  /** The records by ascending id. */
  protected rows<Key extends TableKey>(key: Key): RowOf<Key>[] {
    return Object.values(this.table(key)) as RowOf<Key>[];
  }

  /** Hands each row of a table to its owner, a row of another one. Those that belong to nobody are reported together. */
  protected handOut<Key extends TableKey, Owner>(
    key: Key,
    ownerOf: (row: RowOf<Key>) => Owner | undefined,
    add: (owner: Owner, row: RowOf<Key>) => void,
  ): void {
    const lost: RowOf<Key>[] = [];
    for (const row of this.rows(key)) {
      const owner = ownerOf(row);
      if (owner) add(owner, row);
      else lost.push(row);
    }
    if (lost.length > 0) {
      const { id } = lost[0] as { id: unknown };
      throwError(`Table ${key}: ${lost.length} rows belong to nobody, the first is ${id}`);
    }
  }
}
