import { ScreenId as Screen } from '#framework/core/ScreenId';
import { fromBosses } from './growth/runes';
import { fromMonsters, fromMonstersAndDungeons, fromMonstersAndShop, fromSmelting } from './items';
import type { World } from './World';

const fromStages = `customs:挑战关卡:${Screen.CUSTOMS}`;

/** Sources of missing material for each page with upgrades: screen, tabs and links to the sources */
const pages: readonly [screen: number, tabs: readonly number[], ways: string][] = [
  [Screen.EQUIP, [0], fromSmelting],
  [Screen.EQUIP, [1], fromMonstersAndShop],
  [Screen.EQUIP, [2], fromMonsters],
  // A locked skill needs a hero of a higher level. The link leads to the stages, which give experience.
  [Screen.SKILL, [0], fromStages],
  [Screen.MOUNT, [0, 1, 2], fromMonstersAndDungeons],
  // Tabs for upgrades and for gear. The tab between them has no button that shows sources.
  [Screen.PET, [0, 2], fromMonstersAndDungeons],
  [Screen.LINGCHONG, [0, 1, 2], fromMonstersAndDungeons],
  [Screen.GOD_RUNE, [0], fromBosses],
  [Screen.SHEN_SHU, [0], fromMonsters],
];

export function addWaysToGet(world: World): void {
  for (const [screen, tabs, getUrl] of pages) {
    for (const tab of tabs) {
      world.add('FunctionUrl', { id: 10 * screen + tab, functionId: [screen, tab], getUrl });
    }
  }
}
