/** Makes everything that is generated rather than committed, in the order of need. */
import { fileURLToPath } from 'node:url';
import { Workshop } from './art/Workshop';
import { writeGameFiles } from './game-files/write';
import { generateMessages } from './messages';
import { writeSampleWorld } from './sample-world/write';

/** All but the pictures, whose names and measures the tables need. */
export async function prepareTables(): Promise<Workshop> {
  generateMessages();
  const workshop = await Workshop.open();
  writeSampleWorld();
  writeGameFiles();
  return workshop;
}

export async function prepare(): Promise<void> {
  const workshop = await prepareTables();
  await workshop.paintAll();
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  await (process.argv[2] === 'tables' ? prepareTables() : prepare());
}
