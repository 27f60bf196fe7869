import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { sheetFolder } from './folders';
import { groupNames, sheetsOf } from './groups';
import { addIcons } from './icons/addIcons';
import { Workshop } from './Workshop';

const usage = `npm run art                     paints what has changed
npm run art paint GROUP         the same for one group: ${groupNames.join(', ')}
npm run art sheets [GROUP]      writes contact sheets to look at
npm run art add-icon NAME…      fetches colourful icons`;

const [command = 'paint', ...names] = process.argv.slice(2);

switch (command) {
  case 'paint':
    await (await Workshop.open()).paintAll(names[0]);
    break;
  case 'sheets':
    await writeSheets(names[0]);
    break;
  case 'add-icon':
    addIcons(names);
    break;
  default:
    console.log(usage);
    process.exitCode = 1;
}

async function writeSheets(group?: string): Promise<void> {
  await (await Workshop.open()).paintAll(group);
  if (!group) rmSync(sheetFolder, { recursive: true, force: true });
  mkdirSync(sheetFolder, { recursive: true });
  for (const name of group ? [group] : groupNames) {
    for (const sheet of await sheetsOf(name)) {
      const file = join(sheetFolder, `${sheet.name}.png`);
      writeFileSync(file, await sheet.paint());
      console.log(file);
    }
  }
}
