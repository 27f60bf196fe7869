/*
 * Runs duels from entry to reward. `DuelMatching` pairs the players and asks `requireEntry` who
 * may search; the first player's 2203 then takes the pair and starts a `PlayerFight`, whose
 * `finish` callback books the points through `score`. Points count in three places: the lasting
 * total gives the tier, the day's score in `tries` opens chests, and the currency can be spent.
 * `fights` and `won` keep a player's last duel between requests, until `forget` clears them.
 */
import { isWithin } from '#framework/time/isWithin';
import type { Game, ServerFeature } from '#server/Game';
import { weekOf } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { KuafuPkDB } from '#tables/arena/KuafuPkDB';
import { RankList } from '#tables/arena/RankList';
import { Currency } from '#tables/items/Currency';
import { MapType } from '#tables/map/MapType';
import { sendMail } from '../mail/mail';
import { PlayerFight } from '../PlayerFight';
import { placeIn } from '../ranks/ranks';
import { DuelMatching } from './DuelMatching';
import { duelScore } from './duelScore';

const Refusal = {
  NO_TRIES: 2611,
  TOO_LITTLE: 3701,
  CLAIMED: 3702,
  NO_RESULT: 3703,
  CLOSED: 5001,
} as const;

/** Keys under which `tries` counts a player's duels, score and opened chests of the day. */
const Today = { DUELS: 'duels', SCORE: 'duelScore', chest: (id: number) => `duelChest:${id}` };

