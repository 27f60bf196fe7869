import type { Game, ServerFeature } from '#server/Game';
import { MINUTE, SECOND } from '#server/rules/Clock';
import { requireCamp } from '#server/rules/camps';
import type { Player } from '#server/rules/Player';
import { worldRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import type { TribeBattleRewardCfg } from '#tables/camp/TribeBattleRewardCfg';
import { warSettings } from '#tables/camp/warSettings';
import { isScheduledOn } from '#tables/event/isScheduledOn';
import { Currency } from '#tables/items/Currency';
import { MapType } from '#tables/map/MapType';
import { CallType, callCamp, describeCall } from '../camp/campCalls';
import { headOf } from '../camp/campMembers';
import { sendMail } from '../mail/mail';
import { War } from './War';

const Refusal = { CLOSED: 5001, NOT_THERE: 2603, NOT_THE_HEAD: 3029 } as const;
/** Time after the beginning when bots that lead a camp call its members. */
const CALL_MS = MINUTE;
/** Time that a client needs after arriving on a field until it can show a call. */
const ARRIVAL_MS = 5000;
const HELPERS = 2;
const FOLLOW_MS = 10_000;
/** Time after the end when all remaining players are sent home. */
const REST_MS = 15_000;
/** Kinds of rewards: for the camp's place, or for the hero's own. */
const Reward = { CAMP: 1, HERO: 2 } as const;

const record = worldRecord('campWar', () => ({
  /** Id of the best player of the last war, or 0. */
  best: 0,
}));

/** War of the three camps, on some evenings of the week. */
export const campWar = (game: Game): ServerFeature => {
  const { clock, maps, goods, players, tables } = game;
  const row = tables.TribeBattle[1]!;
  let war: War | undefined;

  const startOf = (day: number) => clock.startOf(day) + row.time.time;
  const isWarDay = (day: number) => isScheduledOn(row, day, new Date(startOf(day)).getDay());

  const describe = () => ({
    isOpen: war !== undefined,
    role: players.get(record(game).best)?.role,
  });
  /**
   * Tells a player whether the war is on, and who was best in the last one. Open screens don't request it again, not
   * even after a lost connection.
   */
  const tellTo = (player: Player) => player.push(2192, describe());
  const tell = () => players.online.forEach(tellTo);

  function begin(): void {
    const start = startOf(clock.day);
    const end = start + SECOND * row.lastTime;
    if (war || !isWarDay(clock.day) || clock.now < start || clock.now >= end) return;
    const begun = new War(game, row, end);
    war = begun;
    tell();
    clock.after(CALL_MS, () => {
      begun.isCalled = true;
      players.online.forEach(callByHead);
    });
    clock.at(end, () => finish(begun));
  }
  clock.daily(row.time.strTime, begin);
  // Start the war now if the server was off at its beginning.
  clock.after(0, begin);

  /**
   * Sends a player the call of the bot that leads the camp, but only once. Players who are fighting elsewhere get it on
   * their return.
   */
  function callByHead(player: Player): void {
    const head = headOf(game, player.role.camp);
    if (!war?.isCalled || !head?.isBot || !maps.isOnField(player)) return;
    if (war.informed.has(player) || war.scores.has(player)) return;
    war.informed.add(player);
    player.push(1358, describeCall(head, { type: CallType.WAR }));
  }
  const callLate = (player: Player): void => {
    if (war) clock.after(ARRIVAL_MS, () => callByHead(player));
  };

  function finish(ended: War): void {
    const { fighters, ranks } = ended;
    war = undefined;
    ended.end();
    record(game).best = fighters[0]?.id ?? 0;
    fighters.forEach((player, index) => {
      const place = 1 + ranks.indexOf(player.role.camp);
      if (!player.isBot) reward(player, place, 1 + index);
    });
    for (const player of ended.instance.players) {
      player.push(2195, { id: row.id, win: player.role.camp === ranks[0] });
    }
    tell();
    clock.after(REST_MS, () => ended.close());
  }

  function reward(player: Player, camp: number, hero: number): void {
    const rewards = Object.values(tables.TribeBattleReward) as TribeBattleRewardCfg[];
    /** Returns the reward for a place. `value` of a row is the last place that gets it. */
    const rewardFor = (type: number, place: number) =>
      rewards.find((each) => each.type === type && place <= each.value)?.reward ?? [];
    sendMail(game, player, {
      title: '宗门战争奖励',
      content: `您的宗门在本次宗门战争中位列第${camp}名，您个人位列第${hero}名，请领取奖励。`,
      goods: [...rewardFor(Reward.CAMP, camp), ...rewardFor(Reward.HERO, hero)],
    });
  }

  const warOf = (player: Player): War =>
    war && maps.instanceOf(player) === war.instance ? war : refuse(Refusal.NOT_THERE);

  return {
    answers: {
      2191: (player) => {
        requireCamp(player);
        if (!war) refuse(Refusal.CLOSED);
        maps.requireField(player);
        war.enter(player);
        return { ...ok, overTime: war.endsAt };
      },

      2192: describe,

      2193: (player) => {
        if (maps.instanceOf(player)?.line.mapType === MapType.CAMP_BATTLE) maps.toField(player);
        return ok;
      },

      2194: (player, { yb }) => {
        warOf(player).revive(player, yb);
        return ok;
      },

      2197: (player) => (maps.instanceOf(player) === war?.instance ? war?.describe() : {}) ?? {},
    },

    calls: {
      [CallType.WAR]: (player) => {
        const { camp } = player.role;
        const present = warOf(player);
        if (headOf(game, camp) !== player) refuse(Refusal.NOT_THE_HEAD);
        goods.take(player, [[Currency.DIAMOND, warSettings.callPrice]]);
        present.call(camp, FOLLOW_MS, HELPERS);
        callCamp(game, player, { type: CallType.WAR });
        return describeCall(player, { type: CallType.WAR });
      },
    },

    entered(player) {
      tellTo(player);
      callLate(player);
    },
    returned: callLate,

    commands: {
      war: {
        help: 'Advance to ten seconds before the next camp war',
        run(player) {
          let { day } = clock;
          while (!isWarDay(day) || startOf(day) - 10_000 <= clock.now) day++;
          game.skip(player, startOf(day) - 10_000 - clock.now);
        },
      },
    },
  };
};
