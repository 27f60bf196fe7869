import { ScreenId } from '#framework/core/ScreenId';
import type { Game } from '#server/Game';
import { redGearChest } from '#tables/balance/gear';
import type { GrowthName } from '#tables/balance/growth';
import { levelOfDay } from '#tables/balance/levels';
import { packPrices } from '#tables/balance/sales';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { DIAMONDS_PER_YUAN, PayType } from '#tables/shop/PayType';
import { suppliesOf } from '../supplies';
import { type EventFeature, TimedEvent } from '../TimedEvent';
import { describePacks, type PackEvent, packSeller, paidOnly } from './packs';

interface Contents {
  name: string;
  supplies: Partial<Record<GrowthName, number>>;
  /** Returns the most attractive item of the pack, which changes with each run of the event. */
  treat?(run: number): ItemCount;
}

/** Items of which ten summon a companion. Players who don't pay find one a day in party dungeons. */
const companions = ['12014', '12015', '12016', '12017'] as const;

/** Contents of the packs. The materials are worth twice the price, in addition to the 元宝 for the payment. */
const contents: readonly Contents[] = [
  { name: '锻造礼包', supplies: { strengthen: 0.2, gem: 0.15 }, treat: () => [redGearChest, 1] },
  {
    name: '伙伴礼包',
    supplies: { pet: 0.6, petLook: 0.6, mount: 0.6 },
    treat: (run) => [companions[run % companions.length]!, 10],
  },
  { name: '修行礼包', supplies: { star: 2, gem: 2, mount: 2 } },
];
const DAYS = contents.length;

/** Three packs, of which one ends each night. */
export const valuePacks = (game: Game): EventFeature => {
  const event: PackEvent = new TimedEvent(game, ScreenId.CHAOZHI_GIFT, ({ first }) => ({
    name: '超值礼包',
    offers: packPrices.map((rmb, index) => {
      const { name, supplies, treat } = contents[index]!;
      const treats = treat ? [treat(Math.floor((first - 1) / DAYS))] : [];
      const goods = Object.entries(supplies).map(([line, days]) =>
        suppliesOf(line as GrowthName, levelOfDay(first), days),
      );
      return {
        ...paidOnly,
        name,
        explain: `${name}，限购一次`,
        rmb,
        days: index + 1,
        goods: [[Currency.DIAMOND, DIAMONDS_PER_YUAN * rmb], ...treats, ...goods],
      };
    }),
  }));
  return {
    event,
    info: 2761,
    sells: {
      [PayType.VALUE_PACK]: packSeller(game, event, (player, id) => player.push(2762, { id })),
    },
    answers: { 2761: (player) => ({ list: describePacks(game, event, player) }) },
  };
};