/** Duels between players of several servers at certain hours. Their score opens daily chests and determines a tier. */
export const duels = (game: Game): ServerFeature => {
  const { clock, goods, tries } = game;
  const { integralList, paragraphList, rankingList, sanqianCfg } = game.index(KuafuPkDB);
  const rules = sanqianCfg!;
  const fights = new Map<Player, PlayerFight>();
  /**
   * Points that each player has won in the last duel. The player can double them for a price before returning to a
   * field.
   */
  const won = new Map<Player, number>();

  // Compares minutes since local midnight with the opening windows: 12:30 becomes 60 * 12 + 30 =
  // 750.
  const isOpen = (): boolean => {
    const now = new Date(clock.now);
    return isWithin(rules.time, 60 * now.getHours() + now.getMinutes());
  };
  const matching = new DuelMatching(game, {
    dungeon: { mapType: MapType.DUEL, fubenId: rules.id },
    requireEntry(player) {
      if (!isOpen()) refuse(Refusal.CLOSED);
      // Compares with duels already started, since 2203 does the counting. A search or a match
      // that comes to nothing costs no try.
      if (tries.used(player, Today.DUELS) >= rules.mateNumber) refuse(Refusal.NO_TRIES);
    },
  });
  // `rules.time` holds windows such as `start-end`, separated by `|`. At the end of each, players
  // who are still searching are sent away; pairs already matched may still fight.
  for (const window of rules.time.split('|')) {
    clock.daily(window.split('-')[1]!, () => matching.stopAll());
  }

  // ---- scores of duels

  const tierOf = (player: Player) =>
    paragraphList.findLast(({ needscore }) => needscore <= duelScore(player).total)!;

  const describe = (player: Player) => ({
    challengeCount: tries.used(player, Today.DUELS),
    allSocre: duelScore(player).total,
    paragraph: tierOf(player).id,
    score: tries.used(player, Today.SCORE),
    rewardInfos: integralList
      .map(({ id }) => id)
      .filter((id) => tries.used(player, Today.chest(id)) > 0),
    myRank: placeIn(game, player, RankList.DUEL) ?? 0,
  });
  // Skips players without a session, as there is no client to tell.
  const tell = (player: Player): void => {
    if (player.session) player.push(2201, describe(player));
  };
  tries.listen(tell);
  // `score` gives this currency last, so one message after the change shows the new total and the
  // day's score together.
  goods.listen((player, ids) => {
    if (ids.has(Currency.ARENA_POINTS)) player.after(() => tell(player));
  });

  function score(player: Player, points: number): void {
    const record = duelScore(player);
    record.total += points;
    // Sets the week only with the first points ever. This keeps `payWeek` from paying a new
    // duellist in the same week.
    record.week ||= weekOf(clock.now);
    tries.use(player, Today.SCORE, points);
    goods.give(player, [[Currency.ARENA_POINTS, points]]);
  }

  /** Pays the weekly reward for tier and place. */
  function payWeek(player: Player): void {
    const record = duelScore(player);
    const week = weekOf(clock.now);
    // Pays at most once a week, however many days pass, and nothing to players who never scored.
    if (record.total === 0 || record.week === week) return;
    record.week = week;
    const tier = tierOf(player);
    sendMail(game, player, {
      title: '跨服对决段位奖励',
      content: `恭喜您上周达到段位「${tier.paragraph}」，请领取奖励。`,
      goods: tier.reward,
    });
    // Without a place, or with one that has no row in `rankingList`, `reward` is undefined and
    // just the tier is paid.
    const place = placeIn(game, player, RankList.DUEL);
    const reward = rankingList.find(({ id }) => id === place)?.reward;
    const content = `恭喜您上周在跨服对决中位列第${place}名，请领取奖励。`;
    if (reward) sendMail(game, player, { title: '跨服对决排名奖励', content, goods: reward });
  }

  // ---- duels between two players

  function finish(winner: Player, loser: Player, hasLeft: boolean): void {
    // Bots get neither points nor messages.
    for (const player of personsOf([winner, loser])) {
      const win = player === winner;
      const points = win ? rules.win : rules.fail;
      score(player, points);
      // A loser who left keeps the points for the defeat but gets no result, and has nothing in
      // `won` to double.
      if (player === loser && hasLeft) continue;
      won.set(player, points);
      player.push(2205, { win, integral: duelScore(player).total });
    }
  }

  return {
    answers: {
      2201: describe,

      2202: (player, { rewardID }) => {
        const chest = integralList.find(({ id }) => id === rewardID);
        // An unknown id is refused in the same way as a chest whose score is not reached.
        if (!chest || tries.used(player, Today.SCORE) < chest.integral) {
          refuse(Refusal.TOO_LITTLE, { rewardID });
        }
        if (tries.used(player, Today.chest(rewardID)) > 0) refuse(Refusal.CLAIMED, { rewardID });
        tries.use(player, Today.chest(rewardID));
        goods.give(player, chest.reward);
        return { ...ok, rewardID };
      },

      2203: (player) => {
        // Refuses before anything is counted, so a failed start costs neither player a try.
        const { first, second } = matching.take(player);
        // The second player did not ask, so this push stands in for the answer that the first one
        // gets.
        second.push(2203, ok);
        const fight = new PlayerFight(game, { map: rules.map, sides: [first, second], finish });
        for (const each of personsOf([first, second])) {
          tries.use(each, Today.DUELS);
          fights.set(each, fight);
        }
        return ok;
      },

      2204: (player) => {
        fights.get(player)?.leave(player);
        return ok;
      },

      2206: (player) => {
        const points = won.get(player) ?? refuse(Refusal.NO_RESULT);
        // Payment comes before `won.delete`: if it is refused, the points stay and the player can
        // try again. After the deletion, a second request finds no result. A win of 3 points thus
        // adds 3 more, 6 in all.
        goods.take(player, [[Currency.DIAMOND, rules.doubleConsume]]);
        won.delete(player);
        score(player, points);
        return { ...ok, integral: points };
      },
    },
    matches: { [MapType.DUEL]: matching },

    newDay(player) {
      if (!player.isBot) payWeek(player);
    },
    // Stopping the matching also dissolves a pair that has not started, so the opponent is told at
    // once.
    left(player) {
      matching.stop(player);
      forget(player);
    },
    returned: forget,

    commands: {
      duel: {
        help: 'Advance to ten seconds before the next duels',
        run(player) {
          const starts = rules.time.split('|').map((window) => nextTime(window.split('-')[0]!));
          game.skip(player, Math.min(...starts) - 10_000 - clock.now);
        },
      },

      duelscore: {
        help: 'Add points in the duels: @ duelscore 20',
        run(player, points = '10') {
          // Text that is no number, and negative numbers, count as 0, and fractions are cut: `2.9`
          // adds 2.
          score(player, Math.max(0, Math.trunc(Number(points)) || 0));
          tell(player);
        },
      },
    },
  };

  function forget(player: Player): void {
    fights.delete(player);
    won.delete(player);
  }

  // Returns the next start that is more than ten seconds away, so the command never skips
  // backwards. For a start at 12:00, it gives today's at 11:59:00 but tomorrow's at 11:59:55.
  function nextTime(time: string): number {
    const [hour, minute] = time.split(':').map(Number) as [number, number];
    const today = new Date(clock.now).setHours(hour, minute, 0, 0);
    return today - 10_000 > clock.now
      ? today
      : new Date(today).setDate(new Date(today).getDate() + 1);
  }
};

const personsOf = (players: readonly Player[]) => players.filter((each) => !each.isBot);
