/** Makes everything that is generated rather than committed, in the order of need. */
import { fileURLToPath } from 'node:url';
import { writeContent } from '#content/write';
import { Workshop } from './art/Workshop';
import { writeGameFiles } from './game-files/write';
import { listLayouts } from './layouts';
import { generateMessages } from './messages';

/** All but the pictures: their names and measures are known before anybody paints them. */
export async function prepareTables(): Promise<Workshop> {
  generateMessages();
  listLayouts();
  const workshop = await Workshop.open();
  writeTables();
  return workshop;
}

export async function prepare(): Promise<void> {
  generateMessages();
  listLayouts();
  const workshop = await Workshop.open();
  await workshop.paintAll();
  // Last, since only painting shows whether the committed measures still hold.
  writeTables();
}

function writeTables(): void {
  writeContent();
  writeGameFiles();
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  await (process.argv[2] === 'tables' ? prepareTables() : prepare());
}
