/*
 * Keeps one record per player for the sign-in calendar, claimed rewards and used gift codes, and
 * answers the requests that change it. A claim first checks the record and its conditions, then
 * marks the reward as taken, and then hands out the goods; gift codes send theirs by mail. Opening
 * the daily boxes earns make-ups, which the sign-in request spends later. At the change of day,
 * `newDay` clears what belongs to one day and restarts a completed calendar, while level rewards
 * and codes stay used.
 */
import type { Game, ServerFeature } from '#server/Game';
import { onlineToday, stayOnline } from '#server/game/growth/titles/onlinePlate';
import { sendMail } from '#server/game/social/mail/mail';
import { readSpan, SECOND } from '#server/rules/Clock';
import { lookUp } from '#server/rules/lookUp';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { WelfareDB } from '#tables/event/WelfareDB';
import { WelfareState } from '#tables/event/WelfareState';
import { multiplied } from '#tables/items/multiplied';
import { describeGoods } from '../TimedEvent';
import { heldCards } from '../vip/privilegeCards';
import { giftCodes } from './giftCodes';

const Refusal = {
  SIGNED: 3401,
  NO_MAKE_UP: 3402,
  TOO_EARLY: 3403,
  LEVEL: 3404,
  CLAIMED: 3405,
  NO_CODE: 3406,
  CODE_USED: 3407,
  CODE_EXPIRED: 3408,
} as const;

const hall = roleRecord('welfare', (player) => ({
  /** Server day on which the player's current sign-in calendar started. */
  since: player.stored.day ?? 1,
  signed: 0,
  makeUps: 0,
  isSignedToday: false,
  /** Ids of the rewards for online time that the player has claimed today. */
  online: [] as number[],
  bags: [] as number[],
  codes: [] as string[],
}));

