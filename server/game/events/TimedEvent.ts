import type { EntryDTO6, Requests } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import { sendMail } from '#server/game/social/mail/mail';
import type { ActionCounter, CountedAction } from '#server/rules/ActionCounter';
import type { Player } from '#server/rules/Player';
import { roleRecord, worldRecord } from '#server/rules/records';
import { refuse } from '#server/rules/refuse';
import type { ItemCount } from '#tables/columns';
import { RewardState } from '#tables/event/RewardState';
import { calendar, type Run } from './calendar';
import { competitorsIn, type Race, rewardOfPlace, type Standing, standingsOf } from './race';

/** Measures a player's progress in one run of an event. */
export interface Measure {
  (deeds: ActionCounter, player: Player, run: Run): number;
  /** Actions that can change the progress. Any action if missing. */
  deeds?: readonly CountedAction[];
}

/** Creates a measure that adds up actions of a run: `sumOf('killed')`, `sumOf('spent', '10002')`. */
export function sumOf(
  deed: CountedAction | readonly CountedAction[],
  key?: string | number,
): Measure {
  const all = [deed].flat();
  const measure: Measure = (deeds, player, { first, last }) =>
    all.reduce((sum, each) => sum + deeds.count(player, each, key, first, last), 0);
  return Object.assign(measure, { deeds: all });
}

export interface Target {
  measure: Measure;
  goal: number;
  reward: readonly ItemCount[];
  /** Number of days from the start of the run until the target appears. Default: 0. */
  waits?: number;
}

export interface Offer {
  goods: readonly ItemCount[];
  price: readonly ItemCount[];
  /** Maximum number of purchases per player and run. */
  limit: number;
}

/**
 * Content of one run of an event. It depends only on the run, so that the rewards of past runs can still be determined.
 */
export interface Plan {
  /** Name of the event in the mail at its end. */
  name: string;
  targets?: readonly Target[];
  offers?: readonly Offer[];
  race?: Race;
}

/** A server feature for a timed event. */
export interface EventFeature extends ServerFeature {
  event: TimedEvent;
  /** Request whose reply describes the whole event. The reply is sent again after changes by developer commands. */
  info: keyof Requests;
}

/** Error codes for refused claims. Each event uses one of these two groups. */
export const claimRefusals = {
  brief: { AHEAD: 5051, OVER: 5051, OPEN: 5052, CLAIMED: 5053 },
  precise: { AHEAD: 8301, OVER: 8302, OPEN: 8303, CLAIMED: 8304 },
} as const;
/** Error codes for refused purchases, unless an event has its own. */
export const saleRefusals = { UNKNOWN: 8401, OVER: 8402, SOLD_OUT: 8403, AHEAD: 8404 } as const;

/** Maximum number of targets and of offers in a run. Their ids start at this number times the run's first day. */
const IDS = 100;

/** Data of a player for one run of an event: claimed targets, purchases, and a score. */
interface Deals {
  claimed: number[];
  bought: Partial<Record<string, number>>;
  /** Score added by developer commands. */
  score: number;
  isReached?: boolean;
}

/** Players' claims, purchases and scores, by event and first day of the run. */
const deals = roleRecord('events', () => ({}) as Record<string, Deals>);
/** Days on which developers have started events, by event. */
const extraDays = worldRecord('extraEvents', () => ({}) as Partial<Record<string, number>>);

/** An offer with all fields that the event's plan adds. */
type OfferOf<P extends Plan> = Offer & NonNullable<P['offers']>[number];
type TargetOf<P extends Plan> = Target & NonNullable<P['targets']>[number];

interface Options {
  refusals?: (typeof claimRefusals)[keyof typeof claimRefusals];
  sale?: Partial<Record<keyof typeof saleRefusals, number>>;
  /** Returns how often each target can be claimed. Default: once. */
  claims?(player: Player, run: Run): number;
  /** Called at the end of each day of a run. */
  dayEnded?(player: Player, run: Run, day: number): void;
  /** Called when a player who is online has reached another target. */
  reached?(player: Player, target: number): void;
  /** Returns other items that a player has earned in a run but not claimed. They are mailed at the end of the run. */
  leftOver?(player: Player, run: Run): readonly ItemCount[];
}

/**
 * A timed event with all its runs. To add one, schedule it in `calendar.ts`, and define its content in a file like
 * this, which `features.ts` lists:
 *
 * ```ts
 * export const hunt = (game: Game): EventFeature => {
 *   const event = new TimedEvent(game, ScreenId.HUNT, (run) => ({
 *     name: '猎妖大赛',
 *     targets: [{ measure: sumOf('killed'), goal: 500, reward: [[Chest.BRONZE, 1]] }],
 *   }));
 *   return {
 *     event,
 *     info: 2911,
 *     answers: {
 *       2911: (player) => ({ targets: event.targets(player), endTime: event.endTime(player) }),
 *       2914: (player, { id }) => ({ ...ok, id, state: event.claim(player, id) }),
 *     },
 *   };
 * };
 * ```
 *
 * It counts the actions of players since the start of a run, sells offers within their limits, ranks players among
 * bots, and saves what they have claimed and bought. At the end, it mails unclaimed rewards and the reward for the
 * player's place. Goods that are paid for with real money or with an action go through `handOver`.
 *
 * Clients request the event after each login and ten seconds after midnight. The client's feature adds a function to
 * `eventData` that returns whether to show the event's icon. `src/events/frame/` contains the countdown, the order of
 * rewards and the confirmation of purchases.
 */
