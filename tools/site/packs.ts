import { createHash } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { PackContent } from '#engine/files/packs';

const named = (folder: string, names: string, ending = '.png'): string[] =>
  names.split(' ').map((name) => `${folder}/${name}${ending}`);

/**
 * What a new player needs at the same time. A file that is missing here comes by itself; `npm run bench start` names
 * those that nobody needs any more.
 */
const packs: Record<string, string[]> = {
  texts: named('config', 'basic code dirty namelib cfgsex', '.json'),
  story: named('zhcn/p/story', 'storytxtbg storytxt1 jumpStory'),
  // The faces of role creation, and where the figures lie on their sheets.
  figures: [
    ...named('zhcn/f', 'NA10 NA11'),
    ...named('zhcn/n/a', 'NA10_ui NA11_ui NA10 NA11 monster_13 monster_24 pet_01', '/d.json'),
    ...named('zhcn/n/w', 'NA10_ui NA11_ui NA10 NA11', '/d.json'),
  ],
  // The bars that show after the story.
  main: [
    ...named('zhcn/p/main', 'bag pet chat vip vitality firstcharge everycharge timelimitbag'),
    ...named('zhcn/i', 'experience coin ingot'),
    ...named('zhcn/font', 'power rolling normal_m', '.json'),
  ],
};

export const packedFiles: readonly string[] = Object.values(packs).flat();

/** Joins small files of a site, and has the list of its files tell where they are. */
export function writePacks(folder: string): void {
  const config = join(folder, 'default.res.json');
  const list = JSON.parse(readFileSync(config, 'utf8'));
  list.packs = Object.fromEntries(
    Object.entries(packs).map(([name, paths]) => writePack(folder, name, paths)),
  );
  writeFileSync(config, JSON.stringify(list));
}

/** The name changes with the content, which has to agree with the list. */
function writePack(folder: string, name: string, paths: string[]): [string, PackContent] {
  const files = paths.map((path) => readFileSync(join(folder, path)));
  const all = Buffer.concat(files);
  const hash = createHash('md5').update(all).digest('hex').slice(0, 8);
  writeFileSync(join(folder, `${name}-${hash}.pack`), all);
  return [`${name}-${hash}.pack`, paths.map((path, index) => [path, files[index]!.length])];
}
