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

/** How far a player has come in a run. */
export interface Measure {
  (deeds: ActionCounter, player: Player, run: Run): number;
  /** What brings players on; it may be anything unless told. */
  deeds?: readonly CountedAction[];
}

/** Counts deeds from the first day of a run to its last: `sumOf('killed')`, `sumOf('spent', '10002')`. */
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
  /** So many days after the run has begun nobody knows of it yet; none unless told. */
  waits?: number;
}

export interface Offer {
  goods: readonly ItemCount[];
  price: readonly ItemCount[];
  /** How often each player may buy it in a run. */
  limit: number;
}

/** What an event brings in one run. It follows from the run alone, so that also past ones can be settled. */
export interface Plan {
  /** Heads the mail that comes at the end. */
  name: string;
  targets?: readonly Target[];
  offers?: readonly Offer[];
  race?: Race;
}

/** What an event's file gives to the server. */
export interface EventFeature extends ServerFeature {
  event: TimedEvent;
  /** The request whose reply tells all about the event. Developers have it sent when they change something. */
  info: keyof Requests;
}

/** Why a claim is refused. Events have one of these two groups of texts. */
export const claimRefusals = {
  brief: { AHEAD: 5051, OVER: 5051, OPEN: 5052, CLAIMED: 5053 },
  precise: { AHEAD: 8301, OVER: 8302, OPEN: 8303, CLAIMED: 8304 },
} as const;
/** Why a purchase is. An event may have texts of its own. */
export const saleRefusals = { UNKNOWN: 8401, OVER: 8402, SOLD_OUT: 8403, AHEAD: 8404 } as const;

/** So many targets, and so many offers, have room in a run. Their ids begin with its first day. */
const IDS = 100;

/** What a player has done with the targets and offers of a run. */
interface Deals {
  claimed: number[];
  bought: Partial<Record<string, number>>;
  /** What developers have added. */
  score: number;
  isReached?: boolean;
}

/** By event and first day. */
const deals = roleRecord('events', () => ({}) as Record<string, Deals>);
/** The day on which a developer has let an event take place. */
const extraDays = worldRecord('extraEvents', () => ({}) as Partial<Record<string, number>>);

/** With all that a plan says of it. */
type OfferOf<P extends Plan> = Offer & NonNullable<P['offers']>[number];
type TargetOf<P extends Plan> = Target & NonNullable<P['targets']>[number];

interface Options {
  refusals?: (typeof claimRefusals)[keyof typeof claimRefusals];
  sale?: Partial<Record<keyof typeof saleRefusals, number>>;
  /** How often each target can be claimed: once unless told. */
  claims?(player: Player, run: Run): number;
  /** A day of a run is over, before the run itself may be. */
  dayEnded?(player: Player, run: Run, day: number): void;
  /** Somebody who is online can claim one more. */
  reached?(player: Player, target: number): void;
  /** What else a player has earned in a run and not fetched before it ended. */
  leftOver?(player: Player, run: Run): readonly ItemCount[];
}

/**
 * An event with all its runs. To add one, write when it is on into `calendar.ts`, and what it brings into a file like this,
 * which `features.ts` lists:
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
 * It counts what players have done since a run began, sells within limits, ranks them among neighbours, and keeps what they
 * have claimed and bought. At the end it mails what they have reached but not claimed, and the reward of their place. What
 * is paid with real money, or given in exchange for a deed, goes through `handOver`.
 *
 * The client asks for everything anew after each login and ten seconds after midnight. Its feature enters in `eventData`
 * what the icon waits for; `src/events/frame/` has the countdown, the order of rewards and the question before a purchase.
 */
export class TimedEvent<P extends Plan = Plan> {
  private readonly plans = new Map<string, P>();
  /** The targets of which players know that they can be claimed. */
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

  // ---- runs

  /** The run on a day, today unless told. Some events begin for each player with its role. */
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
   * Returns whether to answer a client that requests the event. Once it hears that nothing is on, it may hide the icon until
   * the app starts again. So it hears that only on the day after a run, or later if it was last told that the event is on.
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

  /** When the present run ends; 0 without one. */
  endTime(player: Player): number {
    const run = this.findRun(player);
    return run ? this.game.clock.startOf(run.last + 1) : 0;
  }

  /** Until midnight it is on, whatever the calendar says. */
  beginNow(): void {
    extraDays(this.game)[this.screen] = this.game.clock.day;
  }

  /** Those of a past run that is settled are gone, and don't come back for who looks at it once more. */
  private deals(player: Player, { first, last }: Run): Deals {
    const all = deals(player);
    const key = `${this.screen}:${first}`;
    const known = all[key] ?? { claimed: [], bought: {}, score: 0 };
    if (last >= this.game.clock.day) all[key] = known;
    return known;
  }

  // ---- targets

  /**
   * In the order of the plan, all or those that a deed brings nearer. What was reached in a past run is claimed: it has come
   * by mail.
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

  /** Gives the reward of a target and returns its new state. */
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

  /** What can be claimed already is no news. */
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

  // ---- offers

  offers(player: Player, run = this.findRun(player)) {
    if (!run) return [];
    const offers = (this.plan(run).offers ?? []) as readonly OfferOf<P>[];
    const { bought } = this.deals(player, run);
    return offers.map((offer, index) => {
      const id = String(IDS * run.first + index);
      return { ...offer, id, bought: bought[id] ?? 0 };
    });
  }

  /** Takes the price, gives the goods, and returns how many the player has bought by now. */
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

  /** Gives what has been paid already. */
  handOver(player: Player, id: string): number {
    const offer = this.offers(player).find((each) => each.id === id);
    if (!offer) return 0;
    this.deals(player, this.findRun(player)!).bought[id] = offer.bought + 1;
    this.game.goods.give(player, offer.goods);
    return offer.bought + 1;
  }

  // ---- the race

  /** How far the player is in the race of a run. */
  score(player: Player, run: Run): number {
    const done = this.plan(run).race?.measure(this.game.actionCounter, player, run) ?? 0;
    return done + this.deals(player, run).score;
  }

  /** Who has a place, the first one first. */
  standings(run: Run): Standing[] {
    const { race } = this.plan(run);
    return race ? standingsOf(this.game, race, run, (player) => this.score(player, run)) : [];
  }

  /** From 1 on; 0 for who has none. */
  placeOf(player: Player, run: Run): number {
    return this.standings(run).findIndex((each) => each.player === player) + 1;
  }

  /** What everybody has brought together, neighbours included. */
  total(run: Run): number {
    const { race } = this.plan(run);
    const all = race
      ? competitorsIn(this.game, race, run, (player) => this.score(player, run))
      : [];
    return all.reduce((sum, { value }) => sum + value, 0);
  }

  // ---- for developers

  /** As if nothing had been claimed or bought in this run. */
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

  // ---- the end

  /** Mails what is left when a run has ended with this day. Whoever calls it sees to it that each day comes once. */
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

/** As clients read them in events. */
export const describeGoods = (goods: readonly ItemCount[]): EntryDTO6[] =>
  goods.map(([key, value]) => ({ key, value }));
