import type { Game, ServerFeature } from '#server/Game';
import { givePrize } from '#server/game/pve/givePrize';
import { HOUR } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { RegeneratingAttempts } from '#server/rules/RegeneratingAttempts';
import { toRank } from '#server/rules/ranking';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { loadTables } from '#server/rules/tables';
import type { ArenaRewardCfg } from '#tables/arena/ArenaRewardCfg';
import { priceOfChallenge } from '#tables/arena/priceOfChallenge';
import { coinsOf } from '#tables/balance/curve';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest } from '#tables/items/gifts';
import { ConfigDB } from '#tables/texts/ConfigDB';
import { sendMail } from '../mail/mail';
import { PlayerFight } from '../PlayerFight';
import { Ladder } from './Ladder';

const Refusal = {
  NO_CHALLENGES: 8001,
  ONESELF: 8002,
  BOUGHT_UP: 8004,
  NOT_SHOWN: 8005,
  FULL: 8007,
  CLAIMED: 8010,
  RANK: 8011,
} as const;

const MAP = 3801;
const BOUGHT = 'arenaBought';
const RECOVERIES = 131;
/** Rewards, in multiples of the coins that a monster of the hero's level drops. */
const Coins = { WON: 60, LOST: 20 } as const;

const mostOf = ({ role }: Player): number => loadTables().VIP[role.vipLevel]?.arenaMaxCount ?? 0;

const record = roleRecord('arena', (player) => ({
  /** Remaining challenges, and the time when the next one is regained. */
  times: mostOf(player),
  recoveryTime: 0,
  /** Best place ever reached, or 0. */
  best: 0,
  /** Ids of the rewards for best places that the player has claimed. */
  claimed: [] as number[],
}));

