/*
 * Runs a contest for points whose subject depends on the day, and answers the client's requests
 * for its state and for rewards. A day selects a kind, from which the plan for the event takes its
 * targets and its race; the timed event then keeps scores, places and claims. Deeds reach the
 * client by a second path: any counted deed starts a short timer, and when that ends, the score is
 * sent if it has changed. Both paths share the score last told to each player, so an answer also
 * prevents a needless update.
 */
import { roundOff } from '#content/roundOff';
import { ScreenId } from '#framework/core/ScreenId';
import type { DailyTargetDTO } from '#framework/net/messages.generated';
import type { Game } from '#server/Game';
import { bossKills } from '#server/rules/ActionCounter';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { KILLS_PER_MINUTE } from '#tables/balance/levels';
import { RewardState } from '#tables/event/RewardState';
import { Currency } from '#tables/items/Currency';
import { Chest } from '#tables/items/gifts';
import type { Run } from '../calendar';
import { HOURS } from '../growthRace';
import { describeGoods, type EventFeature, type Measure, sumOf, TimedEvent } from '../TimedEvent';

interface Kind {
  label: string;
  /** Text that says how points are earned. */
  rule: string;
  /** Name of the race's picture. */
  picture: string;
  measure: Measure;
  /** Points that an hour of play yields. */
  anHour: number;
}

/** Kinds of races, each for one day. */
const kinds: readonly Kind[] = [
  {
    label: '猎妖大赛',
    rule: '每击败一只怪物，获得1积分。',
    picture: 'hunt',
    measure: sumOf('killed'),
    anHour: 60 * KILLS_PER_MINUTE,
  },
  {
    label: '伏魔大赛',
    rule: '每击败一次首领，获得1积分。',
    picture: 'bosses',
    measure: sumOf(bossKills),
    anHour: 5,
  },
  {
    label: '熔炼大赛',
    rule: '每熔炼一件装备，获得1积分。',
    picture: 'smelting',
    measure: sumOf('smelted'),
    anHour: 80,
  },
  {
    label: '探秘大赛',
    rule: '每通关一次副本，获得1积分。',
    picture: 'dungeons',
    measure: sumOf(['clearedMaterials', 'clearedTeamDungeon', 'clearedCoupleDungeon']),
    anHour: 3,
  },
  {
    label: '论剑大赛',
    rule: '竞技场每获胜一次，获得1积分。',
    picture: 'duels',
    measure: sumOf('beatRival'),
    anHour: 2,
  },
  {
    label: '驭灵大赛',
    rule: '每喂养一次红颜、坐骑或灵宠，获得1积分。',
    picture: 'feeding',
    measure: sumOf(['fedPet', 'fedMount', 'fedSpirit']),
    anHour: 2,
  },
  {
    label: '豪掷大赛',
    rule: '每消费1元宝，获得1积分。',
    picture: 'spending',
    measure: sumOf('spent', Currency.DIAMOND),
    anHour: 50,
  },
];
/**
 * Shifts the list by three places per full week. Day 28 gives (27 + 9) % 7 = 1, and day 33, the
 * next race day, gives (32 + 12) % 7 = 2. This only works while the races fall on the same
 * consecutive days of each week.
 */
const RACES_A_WEEK = 3;
/**
 * Returns the kind of race on a day. Each week continues the list where the last week ended, because there are more
 * kinds than races in a week.
 */
const kindOf = (day: number): Kind =>
  kinds[(day - 1 + RACES_A_WEEK * Math.floor((day - 1) / 7)) % kinds.length]!;

/**
 * Refuses a claim both when no race is running and when the current target isn't ready.
 */
const TOO_FEW = 6301;
/**
 * Length of the list that clients get. The last reward must reach this place, because
 * describePlaces expects to find one for every row.
 */
const PLACES = 20;
/** Minimum interval between two updates for a client, because fighting yields points all the time. */
const TELL_MS = 2000;

