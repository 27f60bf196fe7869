import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { freeCanvases } from './common/memory';
import { sheetFolder } from './folders';
import { groupNames, sheetsOf } from './groups';
import { addIcons } from './icons/addIcons';
import { Workshop } from './Workshop';

const usage = `npm run art                     paints what has changed
npm run art paint GROUP         the same for one group: ${groupNames.join(', ')}
npm run art sheets [NAME]       shows a group, or one subject such as NA10, on contact sheets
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

/**
 * Writes contact sheets, which show many pictures at once: those of all groups, of one group, or of one figure such as
 * "NA10".
 */
async function writeSheets(name?: string): Promise<void> {
  const groups = name && groupNames.includes(name) ? [name] : groupNames;
  const all = (await Promise.all(groups.map(sheetsOf))).flat();
  const chosen = name && groups.length > 1 ? all.filter((sheet) => sheet.name === name) : all;
  if (chosen.length === 0) throw new Error(`There is no sheet or group "${name}"`);
  mkdirSync(sheetFolder, { recursive: true });
  for (const sheet of chosen) {
    const file = join(sheetFolder, `${sheet.name}.png`);
    writeFileSync(file, await sheet.paint());
    console.log(file);
    await freeCanvases();
  }
}
