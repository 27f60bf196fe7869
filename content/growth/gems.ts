import { ScreenId } from '#framework/core/ScreenId';
import { gainsAt } from '#tables/balance/gains';
import { GEM_SLOTS, gemId, MAX_GEM } from '#tables/balance/gems';
import type { ItemPicture } from '#tools/art/icons/items';
import { fromMonstersAndShop } from '../items';
import { linkTo } from '../linkTo';
import type { World } from '../World';

/** Gems, one kind for each equipment slot */
const kinds: readonly (readonly [name: string, stone: string, part: string])[] = [
  ['红玉', 'ruby', '武器'],
  ['琥珀', 'amber', '衣服'],
  ['翡翠', 'emerald', '护腕'],
  ['蓝晶', 'sapphire', '鞋子'],
  ['紫晶', 'amethyst', '头盔'],
  ['绿松石', 'turquoise', '项链'],
  ['粉晶', 'rosequartz', '戒指'],
  ['墨玉', 'onyx', '腰带'],
];
const numbers = '一二三四五六七八';

/** Conditions of the last two gem slots: a breakthrough for the third, a VIP level for the fourth */
const [REBIRTH, VIP] = [1, 1];

export function addGems(world: World): void {
  kinds.forEach(([name, stone, slot], index) => {
    const equipPart = index + 1;
    for (let level = 1; level <= MAX_GEM; level++) {
      world.add('Gem', {
        id: gemId(equipPart, level),
        name: `${numbers[level - 1]}级${name}`,
        describe: `镶嵌在${slot}上。三颗同级宝石可合成一颗高一级的宝石。`,
        url: `${stone}${level}` as ItemPicture,
        useUrl: linkTo({ screen: ScreenId.EQUIP, tab: 1 }),
        getUrl: fromMonstersAndShop,
        equipPart,
        level,
        rareLevel: Math.min(7, level + 1),
        maxStack: 999,
        ...gainsAt('gem', GEM_SLOTS * equipPart, level),
        transmigration: REBIRTH,
        vip: VIP,
      });
    }
  });
}