/** Rewards for signing in, for online time and for levels. */
export const welfare = (game: Game): ServerFeature => {
  const { goods, actionCounter, clock, tables } = game;
  const db = game.index(WelfareDB);
  const days = db.getCellList().length;
  const boxesOfDay = Object.keys(tables.DailyGoalsReward).length;

  /** Returns the factor by which a privilege card increases rewards. */
  const shareOf = (player: Player, column: 'signin' | 'online'): number =>
    tables.PrivilegeCard[Math.max(...heldCards(player))]?.[column] ?? 1;

  const calendarOf = (player: Player) => {
    const { signed, makeUps, isSignedToday } = hall(player);
    return { signCount: signed, otherSignCount: makeUps, state: Number(isSignedToday) };
  };

  const describeStay = (player: Player) => {
    const time = onlineToday(game, player);
    // `needed` is in seconds: a row with 300 becomes READY at five minutes. CLAIMED is checked
    // first because it holds whatever the time is.
    const stateOf = (id: number, needed: number) => {
      if (hall(player).online.includes(id)) return WelfareState.CLAIMED;
      return time < needed * SECOND ? WelfareState.OPEN : WelfareState.READY;
    };
    const infoDTO = db
      .getOnlineList()
      .map(({ id, time }) => ({ key: String(id), value: stateOf(id, time) }));
    return { ...ok, dayOnlineTime: time, onlineTime: clock.now, infoDTO };
  };

  /** Lets players who have opened all daily boxes sign in for a missed day. */
  actionCounter.listen('openedDailyBox', (player) => {
    const record = hall(player);
    const { since, signed, makeUps, isSignedToday } = record;
    // Counts the days before today that have neither a sign-in nor a make-up. A sign-in for today
    // is left out because `clock.day - since` doesn't include today. With `since` 1, day 4, one
    // earlier sign-in and no make-ups, 4 - 1 - 1 - 0 = 2 days are missed. Using a make-up moves
    // one from `makeUps` to `signed`, so the result stays the same.
    const missed = clock.day - since - (signed - Number(isSignedToday)) - makeUps;
    // The exact comparison grants a make-up at the last box of the day, not at each one.
    if (missed <= 0 || actionCounter.count(player, 'openedDailyBox', '', clock.day) !== boxesOfDay)
      return;
    record.makeUps++;
    player.push(2221, calendarOf(player));
  });

  return {
    answers: {
      2221: calendarOf,

      /**
       * Signs in for today or for a missed day. Just after midnight, the client still takes today for a missed day,
       * because its own day ends a little late.
       */
      2222(player, { isBuqian }) {
        const record = hall(player);
        // Until today is signed, a request for a missed day signs for today and costs no make-up.
        if (record.isSignedToday) {
          if (!isBuqian) refuse(Refusal.SIGNED, calendarOf(player));
          // A full calendar has no cell for another sign-in, even if make-ups remain.
          if (record.makeUps === 0 || record.signed >= days)
            refuse(Refusal.NO_MAKE_UP, calendarOf(player));
          record.makeUps--;
        }
        record.isSignedToday = true;
        record.signed++;
        // The count has already gone up, so the first sign-in takes `cells[1]`.
        const { reward } = db.cells[record.signed]!;
        goods.give(player, multiplied([reward], shareOf(player, 'signin')));
        return { ...ok, ...calendarOf(player) };
      },

      2223: describeStay,

      2224(player, { rewardId }) {
        const row = db.online[rewardId];
        const { online } = hall(player);
        if (online.includes(rewardId)) refuse(Refusal.CLAIMED);
        // An unknown id gets the same refusal as a reward whose time hasn't come.
        if (!row || onlineToday(game, player) < row.time * SECOND) refuse(Refusal.TOO_EARLY);
        online.push(rewardId);
        goods.give(player, multiplied(row.reward, shareOf(player, 'online')));
        return { ...ok, infoDTO: { key: String(rewardId), value: WelfareState.CLAIMED } };
      },

      2225: (player) => ({
        ...ok,
        infoDTO: hall(player).bags.map((id) => ({ key: String(id), value: WelfareState.CLAIMED })),
      }),

      2226(player, { rewardId }) {
        const row = db.levels[rewardId];
        const { bags } = hall(player);
        if (bags.includes(rewardId)) refuse(Refusal.CLAIMED);
        if (!row || player.role.level < row.level) refuse(Refusal.LEVEL);
        bags.push(rewardId);
        goods.give(player, row.reward);
        return { ...ok, infoDTO: { key: String(rewardId), value: WelfareState.CLAIMED } };
      },

      2227(player, { id }) {
        // Spaces and case don't matter: "xianlu 666" becomes XIANLU666. The record keeps this
        // form, so another spelling counts as the same code.
        const name = id.replace(/\s/g, '').toUpperCase();
        const code = lookUp(giftCodes, name) ?? refuse(Refusal.NO_CODE);
        const { codes } = hall(player);
        if (codes.includes(name)) refuse(Refusal.CODE_USED);
        // The end is exclusive, so a code that lasts 0 has expired from the opening on.
        if (clock.now >= clock.opening + code.lasts) refuse(Refusal.CODE_EXPIRED);
        codes.push(name);
        const content = '感谢您的支持，请查收礼包。';
        sendMail(game, player, { title: '礼包码奖励', content, goods: code.goods });
        return { ...ok, infoDTO: describeGoods(code.goods) };
      },
    },

    newDay(player) {
      const record = hall(player);
      Object.assign(record, { isSignedToday: false, online: [] });
      // Drops leftover make-ups with the old calendar, and counts missed days from today. An
      // incomplete calendar goes on, however many days have passed.
      if (record.signed >= days) Object.assign(record, { signed: 0, makeUps: 0, since: clock.day });
    },

    commands: {
      sign: {
        help: 'Set the number of days signed in: @ sign 29',
        run(player, count) {
          const record = hall(player);
          record.signed = Math.min(days, Math.max(0, Number(count) || 0));
          // A full calendar has to count as signed today. Otherwise the next sign-in would skip
          // the check against `days` and look for a cell after the last one.
          record.isSignedToday ||= record.signed === days;
          player.push(2221, calendarOf(player));
        },
      },

      missed: {
        help: 'Set the number of missed days that can be signed in later: @ missed 3',
        run(player, count) {
          // Anything that isn't a positive number becomes 0.
          hall(player).makeUps = Math.max(0, Number(count) || 0);
          player.push(2221, calendarOf(player));
        },
      },

      online: {
        help: 'Add time spent online today: @ online 30m',
        run(player, span = '') {
          stayOnline(game, player, readSpan(span));
          player.push(2223, describeStay(player));
        },
      },

      codes: {
        help: 'List the gift codes',
        run: () =>
          Object.entries(giftCodes)
            .map(([name, code]) => `${name}${code!.lasts === 0 ? '（已过期）' : ''}`)
            .join(' '),
      },
    },
  };
};
