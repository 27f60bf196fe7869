import { prepare } from '#tools/prepare';
import { measurePage } from './measurePage';

/** Returns the frame time of a crowded map divided by that of plain PixiJS with as many sprites. */
export async function units(): Promise<Record<string, number>> {
  await prepare();
  return measurePage('units');
}
