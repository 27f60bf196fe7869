import { writeFileSync } from 'node:fs';
import { loadImage } from '@napi-rs/canvas';
import { AllScreens } from '../test/walk/AllScreens';
import { paintCanvas } from './art/common/canvas';
import { contactSheet, type Specimen } from './art/common/contactSheet';
import { watchFiles } from './watchFiles';

const STAGE = { width: 640, height: 1136 };
/** About as large as on a phone. */
const SHOWN = { width: 360, height: 639 };
const COLUMNS = 4;
const ON_A_SHEET = 8;

/** Lays pictures of all screens in the running game on contact sheets, or of those whose `ScreenId` matches. */
export async function previewAll(folder: string, name?: string): Promise<void> {
  const game = await AllScreens.open(STAGE);
  const filesCame = watchFiles(game.page);
  let specimens: Specimen[] = [];
  let sheets = 0;
  const writeSheet = () => {
    const file = `${folder}/all-${++sheets}.png`;
    writeFileSync(file, contactSheet(specimens, COLUMNS));
    console.log(file);
    specimens = [];
  };
  for await (const { view, faults } of game.visit(name)) {
    await filesCame();
    const shot = await loadImage(await game.page.screenshot());
    const picture = paintCanvas(SHOWN.width, SHOWN.height, (context) =>
      context.drawImage(shot, 0, 0, SHOWN.width, SHOWN.height),
    );
    specimens.push({ name: view, picture });
    for (const fault of faults) console.log(`${view}: ${fault}`);
    if (specimens.length === ON_A_SHEET) writeSheet();
  }
  if (specimens.length > 0) writeSheet();
  await game.close();
}
