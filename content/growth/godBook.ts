import { ScreenId } from '#framework/core/ScreenId';
import { gainsAt } from '#tables/balance/gains';
import { growthLines } from '#tables/balance/growth';
import { LATE_BREAKTHROUGHS } from '#tables/balance/levels';
import { UseKind } from '#tables/items/UseKind';
import type { gods as pictures } from '#tools/art/scenes/growth/gods';
import { fromAchievements, fromBreakthroughs, fromMonsters } from '../items';
import type { World } from '../World';

const fromPavilion = `tianjige:天机阁:${ScreenId.TIANJI_GE}`;
const { steps, price, material } = growthLines.godBook;

/** Gods of the collection with name, picture and quality. Each has a bond with the one before it. */
const gods: readonly (readonly [name: string, icon: keyof typeof pictures, quality: number])[] = [
  ['花神', 'flowers', 3],
  ['山神', 'mountains', 3],
  ['河伯', 'rivers', 3],
  ['狐仙', 'fox', 3],
  ['竹熊', 'panda', 3],
  ['月狼', 'moonwolf', 3],
  ['霜狼', 'frostwolf', 3],
  ['沙君', 'sand', 3],
  ['雷公', 'thunder', 4],
  ['电母', 'lightninglady', 4],
  ['熔岩尊者', 'lava', 4],
  ['夜游神', 'night', 4],
  ['剑仙', 'sword', 4],
  ['太白星君', 'venus', 4],
  ['太阳星君', 'sun', 5],
  ['火德星君', 'fire', 5],
  ['玄武', 'blacktortoise', 5],
  ['白虎', 'whitetiger', 5],
  ['朱雀', 'vermilionbird', 6],
  ['青龙', 'azuredragon', 6],
];

/** Returns the item that unlocks a god. */
const tokenOf = (god: number): string => String(12100 + god);

const tokens = gods.map((_, index) => tokenOf(index + 1));
/**
 * Highest quality of gods that players can also draw as cards. Further cards of the same god give it two levels more
 * than the usual material.
 */
const RAREST_CARD = 5;
export const godCards = gods.flatMap(([, , rarity], index) =>
  rarity <= RAREST_CARD ? [{ id: tokenOf(index + 1), rarity }] : [],
);
const LEVELS_BY_CARD = 2;

/**
 * Items that unlock the gods from achievements. The other gods are rewards of the breakthroughs after the last stage.
 */
export const godsOfTiers = tokens.slice(0, -LATE_BREAKTHROUGHS);
export const godsOfBreakthroughs = tokens.slice(-LATE_BREAKTHROUGHS);

export function addGodBook(world: World): void {
  addMaterials(world);
  gods.forEach(([name, icon, quality], index) => {
    const id = index + 1;
    const partner = id === 1 ? 2 : id - 1;
    world.add('Godbook', { id, name, icon, quality, item: tokenOf(id) });
    const last = quality <= RAREST_CARD ? steps + LEVELS_BY_CARD : steps;
    for (let level = 1; level <= last; level++) {
      world.add('GodBookUpgrade', {
        id: 100 * id + level,
        GodBookID: id,
        level,
        expend: level === 1 || level > steps ? [tokenOf(id), 1] : [material, price(level)],
        ...gainsAt('godBook', id, level),
      });
    }
    world.add('GodBookFate', {
      id,
      supremeID: id,
      conditions: partner,
      describe: `拥有${gods[partner - 1]![0]}`,
      ...gainsAt('godFate', id, 1),
    });
  });
}

function addMaterials(world: World): void {
  const common = { type: UseKind.MATERIAL, level: 1, maxStack: 9999 };
  world.add('Item', {
    ...common,
    id: material,
    name: '封神令',
    describe: '提升仙神等级的令牌。',
    rareLevel: 4,
    url: 'godseal',
    getUrl: fromMonsters,
    dropUrl: 'godseal',
    useUrl: String(ScreenId.GOD_BOOK),
  });
  gods.forEach(([name, icon, quality], index) => {
    world.add('Item', {
      ...common,
      id: tokenOf(index + 1),
      name: `${name}神像`,
      describe: `可在天书中激活仙神「${name}」。`,
      rareLevel: quality,
      getUrl: [
        ...(quality <= RAREST_CARD ? [fromPavilion] : []),
        index < godsOfTiers.length ? fromAchievements : fromBreakthroughs,
      ].join('|'),
      url: icon,
      dropUrl: 'godstatue',
      useUrl: String(ScreenId.GOD_BOOK),
    });
  });
}
