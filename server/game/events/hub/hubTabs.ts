import { ScreenId } from '#framework/core/ScreenId';
import { bossKills } from '#server/rules/ActionCounter';
import { exchangeToken, openingWeek } from '#tables/balance/eventGifts';
import { levelOfDay } from '#tables/balance/levels';
import { dayPrice } from '#tables/balance/sales';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest, Gift } from '#tables/items/gifts';
import { DIAMONDS_PER_YUAN } from '#tables/shop/PayType';
import { type Run, runIndex } from '../calendar';
import { suppliesOf } from '../supplies';
import { type Measure, type Offer, type Plan, sumOf, type Target } from '../TimedEvent';

/** Ids of the tabs with the lucky wheel and with the exchange. All other tabs are lists of targets. */
export const WHEEL = '5';
export const EXCHANGE = '49';

interface GoalTab {
  /** Short name for the preview of the next run. Targets for top-ups are not part of it. */
  title?: string;
  /** Name of a target, with "{0}" in place of the number to reach. */
  name: string;
  rule: string;
  measure: Measure;
  goals: readonly number[];
  /** Screen on which players make progress. */
  openPanel?: string;
  /** Returns the value of a target's reward in 元宝. By default it is a small part of what the required play yields. */
  worth?(goal: number): number;
}

const byMail = '未领的会发至邮箱。';
const topUps: GoalTab = {
  name: '累计充值{0}元',
  rule: `累计充值，好礼相赠。${byMail}`,
  measure: sumOf('toppedUp'),
  goals: [6, 12, 24, 48],
  worth: (yuan) => (DIAMONDS_PER_YUAN * yuan) / 2,
};

const goalTabs: Readonly<Record<string, GoalTab>> = {
  1: topUps,
  2: topUps,
  3: {
    title: '斩妖',
    name: '击败{0}只怪物',
    rule: `斩妖除魔，论功行赏。${byMail}`,
    measure: sumOf('killed'),
    goals: [100, 500, 1500, 4000],
    openPanel: String(ScreenId.CUSTOMS),
  },
  4: {
    title: '首领',
    name: '击败首领{0}次',
    rule: `首领皆可，多打多得。${byMail}`,
    measure: sumOf(bossKills),
    goals: [2, 5, 10, 20],
    openPanel: String(ScreenId.BOSS),
  },
  46: {
    title: '副本',
    name: '通关副本{0}次',
    rule: `秘境与组队副本都算数。${byMail}`,
    measure: sumOf(['clearedMaterials', 'clearedTeamDungeon']),
    goals: [2, 6, 12, 24],
    openPanel: String(ScreenId.FUBEN_MATERIALS),
  },
  47: {
    title: '寻宝',
    name: '寻宝或抽签{0}次',
    rule: `寻宝与天机阁都算数。${byMail}`,
    measure: sumOf('drew'),
    goals: [5, 10, 20, 30],
    openPanel: String(ScreenId.TREASURE_HUNT),
  },
  48: {
    title: '消费',
    name: '累计消费{0}元宝',
    rule: `消费元宝，即有返利。${byMail}`,
    measure: sumOf('spent', Currency.DIAMOND),
    goals: [100, 300, 800, 2000],
    worth: (spent) => spent / 10,
  },
};

/** Chests for the targets of a tab, from the first to the last */
const chests: readonly ItemCount[] = [
  [Chest.BRONZE, 3],
  [Chest.SILVER, 1],
  [Chest.SILVER, 2],
  [Chest.GOLD, 2],
];

/** Diamonds for the targets of a tab, from the first to the last */
const diamonds = [10, 20, 40, 80];

/** Ids of the tabs, in a row for each run of the event. After the last row, the first one is used again. */
const rounds: readonly (readonly string[])[] = [
  ['3', '4', '1', WHEEL, EXCHANGE],
  ['46', '2', WHEEL, EXCHANGE],
  ['4', '47', '1', '48', EXCHANGE],
  ['3', '46', '2', WHEEL, EXCHANGE],
];

/**
 * Value of all rewards of a tab that requires no payments, as a share of what players earn by playing during the run.
 */
const PLAY_SHARE = 0.06;

export interface HubPlan extends Plan {
  tabs: readonly string[];
  /** Topics that are new in the next run, which this one announces */
  next: string;
  targets: readonly (Target & { tab: string })[];
  offers: readonly (Offer & { title: string })[];
}

export const tabOf = (key: string): GoalTab | undefined => goalTabs[key];

const titleOf = (tab: string): string | undefined =>
  tab === WHEEL ? '转盘' : goalTabs[tab]?.title;

/** Returns whether the targets of a tab require payments. */
export const asksForMoney = (key: string): boolean => goalTabs[key] === topUps;

export function hubPlan(run: Run): HubPlan {
  const round = runIndex(run);
  const level = levelOfDay(run.first);
  const days = run.last - run.first + 1;
  /** Returns material for a growth line. Neighbouring tabs give material for different lines. */
  const some = (place: number, share: number) =>
    suppliesOf(openingWeek[(run.first - 1 + place) % openingWeek.length]!, level, share);
  const tabs = rounds[round % rounds.length]!;

  return {
    name: '精彩活动',
    tabs,
    next: rounds[(round + 1) % rounds.length]!.filter((tab) => !tabs.includes(tab))
      .map(titleOf)
      .filter(Boolean)
      .join('、'),
    targets: tabs.flatMap((tab, place) => {
      const { goals = [], measure, worth } = goalTabs[tab] ?? {};
      const sum = goals.reduce((all, goal) => all + goal, 0);
      return goals.map((goal, index) => {
        const share = worth ? worth(goal) / dayPrice : (PLAY_SHARE * days * goal) / sum;
        const reward: ItemCount[] = [
          some(place, share),
          chests[index]!,
          [Currency.DIAMOND, diamonds[index]!],
        ];
        return { tab, measure: measure!, goal, reward };
      });
    }),
    offers: [
      { title: '白银宝箱', goods: [[Chest.SILVER, 1]], price: tokens(2), limit: 10 },
      { title: '悟道卷轴', goods: [[Gift.SCROLL, 1]], price: tokens(4), limit: 5 },
      { title: '修炼材料', goods: [some(tabs.length, 0.1)], price: tokens(6), limit: 3 },
      { title: '黄金宝箱', goods: [[Chest.GOLD, 2]], price: tokens(10), limit: 5 },
      { title: '寻宝罗盘', goods: [[Gift.COMPASS, 1]], price: tokens(8), limit: 5 },
    ],
  };
}

function tokens(count: number): ItemCount[] {
  return [[exchangeToken, count]];
}
