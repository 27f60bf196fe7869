import { throwError } from '#framework/log/log';
import { $DD, type RowOf, type TableKey, type Tables } from './DD';

/**
 * Base class of indexes over tables, with groups and lookups that several screens need. Fetch an index with `singleton`
 * where it is used: it is built once, on first use.
 */
export abstract class BaseDB {
  /** Tables to index. The game server passes its own. */
  constructor(private readonly tables: Tables = $DD) {}

  /** Builds the index. Called right after the constructor. */
  init(): void {}

  /** Returns a table. All tables are always delivered, so a missing one means that the index was built too early. */
  protected table<Key extends TableKey>(key: Key): Tables[Key] {
    if (!this.tables[key]) {
      throw new Error(`${this.constructor.name} is asked for before the table ${key} is loaded.`);
    }
    return this.tables[key];
  }

  /** Returns the records of a table by ascending id. */
  protected rows<Key extends TableKey>(key: Key): RowOf<Key>[] {
    return Object.values(this.table(key)) as RowOf<Key>[];
  }

  /**
   * Passes each row of a table to the row of another table to which it belongs. Rows that belong to none are reported
   * in a single error.
   */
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
