import { ScreenId } from '#framework/core/ScreenId';
import { clamp } from '#framework/values/numbers';
import type { Game } from '#server/Game';
import { givePrize } from '#server/game/pve/givePrize';
import { openSoloFight } from '#server/game/pve/soloFight';
import { sendMail } from '#server/game/social/mail/mail';
import { MINUTE, SECOND } from '#server/rules/Clock';
import type { Instance } from '#server/rules/Instance';
import type { Player } from '#server/rules/Player';
import { toRank } from '#server/rules/ranking';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import type { Seller } from '#server/rules/Seller';
import { festival as rules } from '#tables/balance/festival';
import type { ItemCount } from '#tables/columns';
import { MapType } from '#tables/map/MapType';
import { PayType } from '#tables/shop/PayType';
import type { Run } from '../calendar';
import { type Race, rewardOfPlace, type Standing, standingsOf } from '../race';
import { describeGoods, type EventFeature, TimedEvent } from '../TimedEvent';
import { FestivalBoss, harmOfTry } from './FestivalBoss';
import { dayRewards, festivalPlan, raceFor } from './festivalPlan';

const Refusal = { OVER: 5051, SOLD_OUT: 6202, NO_TRIES: 2611 } as const;
const Ranks = { TOTAL: 0, DAY: 1 } as const;
const TRY = 'festivalBoss';
/** Extra time before the server ends a fight, because the client's own countdown starts later than the server's. */
const GRACE_MS = 20_000;
/** Folder of the festival's pictures. */
const UI = '20201022';

/** First day of the last festival for which the player has bought the card that doubles the rewards of targets. */
const card = roleRecord('festivalCard', () => ({}) as { run?: number });

interface Try {
  instance: Instance;
  harm: number;
}

/**
 * Festival from Thursday to Sunday, with a different beast each day. All players attack it, each on a map of its own.
 */