export class TimedEvent<P extends Plan = Plan> {
  private readonly plans = new Map<string, P>();
  /** Ids of the claimable targets that each player has been notified of. */
  private readonly told = new WeakMap<Player, Set<number>>();
  /** Players whose client was last told that the event is on. */
  private readonly toldOn = new WeakSet<Player>();

  constructor(
    private readonly game: Game,
    readonly screen: number,
    private readonly makePlan: (run: Run) => P,
    private readonly options: Options = {},
  ) {
    if (options.reached)
      game.actionCounter.listenToAll((player, deed) => this.tellReached(player, deed));
  }

  // ---- runs of the event

  /**
   * Returns the run that includes a day, which is today by default. Some events have separate runs for each player,
   * which begin when the role is created.
   */
  findRun(player: Player, day = this.game.clock.day): Run | undefined {
    const { clock } = this.game;
    const creationDay = clock.dayOf(player.role.ctime ?? clock.opening);
    const weekday = new Date(clock.startOf(day)).getDay();
    const run = calendar[this.screen]?.({ day, creationDay, weekday });
    return (
      run ?? (extraDays(this.game)[this.screen] === day ? { first: day, last: day } : undefined)
    );
  }

  /**
   * Returns whether to answer a client that requests the event. A client that is told that the event is over may hide
   * its icon until the app starts again. So it is told only on the day after a run, or if the last reply said that the
   * event was on.
   */
  shouldAnswer(player: Player): boolean {
    const wasToldOn = this.toldOn.delete(player);
    const isOn = Boolean(this.findRun(player));
    if (isOn) this.toldOn.add(player);
    return isOn || wasToldOn || Boolean(this.findRun(player, this.game.clock.day - 1));
  }

  plan(run: Run): P {
    const key = `${run.first}-${run.last}`;
    const plan = this.plans.get(key) ?? this.makePlan(run);
    this.plans.set(key, plan);
    return plan;
  }

  /** Returns the end of the current run, or 0 without one. */
  endTime(player: Player): number {
    const run = this.findRun(player);
    return run ? this.game.clock.startOf(run.last + 1) : 0;
  }

  /** Starts the event until midnight, regardless of the calendar. */
  beginNow(): void {
    extraDays(this.game)[this.screen] = this.game.clock.day;
  }

  /**
   * Returns the player's claims and purchases in a run. For past runs, whose data has been deleted, it returns an empty
   * record without saving it.
   */
  private deals(player: Player, { first, last }: Run): Deals {
    const all = deals(player);
    const key = `${this.screen}:${first}`;
    const known = all[key] ?? { claimed: [], bought: {}, score: 0 };
    if (last >= this.game.clock.day) all[key] = known;
    return known;
  }

  // ---- targets and their rewards

  /**
   * Returns the targets in the order of the plan: all, or only those that an action can change. Reached targets of a
   * past run count as claimed, because their rewards came by mail.
   */
  targets(player: Player, run = this.findRun(player), deed?: CountedAction) {
    if (!run) return [];
    const { claimed, isReached } = this.deals(player, run);
    const { day } = this.game.clock;
    const isOver = run.last < day;
    const most = this.options.claims?.(player, run) ?? 1;
    const targets = (this.plan(run).targets ?? []) as readonly TargetOf<P>[];
    return targets.flatMap((target, index) => {
      const moves = !deed || (target.measure.deeds?.includes(deed) ?? true);
      if (!moves || run.first + (target.waits ?? 0) > day) return [];
      const id = IDS * run.first + index;
      const value = isReached ? target.goal : target.measure(this.game.actionCounter, player, run);
      const times = claimed.filter((each) => each === id).length;
      const reached = isOver || times >= most ? RewardState.CLAIMED : RewardState.READY;
      const left = value < target.goal ? 0 : most - times;
      const state = value < target.goal ? RewardState.OPEN : reached;
      return { ...target, id, value, state, claimed: times, left };
    });
  }

  hasReady(player: Player): boolean {
    return this.targets(player).some(({ state }) => state === RewardState.READY);
  }

  /** Gives the reward of a target. Returns its new state. */
  claim(player: Player, id: number): number {
    const { refusals = claimRefusals.brief } = this.options;
    const run = this.findRun(player);
    const first = Math.floor(id / IDS);
    if (!run || first < run.first) refuse(refusals.OVER);
    if (first > run.first) refuse(refusals.AHEAD);
    const target = this.targets(player).find((each) => each.id === id);
    if (!target || target.state === RewardState.OPEN) refuse(refusals.OPEN);
    if (target.state === RewardState.CLAIMED) refuse(refusals.CLAIMED);
    this.deals(player, run).claimed.push(id);
    this.game.goods.give(player, target.reward);
    return target.left > 1 ? RewardState.READY : RewardState.CLAIMED;
  }

