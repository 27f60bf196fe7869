import { pictureSheet, sheetFiles } from '../common/pictureSheet';
import type { ArtJob } from '../job';
import { activities } from './activities';
import { divineArts } from './arts';
import { paintEmoticons } from './emoticons';
import { encodeIcon } from './encodeIcon';
import { goals } from './goals';
import { houseSkills } from './houseSkills';
import { items } from './items';
import { menu } from './menu';
import type { IconPainter } from './painters';
import { skills } from './skills';
import { ways } from './ways';

const SKETCH = 24;
/**
 * Encoding quality, up to 100, of icons that the game has to load before it can start. It is lower than usual, because
 * letters in a picture would need much space.
 */
const qualities: Partial<Record<string, number>> = { experience: 40 };
/**
 * Scripts that paint heroes and monsters, who appear on some icons. After a change of these scripts, the icons are
 * painted again.
 */
const CAST = ['figures/heroes.ts', 'figures/monsters.ts'];

export const jobs: ArtJob[] = [
  ...icons(items, 'items', 'i', 68),
  // The sprite sheet for items on the ground has cells of 36 pixels.
  ...icons(items, 'items', 'i/m', 36),
  ...icons(skills, 'skills', 'p/skill', 200),
  ...icons(skills, 'skills', 'i', 68),
  ...icons(menu, 'menu', 'p/main', 80, CAST),
  ...icons(menu, 'menu', 'p/functionshow', 80, CAST),
  ...icons(menu, 'menu', 'p/tips', 60, CAST),
  ...icons(activities, 'activities', 'p/activitytime', 80, CAST),
  ...icons(goals, 'goals', 'p/vitality', 80, CAST),
  ...icons(ways, 'ways', 'p/result', 80, CAST),
  ...icons(divineArts, 'arts', 'p/shenshu', 120),
  ...icons(houseSkills, 'houseSkills', 'p/marriage', 84),
  {
    name: 'emoticons',
    sources: ['icons/emoticons.ts', 'icons/fluent.json', 'common/pictureSheet.ts'],
    files: sheetFiles('p/chat/emoticons'),
    sketch: async () => Object.values(await paintEmoticons(SKETCH)),
    paint: async () => pictureSheet('p/chat/emoticons', await paintEmoticons(48)),
  },
];

/** Returns a job for each icon of a table. */
function icons(
  table: Record<string, IconPainter>,
  script: string,
  folder: string,
  size: number,
  others: readonly string[] = [],
): ArtJob[] {
  return Object.entries(table).map(([name, paint]) => {
    const path = `${folder}/${name}.png`;
    return {
      name: path.replaceAll('/', '-'),
      sources: [`icons/${script}.ts`, 'icons/fluent.json', ...others],
      definition: size,
      files: [path],
      sketch: async () => [await paint(SKETCH)],
      paint: async () => [{ path, data: await encodeIcon(await paint(size), qualities[name]) }],
    };
  });
}
