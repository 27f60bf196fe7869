import { createHash } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { PackContent } from '#engine/files/packs';

const named = (folder: string, names: string, ending = '.png'): string[] =>
  names.split(' ').map((name) => `${folder}/${name}${ending}`);

/**
 * Small files that are joined into one download (a pack), because new players need them at the same time. Files that
 * are missing here are requested separately; `npm run bench start` names those that are no longer needed.
 */
const packs: Record<string, string[]> = {
  texts: named('config', 'basic code dirty namelib cfgsex', '.json'),
  story: named('zhcn/p/story', 'storytxtbg storytxt1 jumpStory'),
  // Portraits for the creation of a role, and the positions of the figures' pictures on their sheets.
  figures: [
    ...named('zhcn/f', 'NA10 NA11'),
    ...named('zhcn/n/a', 'NA10_ui NA11_ui NA10 NA11 monster_13 monster_24 pet_01', '/d.json'),
    ...named('zhcn/n/w', 'NA10_ui NA11_ui NA10 NA11', '/d.json'),
  ],
  // Pictures of the main screen, which appears after the opening story.
  main: [
    ...named('zhcn/p/main', 'bag pet chat vip vitality firstcharge everycharge timelimitbag'),
    ...named('zhcn/i', 'experience coin ingot'),
    ...named('zhcn/font', 'power rolling normal_m', '.json'),
  ],
};

export const packedFiles: readonly string[] = Object.values(packs).flat();

/** Joins small files of a site into packs, and adds their positions to the game's list of files. */
export function writePacks(folder: string): void {
  const config = join(folder, 'default.res.json');
  const list = JSON.parse(readFileSync(config, 'utf8'));
  list.packs = Object.fromEntries(
    Object.entries(packs).map(([name, paths]) => writePack(folder, name, paths)),
  );
  writeFileSync(config, JSON.stringify(list));
}

/**
 * Writes a pack. Its name contains a hash of its contents, so that the browser never combines an old pack with a new
 * list of files.
 */
function writePack(folder: string, name: string, paths: string[]): [string, PackContent] {
  const files = paths.map((path) => readFileSync(join(folder, path)));
  const all = Buffer.concat(files);
  const hash = createHash('md5').update(all).digest('hex').slice(0, 8);
  writeFileSync(join(folder, `${name}-${hash}.pack`), all);
  return [`${name}-${hash}.pack`, paths.map((path, index) => [path, files[index]!.length])];
}
