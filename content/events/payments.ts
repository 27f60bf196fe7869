import { redGearChest } from '#tables/balance/gear';
import { cardGain } from '#tables/balance/sales';
import type { ItemCount, Pair } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest, Gift } from '#tables/items/gifts';
import { DIAMONDS_PER_YUAN, PayType } from '#tables/shop/PayType';
import type { World } from '../World';

/** Prices in yuan of the usual amounts of diamonds. */
const topUps = [6, 30, 68, 98, 198, 328, 488, 648];
/**
 * Prices in yuan in the offer for the first top-up. Each of them leads to the next VIP level, and doubles the diamonds
 * once.
 */
const firstTopUps = [6, 30, 98, 198];

/**
 * Privilege cards. The columns are the diamonds at the purchase, the daily diamonds, the bonus on offline income, and
 * the factor for gifts of check-ins and time online.
 */
const cards = [
  { name: '青莲卡', rmb: 0, now: 0, daily: 50, more: 0, gifts: 1, box: Chest.BRONZE },
  { name: '皓月卡', rmb: 30, now: 300, daily: 100, more: 0.1, gifts: 1, box: redGearChest },
  { name: '金龙卡', rmb: 98, now: 980, daily: 200, more: 0.2, gifts: 2, box: redGearChest },
];

/** Id of the card that doubles the boxes of the daily goals. */
const DOUBLE_BOXES = 1;

/** Adds all goods for real money except those of events. */
export function addPayments(world: World): void {
  topUps.forEach((rmb, index) => {
    const yuanbao = DIAMONDS_PER_YUAN * rmb;
    world.add('Charge', { id: index + 1, rmb, yuanbao, yuanbao2: yuanbao });
    sell(world, PayType.TOP_UP, index + 1);
  });
  firstTopUps.forEach((_, index) => {
    sell(world, PayType.FIRST_TOP_UP, index + 1);
  });
  world.add('FirstCharge', {
    id: 10001,
    item: [
      [redGearChest, 3],
      [Chest.GOLD, 2],
      [Gift.SCROLL, 2],
      [Currency.COIN, 50000],
    ],
    rebate: firstTopUps.map((rmb) => [rmb, DIAMONDS_PER_YUAN * rmb, DIAMONDS_PER_YUAN * rmb]),
    type: 3,
    uri: 'pet_08',
    pos: [0, 10, 1.35],
    closeType: 2,
    closeValue: 4,
  });
  cards.forEach(addCard(world));
}

/** Gives goods their id at the payment operator. `key` is the id of the row, or the price of a pack. */
export function sell(world: World, type: number, key: number): void {
  world.add('PlatformIds', { id: 1000 * type + key, type, index: key });
}

const addCard =
  (world: World) =>
  ({ name, rmb, now, daily, more, gifts, box }: (typeof cards)[number], id: number): void => {
    const reward: ItemCount[] = [
      [Currency.DIAMOND, daily],
      [box, 1],
    ];
    const mail: Pair = [Number(Currency.DIAMOND), now];
    const lines = [`每日领${daily}元宝与${rmb > 0 ? '红装' : '宝箱'}`];
    if (now > 0) lines.unshift(`激活立得${now}元宝`);
    if (more > 0) lines.push(`基础属性+${100 * cardGain}%`, `离线收益+${100 * more}%`);
    if (id === DOUBLE_BOXES) lines.push('每日活跃宝箱奖励翻倍');
    if (gifts > 1) lines.push(`签到与在线奖励翻倍`);
    const explain = lines.join('\n');
    // Other features multiply their rewards by these values of the card.
    const shares = { line: more, dailyGoals: 1, signin: gifts, online: gifts };
    world.add('PrivilegeCard', { id, max: name, rmb, explain, reward, mail, ...shares });
    if (rmb > 0) sell(world, PayType.CARD, id);
  };
