/** Makes everything that is generated rather than committed, in the order of need. */
import { fileURLToPath } from 'node:url';
import { paintArt } from './art/paint';
import { writeGameFiles } from './game-files/write';
import { generateMessages } from './messages';
import { writeSampleWorld } from './sample-world/write';

export async function prepare(): Promise<void> {
  generateMessages();
  await paintArt();
  writeSampleWorld();
  writeGameFiles();
}

if (process.argv[1] === fileURLToPath(import.meta.url)) await prepare();
