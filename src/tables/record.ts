import type { Column } from './columns';

export type Columns = Record<string, Column>;
export type Fields<C extends Columns> = {
  [Name in keyof C]: C[Name] extends Column<infer Field, any> ? Field : never;
};

/** A row of a table, with its columns as fields. */
export class TableRecord {
  /** Fills the fields from a row by position. Subclasses then set the fields that follow from them. */
  decode(row: readonly unknown[]): void {
    this.assign(row);
  }

  protected assign(_row: readonly unknown[]): void {}
}

interface RecordClass<C extends Columns, Base> {
  new (): Base & Fields<C>;
  readonly columns: C;
}

/** Creates the base class for the records of a table: `class DonateCfg extends record({ id: int, price: text }) {}` */
export function record<C extends Columns, Base extends TableRecord = TableRecord>(
  columns: C,
  base: new () => Base = TableRecord as new () => Base,
): RecordClass<C, Base> {
  const names = Object.keys(columns);
  const converted = names.filter((name) => columns[name]!.read);

  class TypedRecord extends (base as new () => TableRecord) {
    static readonly columns = columns;
    [name: string]: unknown;

    protected override assign(row: readonly unknown[]): void {
      for (let i = 0; i < names.length; i++) this[names[i]!] = row[i];
      for (const name of converted) this[name] = columns[name]!.read!(this[name]);
    }
  }
  return TypedRecord as unknown as RecordClass<C, Base>;
}
