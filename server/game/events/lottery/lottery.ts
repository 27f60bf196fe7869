/*
 * Runs the scratch card lottery: a request is checked and paid for, each card is drawn, and then
 * the prizes are handed over and the new pool is broadcast. The pool and the latest wins are in
 * one record that all players share, so a draw by anybody, bots included, changes what the others
 * can win. Each draw first adds its part of the price to the pool and then takes out any share
 * won. Messages go only to online players for whom the event is on.
 */
import { SCRATCH_CARD } from '#content/items';
import { escapeMarkup } from '#engine/text/markup';
import { ScreenId } from '#framework/core/ScreenId';
import type { Replies } from '#framework/net/messages.generated';
import { getColorValueByIndex } from '#framework/text/colours';
import { UBB } from '#framework/text/UBB';
import type { Game } from '#server/Game';
import { drawFrom } from '#server/rules/drawFrom';
import { lookUp } from '#server/rules/lookUp';
import type { Player } from '#server/rules/Player';
import { worldRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import type { Reply } from '#server/sockets/Session';
import type { ItemCount } from '#tables/columns';
import { shareOfPool } from '#tables/event/PoolShare';
import { Currency } from '#tables/items/Currency';
import { leftByBosses } from '../leftByBosses';
import { claimRefusals, describeGoods, type EventFeature, TimedEvent } from '../TimedEvent';
import { COST, cardGroups, POOL_GROUP } from './cardGroups';

const TEN = 10;
const CARDS_A_DAY = 3;

const FIRST_POOL = 1000;
/** Share of each payment that goes into the prize pool. */
const SHARE_OF_PRICE = 0.2;
const WINS_SHOWN = 10;
/** Rarity from which wins are announced to everybody. */
const ANNOUNCED_RARITY = 5;
const NEIGHBOUR_DRAWS_MS = 20_000;

const lotteryRecord = worldRecord('lottery', () => ({
  pool: FIRST_POOL,
  /** Announcements of the latest wins, by the id in `cardGroups` of the cards that won. */
  history: {} as Record<string, string[]>,
}));

/**
 * Lottery on two days every other week. Players scratch cards. A part of all payments goes into a prize pool, and the
 * best prize is half of it.
 */
export const lottery = (game: Game): EventFeature => {
  const { goods, players, random } = game;
  const event = new TimedEvent(game, ScreenId.LOTTERY_TICKET, () => ({ name: '刮刮乐' }));
  const record = lotteryRecord(game);
  leftByBosses(game, event, SCRATCH_CARD, CARDS_A_DAY);

  // Skips players without a run of the event, so nobody hears of a lottery that is closed to them.
  const tellAll = <C extends keyof Replies>(cmd: C, message: Reply<C>) => {
    for (const player of players.online) if (event.findRun(player)) player.push(cmd, message);
  };

  /** Scratches one card. Returns the prize, and its number among the prizes of these cards. */
  const draw = (player: Player, id: string, price: number) => {
    // The id must exist in `cardGroups`. `buy` checks this before it draws, and bots use a fixed
    // id.
    const { slots } = cardGroups[id]!;
    const won = drawFrom(slots, random());
    const share = shareOfPool[won.goods[0]];
    // This comes before the share is computed, so winners also get part of their own payment. A
    // single card adds 4 (20 * 0.2), and each of ten adds 4 as well (19 * 0.2 = 3.8, rounded).
    // Draws paid with scratch cards add the same amount, because the price is passed either way.
    if (id === POOL_GROUP) record.pool += Math.round(price * SHARE_OF_PRICE);
    // Rounding down keeps the prize whole and no larger than the pool: half of 1005 pays 502 and
    // leaves 503.
    const rewardYb = share ? Math.floor(record.pool * share) : 0;
    record.pool -= rewardYb;
    const prize: ItemCount = share ? [Currency.DIAMOND, rewardYb] : won.goods;
    // The rarity is that of the item drawn. For a share of the pool, `prize` already holds
    // diamonds, whose rarity says nothing about the win.
    tellWin(player, id, prize, goods.getRow(won.goods[0])!.rareLevel);
    return { num: slots.indexOf(won), prize, rewardYb };
  };

  const tellWin = ({ role }: Player, groupid: string, [id, count]: ItemCount, rarity: number) => {
    if (rarity < ANNOUNCED_RARITY) return;
    const { name } = goods.getRow(id)!;
    const prize = UBB.color(`${name}x${count}`, getColorValueByIndex(rarity));
    // The text is markup, so the player's name is escaped to keep it from being read as colours or
    // other tags.
    const lotteryInfo = `恭喜${escapeMarkup(role.name)}获得${prize}`;
    // The newest win is last, and the oldest drops out once there are more than ten for these
    // cards.
    record.history[groupid] = [...(record.history[groupid] ?? []), lotteryInfo].slice(-WINS_SHOWN);
    tellAll(2674, { groupid, lotteryInfo });
  };

  const tellPool = () => tellAll(2676, { totalYb: record.pool });

  // Everything that can be refused comes before the first draw, since a draw changes the pool and
  // may announce a win at once.
  const buy = (player: Player, id: string, count: number) => {
    if (!event.findRun(player)) refuse(claimRefusals.brief.OVER);
    const group = lookUp(cardGroups, id);
    const price = count === 1 ? group?.cost : group?.cost10;
    // Refuses unknown cards, which have no price, and ten draws of cards whose `cost10` is 0.
    if (!price) return refuse(claimRefusals.brief.OVER);
    const cards: ItemCount[] = [[SCRATCH_CARD, count]];
    // Scratch cards are used only if they cover all draws. A player with 9 cards who asks for ten
    // draws pays 190 diamonds and keeps the cards.
    goods.take(player, goods.has(player, cards) ? cards : [[Currency.DIAMOND, price]]);
    // Draws follow one another, so each sees the pool that the last one left. If the first two
    // cards both win half of a pool of 1000, they pay 502 (of 1004) and 253 (of 502 + 4).
    const won = Array.from({ length: count }, () => draw(player, id, price / count));
    goods.give(
      player,
      won.map(({ prize }) => prize),
      { waitsForShow: true },
    );
    tellPool();
    return won;
  };

  // Outside a run the list is empty, which is also how `newDay` reports the end.
  const describeGroups = (player: Player) => ({
    group: event.findRun(player)
      ? Object.entries(cardGroups).map(([key, { name }]) => ({ key, value: name }))
      : [],
  });

  /** Lets bots take part, so that the pool is never empty. */
  game.clock.every(NEIGHBOUR_DRAWS_MS, () => {
    const neighbour = game.pick(players.bots);
    if (!neighbour || !event.findRun(neighbour)) return;
    // The prize is not handed over and no price is taken, but a share won by a bot does leave the
    // pool, and a rare win is announced like that of a player.
    draw(neighbour, POOL_GROUP, COST);
    tellPool();
  });

  return {
    event,
    info: 2671,
    answers: {
      2671: describeGroups,

      2672: (player, { groupid }) => {
        const group = lookUp(cardGroups, groupid);
        if (!group) return { groupid, endTime: 0 };
        const { rule, cost, cost10, slots } = group;
        // With a `cost10` of 0, the spread adds nothing, and the reply has no `costItem2`.
        return {
          groupid,
          explain: rule,
          cost,
          cost10,
          costItem: { key: SCRATCH_CARD, value: 1 },
          ...(cost10 && { costItem2: { key: SCRATCH_CARD, value: TEN } }),
          rewards: describeGoods(slots.map(({ goods: prize }) => prize)),
          endTime: event.endTime(player),
          history: record.history[groupid] ?? [],
          totalYb: record.pool,
        };
      },

      2673: (player, { groupid }) => {
        // One draw was asked for, so the list has exactly one element.
        const [{ num, rewardYb }] = buy(player, groupid, 1) as [ReturnType<typeof draw>];
        return { ...ok, groupid, num, rewardYb, totalYb: record.pool };
      },

      2675: (player, { groupid }) => {
        const won = buy(player, groupid, TEN);
        return { ...ok, groupid, rewards: describeGoods(won.map(({ prize }) => prize)) };
      },
    },

    /** Notifies players who are online at midnight that the lottery begins or ends. */
    newDay(player) {
      const { day } = game.clock;
      // Comparing the first days of the runs finds both changes. Within a run they are equal, and
      // between runs both are undefined, so nothing is sent.
      if (event.findRun(player, day - 1)?.first === event.findRun(player)?.first) return;
      player.push(2671, describeGroups(player));
    },

    commands: {
      pool: {
        help: 'Set the prize pool of the lottery: @ pool 50000',
        run(_, amount) {
          // Text that is not a number sets the pool to 0, as does a negative amount.
          record.pool = Math.max(0, Number(amount) || 0);
          tellPool();
        },
      },
    },
  };
};