/** A different race each day of the event, with targets that are unlocked one after the other. */
export const scoreRace = (game: Game): EventFeature => {
  const event = new TimedEvent(game, ScreenId.LUN_XUN, ({ first }) => {
    const { label, measure, anHour } = kindOf(first);
    // Kinds with few points an hour can round several goals to the same number. The set drops such
    // duplicates, and no goal is below 1, which would be reached without playing.
    const goals = new Set(HOURS.map((hours) => Math.max(1, roundOff(hours * anHour))));
    return {
      name: label,
      targets: [...goals].map((goal, index) => ({
        // Targets count the race's own points, so one score decides both targets and places.
        // `event` is read only when this is called, since it isn't assigned until the constructor
        // has returned.
        measure: (_, player, run) => event.score(player, run),
        goal,
        reward: [
          [Chest.BRONZE, 2 + index],
          [Currency.COIN, 5000 * (index + 1)],
        ],
      })),
      race: {
        measure,
        anHour,
        places: [
          { to: 1, reward: [[Chest.GOLD, 5]] },
          { to: 2, reward: [[Chest.GOLD, 4]] },
          { to: 3, reward: [[Chest.GOLD, 3]] },
          { to: 10, reward: [[Chest.GOLD, 2]] },
          { to: PLACES, reward: [[Chest.SILVER, 3]] },
        ],
      },
    };
  });

  /** Returns the next target to claim, or the last one if all have been claimed. */
  const currentTarget = (player: Player) => {
    const targets = event.targets(player);
    // Relies on the order of the plan, and on there being at least one target.
    return targets.find(({ state }) => state !== RewardState.CLAIMED) ?? targets.at(-1)!;
  };
  const describeTarget = (player: Player): DailyTargetDTO => {
    const { goal, reward, state } = currentTarget(player);
    // A target that is ready but unclaimed also has 0. Since claimed targets are skipped, 1 means
    // that all of them are claimed.
    const isDone = Number(state === RewardState.CLAIMED);
    return { rule: '积分达到{0}', score: goal, reward: describeGoods(reward), state: isDone };
  };

  const describePlaces = (run: Run) => {
    const standings = event.standings(run);
    const { places } = event.plan(run).race!;
    // Always makes 20 rows. Places that nobody holds yet have no name or score, but still show
    // their reward.
    return Array.from({ length: PLACES }, (_, index) => {
      const { player, value } = standings[index] ?? {};
      // The index is one less than the place, so `index < to` means the same as place <= to: index
      // 3 is place 4 and gets the reward up to place 10.
      const { reward } = places.find(({ to }) => index < to)!;
      return {
        rank: index + 1,
        roleName: player?.role.name,
        score: value,
        reward: describeGoods(reward),
      };
    });
  };

  // Score that each client last got, by an answer or an update. Weak keys let players be released
  // from memory.
  const told = new WeakMap<Player, number>();
  // Players whose timer is running.
  const waiting = new WeakSet<Player>();
  const tellScore = (player: Player) => {
    // Comes before the early returns, or a player without news would never get another timer.
    waiting.delete(player);
    const run = event.findRun(player);
    if (!run) return;
    const score = event.score(player, run);
    // Deeds that don't count for today's race start the timer too, but leave the score as it was.
    if (told.get(player) === score) return;
    told.set(player, score);
    player.push(2662, { score });
  };
  game.actionCounter.listenToAll((player) => {
    // Further deeds need no timer of their own, because the running one reads the score only when
    // it ends.
    if (!player.session || waiting.has(player)) return;
    waiting.add(player);
    game.clock.after(TELL_MS, () => tellScore(player));
  });

  return {
    event,
    info: 2661,
    answers: {
      2661: (player) => {
        // No answer at all differs from the empty one below, which says that no race is running.
        if (!event.shouldAnswer(player)) return undefined;
        const run = event.findRun(player);
        if (!run) return {};
        const { label, rule, picture, anHour } = kindOf(run.first);
        const sorce = event.score(player, run);
        // This answer contains the score, so a timer that is still running won't send it again.
        told.set(player, sorce);
        // `nextlabel` names a race only if a run covers the day after this one.
        return {
          endTime: event.endTime(player),
          bg: picture,
          advance: describePlaces(run),
          targets: describeTarget(player),
          myRank: event.placeOf(player, run),
          limitmsg: `${anHour}积分`,
          sorce,
          rule,
          label,
          nextlabel: event.findRun(player, run.last + 1) && kindOf(run.last + 1).label,
        };
      },

      2663: (player) => {
        // Checked before currentTarget, which needs a target to exist.
        if (!event.findRun(player)) refuse(TOO_FEW);
        const { id, state } = currentTarget(player);
        if (state !== RewardState.READY) refuse(TOO_FEW);
        event.claim(player, id);
        // Described after the claim, so the client gets the target that follows, or the last one
        // again with state 1.
        return { ...ok, target: describeTarget(player) };
      },
    },
  };
};
