import { goalKinds } from '#content/growth/goalKinds';
import { linkTo } from '#content/linkTo';
import { ScreenId } from '#framework/core/ScreenId';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { gearId, redGearChest } from '#tables/balance/gear';
import { levelOfDay } from '#tables/balance/levels';
import type { ItemCount } from '#tables/columns';
import { RewardState } from '#tables/event/RewardState';
import { Currency } from '#tables/items/Currency';
import { Chest, Gift } from '#tables/items/gifts';
import { PetDB } from '#tables/pet/PetDB';
import type { Run } from '../calendar';
import {
  claimRefusals,
  describeGoods,
  type EventFeature,
  type Measure,
  type Plan,
  type Target,
  TimedEvent,
} from '../TimedEvent';
import { type Goal, goalsOfWeek, sevenDayGoals } from './sevenDayGoals';

interface Box {
  id: number;
  score: number;
  /** Contents of the box. The first item is shown above the bar of points. */
  item: readonly ItemCount[];
}

interface SevenDays extends Plan {
  targets: readonly (Target & { day: number; name: string; linkPanel: string })[];
  boxes: readonly Box[];
}

const { OVER, OPEN, CLAIMED } = claimRefusals.brief;
const POINTS = 10;
/** Index of the daily goal that gives 元宝. */
const DIAMOND_GOAL = 3;
const DAYS = sevenDayGoals.length;
const ALL_POINTS = POINTS * sevenDayGoals.flat().length;

type Prize = readonly [share: number, ...goods: ItemCount[]];

/** Boxes of the first week. The last one contains the best sword for the hero's level. */
const firstPrizes: readonly Prize[] = [
  [0.2, [Chest.SILVER, 3]],
  [0.45, [Chest.GOLD, 2]],
  [0.6, [Gift.SCROLL, 5], [Chest.GOLD, 3]],
  [0.75, [gearId(1, levelOfDay(DAYS - 1), 6), 1], [Chest.GOLD, 5]],
];

/** Items that summon the companions of the later weeks. */
const calls = ['12014', '12016', '12015', '12017', '12013', '12018'] as const;

/**
 * Returns the boxes of a later week. The first three contain the ten items that summon a companion. A quarter of the
 * week's goals opens them, which takes twenty minutes a day.
 */
const laterPrizes = (call: string): readonly Prize[] => [
  [0.05, [call, 2], [Chest.SILVER, 3]],
  [0.12, [call, 3], [Chest.GOLD, 2]],
  [0.25, [call, 5], [Gift.SCROLL, 3]],
  [0.6, [redGearChest, 2], [Chest.GOLD, 5]],
];

const boxesOf = (prizes: readonly Prize[]): readonly Box[] =>
  prizes.map(([share, ...item], index) => {
    return { id: index + 1, score: Math.round(share * ALL_POINTS), item };
  });

/** Returns goals and boxes of a run. Only a hero's first run has an extra day for claims. */
function contentsOf(game: Game, { first, last }: Run) {
  const isFirst = last - first >= DAYS;
  if (isFirst) return { name: '七日目标', goals: sevenDayGoals, boxes: boxesOf(firstPrizes) };
  const week = Math.floor(first / DAYS);
  const call = calls[(week - 1) % calls.length]!;
  const companion = game.index(PetDB).pets.find(({ activation }) => activation[0] === call)!;
  return {
    name: `七日目标·${companion.name}`,
    goals: goalsOfWeek(week),
    boxes: boxesOf(laterPrizes(call)),
  };
}

const opened = roleRecord('sevenDayBoxes', () => ({
  /** First day of the run in which the player opened the boxes. */
  run: 0,
  ids: [] as number[],
}));

function rewardOf(day: number, goal: number): ItemCount {
  if (goal === DIAMOND_GOAL) return [Currency.DIAMOND, 20];
  return goal % 2 ? [Chest.BRONZE, 1 + day] : [Currency.COIN, 2000 * day * (goal + 2)];
}

/** Goals for each day of a hero's first week and of all later ones, and boxes for the points that they give. */
export const sevenDayTarget = (game: Game): EventFeature => {
  const makePlan = (run: Run): SevenDays => {
    const { goals, ...contents } = contentsOf(game, run);
    return { ...contents, targets: targetsOf(goals, run) };
  };
  const targetsOf = (days: readonly (readonly Goal[])[], { first }: Run): SevenDays['targets'] =>
    days.flatMap((goals, waits) =>
      goals.map(([kind, count], index) => {
        const { name, event, ...place } = goalKinds[kind];
        const asked = { completeEventId: event, completeEventConfig: [count] };
        const measure: Measure = (_, player) => game.goals.count(player, asked, first);
        const deed = game.goals.deedOf(event);
        if (deed) measure.deeds = [deed];
        return {
          waits,
          day: waits + 1,
          name: name.replace('#', String(count)),
          linkPanel: linkTo(place),
          measure,
          goal: count,
          reward: [rewardOf(waits + 1, index)],
        };
      }),
    );
  const event: TimedEvent<SevenDays> = new TimedEvent(game, ScreenId.SEVEN_DAY_TARGET, makePlan, {
    reached: (player, id) => tellOf(player, id, RewardState.READY),
    leftOver: (player, run) => closedBoxes(player, run).flatMap(({ item }) => item),
  });

  const pointsOf = (player: Player, run?: Run): number =>
    POINTS * event.targets(player, run).filter(({ state }) => state === RewardState.CLAIMED).length;
  const tellOf = (player: Player, id: number, state: number) =>
    player.push(2903, { id, state, score: pointsOf(player) });
  /** Returns the boxes that the player has opened in a run. */
  const openedIn = (player: Player, { first }: Run): number[] => {
    const record = opened(player);
    if (record.run !== first) Object.assign(record, { run: first, ids: [] });
    return record.ids;
  };
  /** Returns the boxes that the player could open, but has not. */
  const closedBoxes = (player: Player, run: Run) => {
    const points = pointsOf(player, run);
    const ids = openedIn(player, run);
    return event.plan(run).boxes.filter(({ id, score }) => score <= points && !ids.includes(id));
  };

  return {
    event,
    info: 2901,
    answers: {
      2901: (player) => {
        const run = event.findRun(player);
        if (!run) return {};
        return {
          targets: event.targets(player).map(({ id, name, day, linkPanel, reward, state }) => {
            return { id, name, day, linkPanel, score: POINTS, item: describeGoods(reward), state };
          }),
          box: event.plan(run).boxes.map(({ id, score, item }) => {
            const state = openedIn(player, run).includes(id)
              ? RewardState.CLAIMED
              : RewardState.OPEN;
            return { id, score, item: describeGoods(item), state };
          }),
          score: pointsOf(player),
          day: DAYS,
          allscore: ALL_POINTS,
        };
      },

      2902: (player, { id }) => {
        const run = event.findRun(player) ?? refuse(OVER);
        if (openedIn(player, run).includes(id)) refuse(CLAIMED);
        const box = closedBoxes(player, run).find((each) => each.id === id) ?? refuse(OPEN);
        openedIn(player, run).push(id);
        game.goods.give(player, box.item);
        return { ...ok, id };
      },

      2904: (player, { id }) => {
        const state = event.claim(player, id);
        player.after(() => tellOf(player, id, state));
        return { ...ok, id };
      },
    },
  };
};
