import { writeFileSync } from 'node:fs';
import { loadImage } from '@napi-rs/canvas';
import type { PageSize } from '../test/browser/browser';
import { AllScreens } from '../test/walk/AllScreens';
import { contactSheet, type Specimen } from './art/common/contactSheet';
import { watchFiles } from './watchFiles';

const SHEET_WIDTH = 1600;
const ROWS = 2;

/**
 * Takes pictures of all screens in the running game, or of those whose `ScreenId` matches, and arranges them on contact
 * sheets. The window has the given size, and a notch if the game expects one on a phone of this shape.
 */
export async function previewAll(folder: string, size: PageSize, name?: string): Promise<void> {
  const game = await AllScreens.open(size);
  const filesCame = watchFiles(game.page);
  const columns = Math.max(1, Math.floor(SHEET_WIDTH / size.width));
  let specimens: Specimen[] = [];
  let sheets = 0;
  const writeSheet = () => {
    const file = `${folder}/all-${size.width}x${size.height}-${++sheets}.png`;
    writeFileSync(file, contactSheet(specimens, columns));
    console.log(file);
    specimens = [];
  };
  for await (const { view, faults } of game.visit(name)) {
    await filesCame();
    specimens.push({ name: view, picture: await loadImage(await game.page.screenshot()) });
    for (const fault of faults) console.log(`${view}: ${fault}`);
    if (specimens.length === columns * ROWS) writeSheet();
  }
  if (specimens.length > 0) writeSheet();
  await game.close();
}