  /** Marks the player's claimable targets as announced, so that only later ones are announced. */
  remember(player: Player): void {
    this.told.set(player, new Set(this.readyIds(player)));
  }

  private tellReached(player: Player, deed: CountedAction): void {
    const told = this.told.get(player);
    if (!told || !player.session) return;
    for (const id of this.readyIds(player, deed)) {
      if (told.has(id)) continue;
      told.add(id);
      this.options.reached!(player, id);
    }
  }

  private readyIds(player: Player, deed?: CountedAction): number[] {
    return this.targets(player, this.findRun(player), deed).flatMap(({ id, state }) =>
      state === RewardState.READY ? [id] : [],
    );
  }

  // ---- offers for sale

  offers(player: Player, run = this.findRun(player)) {
    if (!run) return [];
    const offers = (this.plan(run).offers ?? []) as readonly OfferOf<P>[];
    const { bought } = this.deals(player, run);
    return offers.map((offer, index) => {
      const id = String(IDS * run.first + index);
      return { ...offer, id, bought: bought[id] ?? 0 };
    });
  }

  /** Sells an offer: takes the price and gives the goods. Returns how often the player has bought the offer. */
  buy(player: Player, id: string): number {
    const refusals = { ...saleRefusals, ...this.options.sale };
    const run = this.findRun(player);
    const first = Math.floor(Number(id) / IDS);
    if (!run || first < run.first) refuse(refusals.OVER);
    if (first > run.first) refuse(refusals.AHEAD);
    const offer = this.offers(player).find((each) => each.id === id) ?? refuse(refusals.UNKNOWN);
    if (offer.bought >= offer.limit) refuse(refusals.SOLD_OUT);
    this.game.goods.take(player, offer.price);
    return this.handOver(player, id);
  }

  /** Gives the goods of an offer that has already been paid for. Returns how often the player has bought the offer. */
  handOver(player: Player, id: string): number {
    const offer = this.offers(player).find((each) => each.id === id);
    if (!offer) return 0;
    this.deals(player, this.findRun(player)!).bought[id] = offer.bought + 1;
    this.game.goods.give(player, offer.goods);
    return offer.bought + 1;
  }

  // ---- race against bots

  /** Returns the player's score in the race of a run. */
  score(player: Player, run: Run): number {
    const done = this.plan(run).race?.measure(this.game.actionCounter, player, run) ?? 0;
    return done + this.deals(player, run).score;
  }

  /** Returns all players and bots with a place in the race, the first one first. */
  standings(run: Run): Standing[] {
    const { race } = this.plan(run);
    return race ? standingsOf(this.game, race, run, (player) => this.score(player, run)) : [];
  }

  /** Returns the player's place in the race, counted from 1, or 0 without one. */
  placeOf(player: Player, run: Run): number {
    return this.standings(run).findIndex((each) => each.player === player) + 1;
  }

  /** Returns the sum of all scores in the race, including those of bots. */
  total(run: Run): number {
    const { race } = this.plan(run);
    const all = race
      ? competitorsIn(this.game, race, run, (player) => this.score(player, run))
      : [];
    return all.reduce((sum, { value }) => sum + value, 0);
  }

  // ---- developer commands

  /** Forgets everything that the player has claimed and bought in this run. */
  startAnew(player: Player): void {
    const run = this.findRun(player);
    if (run) delete deals(player)[`${this.screen}:${run.first}`];
  }

  reachAll(player: Player): void {
    const run = this.findRun(player);
    if (run) this.deals(player, run).isReached = true;
  }

  addScore(player: Player, score: number): void {
    const run = this.findRun(player);
    if (run) this.deals(player, run).score += score;
  }

  // ---- remaining rewards at the end of a run

  /** Mails the remaining rewards of a run that ended with this day. Has to be called exactly once for each day. */
  settle(player: Player, day: number): void {
    const run = this.findRun(player, day);
    if (run) this.options.dayEnded?.(player, run, day);
    if (run?.last !== day) return;
    const { name, race } = this.plan(run);
    const unclaimed = this.targets(player, run).flatMap(({ left, reward }) =>
      Array.from({ length: left }, () => reward).flat(),
    );
    const place = this.placeOf(player, run);
    const goods = [
      ...unclaimed,
      ...(race ? rewardOfPlace(race, place) : []),
      ...(this.options.leftOver?.(player, run) ?? []),
    ];
    delete deals(player)[`${this.screen}:${run.first}`];
    if (goods.length === 0) return;
    const told = place ? `您获得了第${place}名，` : '';
    const content = `活动已结束，${told}未领取的奖励已为您送达，请查收。`;
    sendMail(this.game, player, { title: name, content, goods });
  }
}

/** Converts items to the form of event messages. */
export const describeGoods = (goods: readonly ItemCount[]): EntryDTO6[] =>
  goods.map(([key, value]) => ({ key, value }));
