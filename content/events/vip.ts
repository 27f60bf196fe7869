import { redGearChest } from '#tables/balance/gear';
import { growthLines, soulOf } from '#tables/balance/growth';
import { funds } from '#tables/balance/sales';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest } from '#tables/items/gifts';
import { weaponLooks } from '../growth/lookNames';
import { mounts, PIECES_OF_CALL } from '../growth/mountNames';
import type { NewRow } from '../Rows';
import type { World } from '../World';

/** Total payments in yuan for each VIP level. */
const prices = [0, 6, 30, 98, 198, 328, 648, 1000, 2000, 3000, 5000];
const LAST = prices.length - 1;
const FIRST_WITH_SWEEP = 1;
/** First VIP level whose equipment is smelted automatically when the bag is full. */
const FIRST_WITH_SMELTING = 3;
/** Number of frames for portraits in the chat. */
const FRAMES = 7;
const UNLIMITED = -1;
/** Returns the number of free chat lines a day in each channel. */
const linesAt = (level: number): number => (level === LAST ? UNLIMITED : 10 + 10 * level);

const SWORD_MAIDEN = '12018';
const KIRIN = mounts[5]!.item;
/** Special gifts for the VIP levels 0 to 4. Players reach these levels with the offer for the first top-up. */
const treats: Record<number, ItemCount[]> = {
  0: [[Chest.BRONZE, 2]],
  1: [[redGearChest, 2]],
  2: [[redGearChest, 3]],
  3: [[soulOf(1), growthLines.spiritKind.price(1)]],
  4: [
    [SWORD_MAIDEN, PIECES_OF_CALL],
    [KIRIN, PIECES_OF_CALL],
    [weaponLooks[7]!.item, 1],
  ],
};
const laterTreats = (level: number): ItemCount[] => [
  [Chest.GOLD, level],
  [growthLines.dragonSoul.material, level],
  [growthLines.phoenixSoul.material, level],
];

/** Additional diamonds that a hero may take from red envelopes a day, by the hero's level. */
const allowances = { 20: 5, 40: 10, 60: 15, 80: 20 };

export function addVip(world: World): void {
  Object.entries(allowances).forEach(([level, total], index) => {
    world.add('RedEnvelopeLimit', { id: index + 1, par: Number(level), total });
  });
  prices.forEach((rmb, id) => {
    const row = {
      id,
      rmb,
      vipitem: [[Currency.DIAMOND, 20 + 40 * id], ...(treats[id] ?? laterTreats(id))],
      offlineIncome: [Math.min(24, 8 + 2 * id)],
      materialsBuy: Math.min(5, id),
      materialssweep: true,
      sevenTreasuresTowerCount: Math.min(5, 1 + id),
      killFormationCount: Math.floor(id / 5),
      arenaMaxCount: 10 + id,
      arenBuyCount: 3 + id,
      energyBuy: 2 + id,
      channel1: linesAt(id),
      channel2: linesAt(id),
      channel3: linesAt(id),
      channelCost1: 5,
      channelCost2: 5,
      channelCost3: 5,
      fund: funds.slice(0, id).map(({ type }) => type),
      headFrame: String(1 + Math.floor((id * FRAMES) / prices.length)),
      isAutoRecover: id >= FIRST_WITH_SMELTING,
      redEnvelopeNum: 3 + Math.floor(id / 2),
      redEnvelopeMax: 40 + 10 * id,
      personalSweep: Number(id >= FIRST_WITH_SWEEP),
    } satisfies Partial<NewRow<'VIP'>>;
    world.add('VIP', { ...row, des: describe(row, world) });
  });
}

type Rights = Pick<
  NewRow<'VIP'>,
  | 'id'
  | 'offlineIncome'
  | 'materialsBuy'
  | 'sevenTreasuresTowerCount'
  | 'killFormationCount'
  | 'fund'
  | 'personalSweep'
  | 'isAutoRecover'
  | 'redEnvelopeMax'
>;

/** Returns the text about a level's benefits. It names only those that the level has. */
function describe(row: Rights, world: World): string {
  const { id, fund = [], killFormationCount: formation } = row;
  const bosses = world.of('VipBoss').filter(({ vipLevel }) => vipLevel <= id).length;
  const hasGemSlot = world.of('Gem').some(({ vip }) => vip <= id);
  const lines = [
    `离线前${row.offlineIncome![0]}小时可获全额收益`,
    row.materialsBuy && `秘境每日可多购买${row.materialsBuy}次`,
    `七宝塔每日可重置${row.sevenTreasuresTowerCount}次`,
    `每日最多可抢${row.redEnvelopeMax}元宝红包`,
    bosses && `可挑战${bosses}位VIP首领`,
    row.personalSweep && '个人首领可一键扫荡',
    hasGemSlot && '装备可镶嵌第四颗宝石',
    fund.length && `可购买${fund.length}种成长基金`,
    formation && `万杀阵每日可多挑战${formation}次`,
    row.isAutoRecover && '背包将满时自动熔炼装备',
  ];
  return lines.filter(Boolean).join('\n');
}
