/*
 * Combines targets, a token exchange and a lucky wheel under one TimedEvent, whose plan decides
 * which tabs a run has. Claims and top-ups raise the number of spins, so both lead to a message
 * with the new number. Changes in the player's tokens are compared with the exchanges last
 * reported, and only differences are sent. Most answers first look up the player's run, because
 * tabs, targets and offers depend on it.
 */
import { ScreenId } from '#framework/core/ScreenId';
import type { ActivityDTO, ExchangeDTO } from '#framework/net/messages.generated';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { isOpenTo } from '#server/rules/unlocking';
import { exchangeToken } from '#tables/balance/eventGifts';
import { RewardState } from '#tables/event/RewardState';
import { claimRefusals, describeGoods, type EventFeature, TimedEvent } from '../TimedEvent';
import { asksForMoney, EXCHANGE, type HubPlan, hubPlan, tabOf, WHEEL } from './hubTabs';
import { Wheel } from './Wheel';

const { OVER } = claimRefusals.brief;
const NOTHING_LEFT = 5054;

/**
 * Several events on one screen: targets, an exchange for tokens from stages, and a wheel that turns once for each
 * claimed reward, and more often for players who top up.
 */
export const hub = (game: Game): EventFeature => {
  // The callback refers to event, which is declared only afterwards. This works because the wheel
  // calls it when spins are counted, not while it is constructed.
  const wheel = new Wheel(game, (player, run) =>
    event.targets(player, run).reduce((sum, { claimed }) => sum + claimed, 0),
  );
  // Clients get the same refusal for unknown, past and future offers. Only a used-up limit has a
  // code of its own.
  const event: TimedEvent<HubPlan> = new TimedEvent(game, ScreenId.ALL_ACTIVITY, hubPlan, {
    sale: { UNKNOWN: OVER, OVER, AHEAD: OVER, SOLD_OUT: NOTHING_LEFT },
    reached: tellReached,
    // Asks the plan of the run that is ending. hasTab would look at the player's present run,
    // which may have other tabs.
    leftOver: (player, run) =>
      event.plan(run).tabs.includes(WHEEL) ? wheel.drawRest(player, run) : [],
  });
  /** Ids of the exchanges that the player could afford when the client was last notified. */
  const told = new WeakMap<Player, ReadonlySet<string>>();

  // Returns false if the player has no run, so callers may rely on findRun after a positive
  // result.
  const hasTab = (player: Player, tab: string): boolean => {
    const run = event.findRun(player);
    return run !== undefined && event.plan(run).tabs.includes(tab);
  };
  // Empty for the wheel and the exchange, since these tabs have no targets.
  const goals = (player: Player, tab: string) =>
    event.targets(player).filter((target) => target.tab === tab);

  // Sends the goal as the count, even if progress went past it: 299 kills for a goal of 100 are
  // reported as 100.
  function tellReached(player: Player, id: number): void {
    const { tab, goal } = event.targets(player).find((target) => target.id === id)!;
    player.push(2264, {
      rewardid: String(id),
      state: RewardState.READY,
      curCount: goal,
      type: Number(tab),
    });
  }

  // ---- exchange of tokens

  const exchanges = (player: Player): (ExchangeDTO & { id: string })[] =>
    event.offers(player).map(({ id, title, goods, price, limit, bought }) => ({
      id,
      bg: 'exchange',
      explain: '击败关卡首领可得伏妖令，未用完的下期仍可使用。',
      rule: title,
      consume: describeGoods(price),
      reward: describeGoods(goods),
      maxCount: limit,
      count: bought,
      state: Number(bought < limit && game.goods.has(player, price)),
    }));
  const possible = (player: Player): ReadonlySet<string> =>
    new Set(exchanges(player).flatMap(({ id, state }) => (state ? [id] : [])));

  game.goods.listen((player, ids) => {
    // Players are in the map only once describeTabs has run for them, so nobody gets changes to a
    // list that was never sent.
    if (ids.has(exchangeToken) && told.has(player)) player.after(() => tellExchanges(player));
  });
  function tellExchanges(player: Player): void {
    const before = told.get(player)!;
    const now = possible(player);
    // Stores the new state before sending, so the next change is compared with what the client
    // knows now. If tokens drop from 4 to 2, for instance, only the exchange that costs 4 is
    // reported.
    told.set(player, now);
    for (const { id } of event.offers(player)) {
      if (before.has(id) === now.has(id)) continue;
      player.push(2267, { id, type: EXCHANGE, state: Number(now.has(id)) });
    }
  }

  // ---- lucky wheel

  const tellSpins = (player: Player) => {
    // Silent in runs without a wheel, since top-ups are reported at any time.
    if (hasTab(player, WHEEL)) player.push(2793, wheel.describe(player, event.findRun(player)!));
  };
  game.actionCounter.listen('toppedUp', tellSpins);

  // A tab has a red dot if a spin is left, an exchange is affordable, or a target is ready to
  // claim, depending on the kind of tab.
  const isDue = (player: Player, tab: string): boolean => {
    if (tab === WHEEL) return wheel.spinsLeft(player, event.findRun(player)!) > 0;
    if (tab === EXCHANGE) return possible(player).size > 0;
    return goals(player, tab).some(({ state }) => state === RewardState.READY);
  };

  const describeTabs = (player: Player) => {
    const run = event.findRun(player);
    // The answer shows the state of the exchange as a red dot, so later changes must be compared
    // with this moment.
    told.set(player, possible(player));
    const tabs = run ? event.plan(run).tabs : [];
    // Targets for top-ups are hidden until payments are unlocked.
    const mayPay = isOpenTo(game, player, ScreenId.RECHARGE);
    const shown = tabs.filter((tab) => mayPay || !asksForMoney(tab));
    return {
      activityInfos: shown.map((key) => ({
        key,
        value3: `tab${key}`,
        value4: Number(isDue(player, key)),
      })),
    };
  };

  return {
    event,
    info: 2261,
    answers: {
      2261: describeTabs,

      2262(player, { type }) {
        const { name = '', rule = '', openPanel = '' } = tabOf(type) ?? {};
        const run = event.findRun(player);
        // Names the topics of the next run at the end of the rule text of each target.
        const preview = run ? `下期：${event.plan(run).next}。` : '';
        const spin = hasTab(player, WHEEL) ? '每份奖励送一次转盘抽奖。' : '';
        const items = goals(player, type).map(
          ({ id, goal, value, state, reward }): ActivityDTO => ({
            id: String(id),
            rule: spin + rule + preview,
            bg: openPanel ? 'hunt' : 'tiers',
            state,
            endTime: event.endTime(player),
            curCount: Math.min(value, goal),
            maxCount: goal,
            reward: describeGoods(reward),
            name,
            openPanel,
          }),
        );
        return { type, items };
      },

      2263(player, { rewardid }) {
        const state = event.claim(player, Number(rewardid));
        // The claim itself adds a spin, so the new number is sent after it.
        player.after(() => tellSpins(player));
        return { ...ok, rewardid, state };
      },

      2265: (player, { type }) => ({
        type,
        exchangeList: type === EXCHANGE && hasTab(player, type) ? exchanges(player) : [],
      }),

      2266(player, { exchangeId }) {
        event.buy(player, exchangeId);
        // Describes the exchange again after the purchase, so count and state include it. The
        // search finds it because buy refuses unknown ids.
        const exchange = exchanges(player).find(({ id }) => id === exchangeId)!;
        return { ...ok, type: EXCHANGE, exchange };
      },

      2791(player) {
        if (!hasTab(player, WHEEL)) refuse(OVER);
        const run = event.findRun(player)!;
        return {
          wheelitem: {
            id: String(run.first),
            bg: 'wheel',
            name: '每份活动奖励送一次抽奖，充值{0}元也送一次',
            endTime: event.endTime(player),
            reward: describeGoods(wheel.prizes(run)),
          },
          type: Number(WHEEL),
          money: wheel.price,
          ...wheel.describe(player, run),
        };
      },

      2792(player) {
        if (!hasTab(player, WHEEL)) refuse(OVER);
        const run = event.findRun(player)!;
        const [key, value] = wheel.spin(player, run);
        // The spins are counted after the draw: with 5 before, the client gets 4.
        return { ...ok, availableCount: wheel.spinsLeft(player, run), reward: { key, value } };
      },
    },

    /**
     * Sends the new tabs at midnight. Clients request them only later, and would close the screen if the player opened
     * a tab that is over.
     */
    newDay(player) {
      // Players without a session are skipped, since they have no client to update.
      if (player.session) player.push(2261, describeTabs(player));
    },

    commands: {
      spins: {
        help: 'Add spins of the event wheel: @ spins 3',
        run(player, count) {
          if (!hasTab(player, WHEEL)) return '转盘活动未开启';
          // Drops fractions and turns text that is not a number into 0: "2.7" adds 2 spins, "abc"
          // none. A negative number lowers the spins given, but spinsLeft never goes below 0.
          wheel.addSpins(player, event.findRun(player)!, Math.trunc(Number(count)) || 0);
          tellSpins(player);
          return undefined;
        },
      },
    },
  };
};