/** Arena: players challenge others above them in a ranking, and take their places. */
export const arena = (game: Game): ServerFeature => {
  const { maps, goods, tries, tables, actionCounter, players, clock } = game;
  const ladder = new Ladder(game);
  const challenges = new RegeneratingAttempts(game, {
    name: 'restoredChallenges',
    record,
    most: mostOf,
    aDay: () => ConfigDB.getNumber(RECOVERIES),
  });
  /** Opponents offered to each player, until it asks for others or its own place changes. */
  const shown = new Map<Player, readonly Player[]>();
  const fights = new Map<Player, PlayerFight>();

  // ---- data of the arena for clients

  const rivalsOf = (player: Player): readonly Player[] => {
    const rivals = shown.get(player) ?? ladder.rivalsOf(player);
    shown.set(player, rivals);
    return rivals;
  };

  const describeRivals = (player: Player) =>
    rivalsOf(player)
      .map((rival) => toRank(game, rival, ladder.placeOf(rival), 0))
      .sort((one, other) => one.rank - other.rank);

  function describe(player: Player) {
    const { times: challengeCount, ...recovery } = challenges.restore(player);
    const { best, claimed } = record(player);
    return {
      selfRank: ladder.placeOf(player),
      buyCount: tries.used(player, BOUGHT),
      challengeCount,
      ...recovery,
      rankDTOs: describeRivals(player),
      rewardList: claimed,
      highestInHistory: best,
    };
  }
  tries.listen((player) => {
    challenges.refill(player);
    if (player.session) player.push(1751, describe(player));
  });

  // ---- places in the ranking

  function rise(winner: Player, loser: Player): void {
    const before = ladder.placeOf(winner);
    ladder.rise(winner, loser);
    for (const each of [winner, loser]) moved(each);
    if (ladder.placeOf(winner) !== before) loser.push(1751, describe(loser));
  }

  function moved(player: Player): void {
    shown.delete(player);
    const place = ladder.placeOf(player);
    if (player.isBot || place === 0) return;
    const own = record(player);
    own.best = own.best ? Math.min(own.best, place) : place;
  }

  /** Lets bots challenge each other without real fights. */
  clock.every(HOUR, () => {
    for (const neighbour of players.bots) {
      const power = game.strength.powerOf(neighbour);
      const weaker = ladder
        .rivalsOf(neighbour)
        .find((rival) => rival.isBot && game.strength.powerOf(rival) < power);
      if (weaker) ladder.rise(neighbour, weaker);
    }
  });

  // ---- fights and their rewards

  function finish(player: Player, isWin: boolean, rival: Player): void {
    if (isWin) {
      rise(player, rival);
      actionCounter.report(player, 'beatRival');
    }
    const coins = (isWin ? Coins.WON : Coins.LOST) * coinsOf(player.role.level);
    const prize: ItemCount[] = [[Currency.COIN, coins]];
    if (isWin) prize.push([Chest.SILVER, 1]);
    const itemDTO = givePrize(game, player, '竞技场', prize);
    player.push(1755, { isWin: Number(isWin), itemDTO, rank: ladder.placeOf(player) });
  }

  /** Pays for the place that a player has at midnight. */
  function payPlace(player: Player): void {
    const place = ladder.placeOf(player);
    const rewards = Object.values(tables.ArenaReward) as ArenaRewardCfg[];
    const reward = rewards.find(({ arenaRank: [first = 0, last = first] }) => {
      return place >= first && place <= last;
    });
    if (!reward) return;
    const content = `恭喜您在昨日竞技场中位列第${place}名，请领取奖励。`;
    sendMail(game, player, { title: '竞技场排名奖励', content, goods: reward.item });
  }

  return {
    answers: {
      1751: describe,

      1752: (player, { guid }) => {
        maps.requireField(player);
        if (guid === player.id) refuse(Refusal.ONESELF);
        const rival = rivalsOf(player).find(({ id }) => id === guid) ?? refuse(Refusal.NOT_SHOWN);
        if (challenges.restore(player).times === 0) refuse(Refusal.NO_CHALLENGES);
        challenges.use(player);
        const fight = new PlayerFight(game, {
          map: MAP,
          sides: [player, rival],
          isImage: true,
          rivalHolds: true,
          finish: (winner, _, hasLeft) => hasLeft || finish(player, winner === player, rival),
        });
        fights.set(player, fight);
        return { ...ok, challengeCount: challenges.restore(player).times };
      },

      1753: (player) => {
        shown.delete(player);
        return { ...ok, rankDTOs: describeRivals(player) };
      },

      1754: (player) => {
        const bought = tries.used(player, BOUGHT);
        const { arenBuyCount = 0 } = tables.VIP[player.role.vipLevel] ?? {};
        if (challenges.restore(player).times >= mostOf(player)) refuse(Refusal.FULL);
        if (bought >= arenBuyCount) refuse(Refusal.BOUGHT_UP);
        goods.take(player, [[Currency.DIAMOND, priceOfChallenge(tables.Arena[1]!, bought)]]);
        tries.use(player, BOUGHT);
        record(player).times++;
        const { times: challengeCount } = challenges.restore(player);
        return { ...ok, buyCount: bought + 1, challengeCount };
      },

      1757: (player) => {
        const { times: usableCount, ...recovery } = challenges.restore(player);
        return { usableCount, ...recovery };
      },

      1758: (player) => {
        fights.get(player)?.leave(player);
        return ok;
      },

      1759: (player, { rewardID }) => {
        const row = tables.ArenaAchievementReward[rewardID] ?? refuse(Refusal.RANK);
        const { best, claimed } = record(player);
        if (claimed.includes(rewardID)) refuse(Refusal.CLAIMED);
        if (best === 0 || best > row.arenaRank) refuse(Refusal.RANK);
        claimed.push(rewardID);
        goods.give(player, row.item);
        return { ...ok, rewardID };
      },
    },

    newDay(player) {
      if (!player.isBot) payPlace(player);
    },
    left: (player) => void fights.delete(player),
    returned: (player) => void fights.delete(player),

    commands: {
      place: {
        help: "Set the player's place in the arena: @ place 12",
        run(player, place = '1') {
          const rival = ladder.holderOf(Math.min(1000, Math.max(1, Number(place) || 1)));
          if (rival === player) return;
          ladder.swap(player, rival);
          for (const each of [player, rival]) moved(each);
          player.push(1751, describe(player));
        },
      },
    },
  };
};
