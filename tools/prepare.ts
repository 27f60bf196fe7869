/** Creates all generated files in the order in which they depend on each other. */
import { fileURLToPath } from 'node:url';
import { writeContent } from '#content/write';
import { Workshop } from './art/Workshop';
import { writeGameFiles } from './game-files/write';
import { listLayouts } from './layouts';
import { generateMessages } from './messages';

/**
 * Creates all generated files except the pictures. Names and sizes of the pictures are known before they are painted.
 */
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
  // Written last, because the tables contain the sizes of the pictures, which painting may have changed.
  writeTables();
}

function writeTables(): void {
  writeContent();
  writeGameFiles();
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  await (process.argv[2] === 'tables' ? prepareTables() : prepare());
}
