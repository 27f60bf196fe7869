import { prepare } from '#tools/prepare';
import { measurePage } from './measurePage';

/** The frame time of a crowded map by that of plain PixiJS with as many sprites, in one page. */
export async function units(): Promise<Record<string, number>> {
  await prepare();
  return measurePage('units');
}
