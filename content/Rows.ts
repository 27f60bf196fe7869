import type { Column } from '#tables/columns';
import { recordClasses } from '#tables/recordClasses';

type RecordClasses = typeof recordClasses;
export type TableName = keyof RecordClasses;
type ColumnsOf<Name extends TableName> = RecordClasses[Name]['columns'];

/** A complete row with a field for each column. */
export type Cells<Name extends TableName> = {
  [Key in keyof ColumnsOf<Name>]: ColumnsOf<Name>[Key] extends Column<any, infer Cell>
    ? Cell
    : never;
};
/** A row as it is written in code: the id and all columns that are not empty. */
export type NewRow<Name extends TableName> = Pick<Cells<Name>, 'id' & keyof Cells<Name>> &
  Partial<Cells<Name>>;

/** Rows of tables as objects. */
export class Rows {
  private readonly tables = new Map<TableName, Map<string, Record<string, unknown>>>();

  add<Name extends TableName>(name: Name, row: NewRow<Name>): void {
    const id = String((row as { id: unknown }).id);
    const table = this.tables.get(name) ?? new Map();
    if (table.has(id)) throw new Error(`${name} ${id} is there twice.`);
    const empty = Object.entries(columnsOf(name)).map(([key, column]) => [key, column.empty]);
    table.set(id, { ...Object.fromEntries(empty), ...row });
    this.tables.set(name, table);
  }

  /** Names of the tables with rows. */
  get names(): TableName[] {
    return [...this.tables.keys()];
  }

  has(name: string, id: string | number): boolean {
    return this.tables.get(name as TableName)?.has(String(id)) ?? false;
  }

  /** Returns the rows of a table in the order in which they were added. */
  of<Name extends TableName>(name: Name): Cells<Name>[] {
    return [...(this.tables.get(name)?.values() ?? [])] as Cells<Name>[];
  }

  get<Name extends TableName>(name: Name, id: string | number): Cells<Name> | undefined {
    return this.tables.get(name)?.get(String(id)) as Cells<Name> | undefined;
  }

  /** Returns a table in the format of its file: lists of columns, with flags as 0 and 1. */
  toFile(name: TableName): unknown[][] {
    const keys = Object.keys(columnsOf(name));
    return this.of(name).map((row) =>
      keys.map((key) => {
        const cell = (row as Record<string, unknown>)[key];
        return typeof cell === 'boolean' ? Number(cell) : cell;
      }),
    );
  }
}

export const tableNames = Object.keys(recordClasses) as TableName[];

export const columnsOf = (name: TableName): Record<string, Column> => recordClasses[name].columns;
