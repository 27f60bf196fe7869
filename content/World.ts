import { appendPNG } from '#framework/util/resourceNames';
import type { Column } from '#tables/columns';
import { artFiles, artRows } from '#tools/art/rows';
import { checkGrowth } from './checkGrowth';
import { checkLooks } from './checkLooks';
import { checkSales } from './checkSales';
import { columnsOf, Rows, type TableName, tableNames } from './Rows';

const goods: TableName[] = ['Item', 'Equipment', 'GodRune', 'PetEquipment', 'Gem', 'Artifact'];

/**
 * The game's tables while they are being created. Also contains the rows for maps, figures and effects, which belong to
 * painted pictures.
 */
export class World extends Rows {
  /** Tables that the client loads after the login. They replace the same tables that it has loaded at its start. */
  readonly running = new Rows();
  readonly maps = artRows('maps');
  readonly pst = artRows('pst');
  readonly ani = artRows('ani');
  readonly pictures = artFiles();

  /** Throws for the first row that refers to a missing row or picture. */
  check(): void {
    for (const rows of [this, this.running])
      for (const name of tableNames) this.checkCells(rows, name);
    checkLooks(this);
    checkGrowth(this);
    checkSales(this);
  }

  private checkCells(rows: Rows, name: TableName): void {
    for (const [key, column] of Object.entries(columnsOf(name))) {
      for (const row of rows.of(name) as Record<string, unknown>[]) {
        const missing = this.missingRow(column, row[key]) ?? this.missingPicture(column, row[key]);
        if (missing) throw new Error(`${name} ${row.id}, column ${key}: there is no ${missing}.`);
      }
    }
  }

  private missingRow({ target, ids }: Column, cell: unknown): string | undefined {
    if (!target || !ids) return undefined;
    const missing = ids(cell).find((id) => id && id !== '0' && !this.exists(target, id));
    return missing === undefined ? undefined : `"${missing}" in ${target}`;
  }

  private missingPicture({ folders = [] }: Column, cell: unknown): string | undefined {
    const names = ([cell].flat() as string[]).filter(Boolean);
    const paths = folders.flatMap((folder) => names.map((name) => `${folder}/${appendPNG(name)}`));
    return paths.find((path) => !this.pictures.has(path));
  }

  private exists(target: string, id: string | number): boolean {
    if (target === 'goods') return goods.some((name) => this.has(name, id));
    if (target === 'maps' || target === 'pst' || target === 'ani') return id in this[target];
    return this.has(target, id);
  }
}