export const festival = (game: Game): EventFeature => {
  const { clock, actionCounter, goods, maps, tries } = game;
  const boss = new FestivalBoss(game);
  const running = new Map<Player, Try>();

  const hasCard = (player: Player, { first }: Run) => card(player).run === first;
  const event = new TimedEvent(game, ScreenId.VQ_FESTIVAL, festivalPlan, {
    sale: { OVER: Refusal.OVER, SOLD_OUT: Refusal.SOLD_OUT },
    claims: (player, run) => (hasCard(player, run) ? 2 : 1),
    dayEnded: payPlaceOfDay,
  });

  /** Returns the run that the screen shows: the current one, or on the day after its end still the last one. */
  const shown = (player: Player) => event.findRun(player) ?? event.findRun(player, clock.day - 1);
  const dayOf = ({ last }: Run) => Math.min(clock.day, last);

  const describe = (player: Player) => {
    const run = shown(player);
    if (!run) return {};
    return {
      activityId: String(run.first),
      ui: UI,
      card: rules.card,
      money: rules.money,
      bossCount: rules.tries,
      endTimeTotal: clock.startOf(run.last + 1),
      rmb: rules.cardPrice,
      title: '年兽',
    };
  };
  const describeDay = (player: Player) => {
    const run = shown(player);
    if (!run) return undefined;
    const day = dayOf(run);
    const { id, hp, maxHp } = boss.on(run, day);
    return {
      boss: String(id),
      myCount: tries.used(player, TRY),
      hasCard: hasCard(player, run),
      myMoney: goods.count(player, rules.money),
      curDay: 1 + day - run.first,
      endTime: clock.startOf(day + 1),
      bossHp: hp,
      maxHp,
      bossCount: rules.tries,
      time: rules.seconds,
    };
  };
  tries.listen((player) => {
    const day = player.session && describeDay(player);
    if (day) player.push(3009, day);
  });

  const describeTargets = (player: Player) => {
    const run = shown(player);
    const targets = run ? event.targets(player, run) : [];
    return {
      type: 0,
      info: targets.map(({ id, goal, state, claimed, reward, value, txt }) => ({
        id,
        conditions: goal,
        state,
        curCount: claimed,
        reward: describeGoods(reward),
        myval: value,
        txt,
      })),
    };
  };

  // ---- ranking by damage

  const standingsOfDay = (run: Run, day: number) =>
    standingsOf(game, raceFor(run, dayRewards), { first: day, last: day }, (player) =>
      boss.harmBy(player, day),
    );

  function payPlaceOfDay(player: Player, run: Run, day: number): void {
    const place = placeIn(standingsOfDay(run, day), player);
    const reward = rewardOfPlace(raceFor(run, dayRewards), place);
    if (reward.length === 0) return;
    sendMail(game, player, {
      title: '年兽每日排行奖励',
      content: `您对当日年兽的伤害位列第${place}名，请领取奖励。`,
      goods: reward,
    });
  }

  // ---- fights with the boss

  function begin(player: Player, run: Run): void {
    const { id, hp } = boss.on(run, clock.day);
    const fight: Try = {
      harm: 0,
      instance: openSoloFight(maps, id, (isWin) => settle(player, isWin), {
        timeLimit: SECOND * rules.seconds + GRACE_MS,
        harmed: (_, __, target, value) => {
          if (target === beast) fight.harm += value;
        },
        left: () => settle(player),
      }),
    };
    const [beast] = fight.instance.addMonsters(id, { hp, level: player.role.level });
    running.set(player, fight);
    fight.instance.enter(player);
  }

  /** Applies the damage of a fight and rewards it, once. A fight without damage does not use up the attempt. */
  function settle(player: Player, hasDied = false): void {
    const fight = running.get(player);
    if (!fight) return;
    running.delete(player);
    fight.instance.end();
    const run = shown(player);
    if (!run) return;
    const prize: ItemCount[] = [];
    if (fight.harm > 0) {
      tries.use(player, TRY);
      actionCounter.report(player, 'harmedFestivalBoss', '', fight.harm);
      actionCounter.report(player, 'foughtFestivalBoss');
      prize.push([rules.money, hasDied ? rules.most : lanternsFor(fight.harm, run)]);
    }
    const { hp: curHp, maxHp } = boss.on(run, dayOf(run));
    player.push(3011, {
      result: fight.harm > 0,
      curHp,
      maxHp,
      itemDTO: givePrize(game, player, '年兽庆典', prize),
      count: tries.used(player, TRY),
    });
  }

  /**
   * Returns whether the event ends within a minute. Clients also end their fights then, except on phones that are
   * asleep.
   */
  const isLastMinute = (player: Player) => clock.now + MINUTE >= event.endTime(player);
  clock.daily('23:59', () => {
    for (const player of [...running.keys()]) if (isLastMinute(player)) settle(player);
  });

  const seller: Seller = {
    offer(player) {
      const run = event.findRun(player);
      if (!run || hasCard(player, run)) return undefined;
      return { name: goods.getRow(rules.card)!.name, rmb: rules.cardPrice };
    },

    deliver(player) {
      const run = event.findRun(player);
      if (!run || hasCard(player, run)) return false;
      card(player).run = run.first;
      player.push(3008, ok);
      player.push(3003, describeTargets(player));
      return true;
    },
  };

  return {
    event,
    info: 3001,
    sells: { [PayType.FESTIVAL_CARD]: seller },

    answers: {
      3001: describe,

      3002: (player, { type }) => {
        const run = shown(player);
        if (!run) return { type };
        if (type === Ranks.TOTAL) {
          const standings = event.standings(run);
          const [first] = standings;
          return {
            type,
            info: describePlaces(standings, event.plan(run).race),
            myRank: placeIn(standings, player),
            myValue: event.score(player, run),
            firstInfo: first && toRank(game, first.player, 1, 0),
          };
        }
        const day = dayOf(run);
        const standings = standingsOfDay(run, day);
        return {
          type,
          info: describePlaces(standings, raceFor(run, dayRewards)),
          myRank: placeIn(standings, player),
          myValue: boss.harmBy(player, day),
        };
      },

      3003: describeTargets,
      3004: (player, { id, type }) => ({ ...ok, id, state: event.claim(player, id), type }),

      3006: (player) => ({
        items: event.offers(player, shown(player)).map((offer) => ({
          itemId: offer.goods[0]!.join(':'),
          maxCount: offer.limit,
          curCount: offer.bought,
          price: offer.price[0]![1],
          bagId: offer.id,
        })),
      }),
      3007: (player, { id }) => ({ ...ok, id, curCount: event.buy(player, id) }),

      3009: describeDay,

      3010: (player) => {
        const run = event.findRun(player);
        if (!run || isLastMinute(player)) refuse(Refusal.OVER);
        if (tries.used(player, TRY) >= rules.tries) refuse(Refusal.NO_TRIES);
        maps.requireField(player);
        begin(player, run);
        return { ...ok, fubenId: boss.on(run, clock.day).id };
      },

      3011: (player) => settle(player),

      3013: (player) => {
        settle(player);
        maps.leaveInstance(player, MapType.FESTIVAL_BOSS);
        return ok;
      },
    },

    /** Sends the new state at midnight, because clients request it only at the login. */
    newDay(player) {
      if (player.session) player.push(3001, describe(player));
    },
  };
};

/** Returns the number of lanterns for the damage of an attempt. */
const lanternsFor = (done: number, run: Run): number =>
  clamp(Math.round((rules.most / 2) * Math.sqrt(done / harmOfTry(run))), rules.least, rules.most);

const placeIn = (standings: readonly Standing[], player: Player): number =>
  1 + standings.findIndex((each) => each.player === player);

/** Returns the first three places, then ranges of places with the same reward, each with its last player. */
function describePlaces(standings: readonly Standing[], { places }: Race) {
  return places.map(({ to, reward }, index) => {
    const from = 1 + (places[index - 1]?.to ?? 0);
    const { player, value } = standings[to - 1] ?? {};
    return {
      rank: from === to ? [to] : [from, to],
      roleName: player && nameWithServer(player),
      val2: value,
      reward: describeGoods(reward),
    };
  });
}

const nameWithServer = ({ role, stored }: Player): string =>
  `s${stored.serverId || 1}.${role.name}`;
