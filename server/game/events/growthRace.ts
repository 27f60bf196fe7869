import { roundOff } from '#content/roundOff';
import type {
  GiftDTO,
  JinjieDetailInfoDTO,
  MubiaoDetailInfoDTO,
} from '#framework/net/messages.generated';
import type { Game } from '#server/Game';
import type { GrowthLine } from '#tables/balance/GrowthLine';
import { type GrowthName, growthLines } from '#tables/balance/growth';
import { levelOfDay, MINUTES_A_DAY } from '#tables/balance/levels';
import { pieceOf } from '#tables/balance/materials';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest, Gift } from '#tables/items/gifts';
import type { Run } from './calendar';
import { reducedPrice, suppliesOf } from './supplies';
import { describeGoods, type Offer, type Plan, sumOf, type TimedEvent } from './TimedEvent';

/** A race in one line of the hero's growth, such as gems, with targets and a sale of the material for it. */
export interface GrowthRace extends Plan {
  offers: readonly (Offer & { title: string; price: readonly [ItemCount]; tenths: number })[];
  race: NonNullable<Plan['race']>;
  /** Growth line that the race is about, such as gems. Its pictures have the same name. */
  line: GrowthName;
  /** Text for a player's score, with "{0}" in place of the number. */
  script: string;
  /** Text for each target, with "{0}" in place of the number. */
  instructions: string;
}

/** Hours of play after which a hero reaches each target. */
export const HOURS = [1 / 6, 1 / 3, 0.5, 0.75, 1, 1.5, 2, 2.5, 3, 4] as const;
const HOURS_A_DAY = MINUTES_A_DAY / 60;

/**
 * Rewards as shares of the material that a day of play yields: for all targets together, and for each place in the
 * race. Other events give the same material, too.
 */
const TARGETS_SHARE = 0.2;
const places = [
  { to: 1, share: 0.6 },
  { to: 2, share: 0.45 },
  { to: 3, share: 0.35 },
  { to: 10, share: 0.2 },
  { to: 20, share: 0.1 },
];
/** Offers of the material that the race is about. Smaller amounts have larger discounts. */
const sale = [
  { title: '每日特惠', share: 0.1, tenths: 3, limit: 1 },
  { title: '超值礼包', share: 0.25, tenths: 5, limit: 2 },
  { title: '精品礼包', share: 0.5, tenths: 6, limit: 3 },
  { title: '豪华礼包', share: 1, tenths: 7, limit: 5 },
];

/**
 * Number of gems that a player sets per hour of play. The race counts gems and not their value, because their levels
 * differ too much.
 */
const GEMS_PER_HOUR = 4;

export function growthRace(game: Game, name: GrowthName, { first, last }: Run): GrowthRace {
  const line: GrowthLine = growthLines[name];
  const level = levelOfDay(first);
  const days = last - first + 1;
  const isGem = name === 'gem';
  const supply = line.supply(level);
  const anHour = isGem ? GEMS_PER_HOUR : Math.max(1, roundOff(supply / HOURS_A_DAY));
  const some = (share: number, luck?: number) => suppliesOf(name, level, share * days, luck);
  const material = pieceOf(line, level, 0);
  const what = isGem ? '镶嵌宝石' : `消耗${game.goods.getRow(material)!.name}`;
  const measure = isGem ? sumOf('setGem') : sumOf('spent', material);

  let goal = 0;
  const targets = HOURS.map((hours, index) => {
    goal = Math.max(goal + 1, roundOff(hours * days * anHour));
    const share = (TARGETS_SHARE * hours) / HOURS.reduce((sum, each) => sum + each);
    const reward: ItemCount[] = [some(share, index / HOURS.length), [Chest.BRONZE, 1 + index]];
    return { measure, goal, reward };
  });
  return {
    name: `${what}排行`,
    line: name,
    script: `${what}{0}`,
    instructions: `${what}{0}${isGem ? '颗' : '个'}`,
    targets,
    offers: sale.map(({ share, tenths, ...offer }, index) => ({
      ...offer,
      tenths,
      goods: [some(share / days, index / sale.length)],
      price: [[Currency.DIAMOND, reducedPrice(share, tenths)]],
    })),
    race: {
      measure,
      anHour,
      places: places.map(({ to, share }, index) => ({
        to,
        reward: [some(share), [Chest.BRONZE, 10 - 2 * index], [Gift.SCROLL, 5 - index]],
      })),
    },
  };
}

// ---- descriptions of the race for clients

type Races = TimedEvent<GrowthRace>;

/**
 * Describes the given places of a race, or ranges of places, for clients. A range shows the score of its last player.
 */
export function describePlaces(
  event: Races,
  run: Run,
  ranges: readonly (readonly number[])[],
): JinjieDetailInfoDTO[] {
  const standings = event.standings(run);
  const { places } = event.plan(run).race;
  return ranges.map((rank) => {
    const last = rank.at(-1)!;
    const { player, value = 0 } = standings[last - 1] ?? {};
    return {
      rank: [...rank],
      roleName: player?.role.name,
      viplevel: player?.role.vipLevel,
      val: value,
      reward: describeGoods(places.find(({ to }) => last <= to)?.reward ?? []),
    };
  });
}

export const describeTargets = (targets: ReturnType<Races['targets']>): MubiaoDetailInfoDTO[] =>
  targets.map(({ id, goal, state, reward }) => ({
    id,
    conditions: goal,
    state,
    reward: describeGoods(reward),
  }));

export const describeOffers = (offers: ReturnType<Races['offers']>, bg: string): GiftDTO[] =>
  offers.map(({ id, title, goods, price: [[, price]], tenths, bought, limit }) => ({
    id,
    bg,
    bg2: title,
    gift: goods[0]!.join(':'),
    discount: price,
    def: tenths,
    curCount: bought,
    maxCount: limit,
  }));
