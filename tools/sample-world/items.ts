import type { ItemPicture } from '#tools/art/icons/items';
import type { NewRow } from './Rows';
import type { World } from './World';

const Use = { PREMIUM: 1, COIN: 2, EXPERIENCE: 3, POINTS: 4, MATERIAL: 11, BOX: 21 };
/** More than anybody ever holds of a currency. */
const CURRENCY_STACK = 9999999;

type Item = Omit<NewRow<'Item'>, 'url' | 'dropUrl'> & { picture: ItemPicture };

const currencies: Item[] = [
  {
    id: '10101',
    name: '元宝',
    describe: '可购买珍稀物品。',
    type: Use.PREMIUM,
    rareLevel: 5,
    picture: 'ingot',
  },
  {
    id: '10201',
    name: '金币',
    describe: '修炼技能与强化装备所需。',
    type: Use.COIN,
    rareLevel: 2,
    picture: 'coin',
  },
  {
    id: '10301',
    name: '经验',
    describe: '积满即可提升等级。',
    type: Use.EXPERIENCE,
    rareLevel: 3,
    picture: 'experience',
  },
  {
    id: '10401',
    name: '宗门贡献',
    describe: '可在宗门商店兑换物品。',
    type: Use.POINTS,
    rareLevel: 4,
    picture: 'contribution',
  },
  {
    id: '10601',
    name: '活跃度',
    describe: '完成每日目标获得，可领取活跃奖励。',
    type: Use.POINTS,
    rareLevel: 3,
    picture: 'vitality',
  },
  {
    id: '10701',
    name: '竞技积分',
    describe: '可在竞技商店兑换物品。',
    type: Use.POINTS,
    rareLevel: 4,
    picture: 'honour',
  },
];

const things: Item[] = [
  {
    id: '11401',
    name: '刷新令',
    describe: '免费刷新一次神秘商店。',
    rareLevel: 4,
    picture: 'ticket',
  },
  {
    id: '10002',
    name: '精铁',
    describe: '强化装备的材料。',
    type: Use.MATERIAL,
    rareLevel: 2,
    picture: 'ore',
  },
  {
    id: '10003',
    name: '青铜宝箱',
    describe: '打开后可获得金币与精铁。',
    type: Use.BOX,
    rareLevel: 3,
    picture: 'chest3',
    useDrop: [
      ['10201', 1000],
      ['10002', 5],
    ],
    useBatch: true,
  },
  {
    id: '10004',
    name: '灵狐之羽',
    describe: '集齐后可唤来九尾灵狐。',
    type: Use.MATERIAL,
    rareLevel: 4,
    picture: 'feather',
  },
  {
    id: '10005',
    name: '同心戒',
    describe: '向心上人求亲的信物。',
    rareLevel: 5,
    picture: 'weddingring',
  },
  {
    id: '10006',
    name: '喜糕',
    describe: '可增进夫妻情谊。',
    rareLevel: 3,
    picture: 'mooncake',
  },
  {
    id: '10007',
    name: '寻宝罗盘',
    describe: '寻宝一次所需。',
    rareLevel: 4,
    picture: 'compass',
  },
];

export function addItems(world: World): void {
  for (const { picture, ...item } of currencies) {
    world.add('Item', { maxStack: CURRENCY_STACK, url: picture, dropUrl: picture, ...item });
  }
  for (const { picture, ...item } of things) {
    world.add('Item', { maxStack: 9999, url: picture, dropUrl: picture, ...item });
  }
}
