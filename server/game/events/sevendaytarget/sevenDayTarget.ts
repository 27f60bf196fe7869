import { ScreenId } from '#framework/core/ScreenId';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { gearId } from '#tables/balance/gear';
import { levelOfDay } from '#tables/balance/levels';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { goalKinds } from '#tools/sample-world/growth/goalKinds';
import { linkTo } from '#tools/sample-world/linkTo';
import type { Run } from '../calendar';
import {
  claimRefusals,
  type EventFeature,
  entriesOf,
  type Measure,
  type Plan,
  State,
  type Target,
  TimedEvent,
} from '../TimedEvent';
import { sevenDayGoals } from './sevenDayGoals';

interface SevenDays extends Plan {
  targets: readonly (Target & { day: number; name: string; linkPanel: string })[];
}

const { OVER, OPEN, CLAIMED } = claimRefusals.brief;
const POINTS = 10;
const DAYS = sevenDayGoals.length;
const ALL_POINTS = POINTS * sevenDayGoals.flat().length;
const SILVER_BOX = '10008';
const GOLDEN_BOX = '10009';
const SCROLL = '10013';

/** The last one holds the best sword that a hero of the first week can wear. */
const prizes: readonly (readonly [share: number, ...goods: ItemCount[]])[] = [
  [0.2, [SILVER_BOX, 3]],
  [0.45, [GOLDEN_BOX, 2]],
  [0.7, [GOLDEN_BOX, 3], [SCROLL, 5]],
  [0.95, [GOLDEN_BOX, 5], [gearId(1, levelOfDay(DAYS - 1), 6), 1]],
];
const boxes = prizes.map(([share, ...item], index) => {
  return { id: index + 1, score: Math.round(share * ALL_POINTS), item };
});

const opened = roleRecord('sevenDayBoxes', () => ({ ids: [] as number[] }));

const rewardOf = (day: number, goal: number): ItemCount =>
  goal % 2 ? ['10003', 1 + day] : [Currency.COIN, 2000 * day * (goal + 2)];

/** Goals for each of a hero's first seven days, and boxes for the points that they bring. */
export const sevenDayTarget = (game: Game): EventFeature => {
  const makePlan = ({ first }: Run): SevenDays => ({
    name: '七日目标',
    targets: sevenDayGoals.flatMap((goals, waits) =>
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
    ),
  });
  const event = new TimedEvent(game, ScreenId.SEVEN_DAY_TARGET, makePlan, {
    reached: (player, id) => tellOf(player, id, State.READY),
    leftOver: (player, run) => closedBoxes(player, run).flatMap(({ item }) => item),
  });

  const pointsOf = (player: Player, run?: Run): number =>
    POINTS * event.targets(player, run).filter(({ state }) => state === State.CLAIMED).length;
  const tellOf = (player: Player, id: number, state: number) =>
    player.push(2903, { id, state, score: pointsOf(player) });
  /** Those that the player has the points for. */
  const closedBoxes = (player: Player, run?: Run) => {
    const points = pointsOf(player, run);
    return boxes.filter(({ id, score }) => score <= points && !opened(player).ids.includes(id));
  };

  return {
    event,
    info: 2901,
    answers: {
      2901: (player) => {
        if (!event.run(player)) return {};
        return {
          targets: event.targets(player).map(({ id, name, day, linkPanel, reward, state }) => {
            return { id, name, day, linkPanel, score: POINTS, item: entriesOf(reward), state };
          }),
          box: boxes.map(({ id, score, item }) => {
            const state = opened(player).ids.includes(id) ? State.CLAIMED : State.OPEN;
            return { id, score, item: entriesOf(item), state };
          }),
          score: pointsOf(player),
          day: DAYS,
          allscore: ALL_POINTS,
        };
      },

      2902: (player, { id }) => {
        if (!event.run(player)) refuse(OVER);
        if (opened(player).ids.includes(id)) refuse(CLAIMED);
        const box = closedBoxes(player).find((each) => each.id === id) ?? refuse(OPEN);
        opened(player).ids.push(id);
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
