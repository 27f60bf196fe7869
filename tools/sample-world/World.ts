import { artRows } from '#tools/art/rows';
import { columnsOf, Rows, type TableName, tableNames } from './Rows';

const goods: TableName[] = ['Item', 'Equipment', 'GodRune', 'PetEquipment', 'Gem', 'Artifact'];

/** The game's tables while they are written, with the rows that came out of the painting. */
export class World extends Rows {
  /** Rows that the client loads after the login, in place of those of the archive. */
  readonly running = new Rows();
  readonly maps = artRows('maps');
  readonly pst = artRows('pst');
  readonly ani = artRows('ani');
  private seed = 1;

  /** The same numbers in every run, from 0 to below 1. */
  random(): number {
    this.seed = (this.seed * 48271) % 0x7fffffff;
    return this.seed / 0x7fffffff;
  }

  /** Stops at the first cell that names a row which does not exist. */
  checkReferences(): void {
    for (const rows of [this, this.running]) for (const name of tableNames) this.check(rows, name);
  }

  private check(rows: Rows, name: TableName): void {
    for (const [key, { target, ids }] of Object.entries(columnsOf(name))) {
      if (!target || !ids) continue;
      for (const row of rows.of(name) as Record<string, unknown>[]) {
        const missing = ids(row[key]).find((id) => id && id !== '0' && !this.exists(target, id));
        if (missing === undefined) continue;
        throw new Error(`${name} ${row.id}, column ${key}: there is no "${missing}" in ${target}.`);
      }
    }
  }

  private exists(target: string, id: string | number): boolean {
    if (target === 'goods') return goods.some((name) => this.has(name, id));
    if (target === 'maps' || target === 'pst' || target === 'ani') return id in this[target];
    return this.has(target, id);
  }
}
