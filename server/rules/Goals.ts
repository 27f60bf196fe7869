import { guard } from '#engine/faults';
import { TaskEvent } from '#tables/task/TaskEvent';
import type { ActionCounter, CountedAction } from './ActionCounter';
import type { Player } from './Player';

/** What rows of tasks and goals ask for. */
interface Asked {
  completeEventId: number;
  completeEventConfig: readonly number[];
}

/** How far a player is with an event, with the values of the row that asks for it. */
interface Measure {
  /** What brings the player on. */
  deed: CountedAction;
  /** What the deed is done to; anything unless told. */
  key?(values: readonly number[]): number;
  /** For what the hero is or has. Without it the deeds are counted. */
  reached?(player: Player, values: readonly number[]): number;
  /** There is always more of it, so what was done before a task began does not count. */
  neverEnds?: boolean;
}

type Listener = (player: Player) => void;

/** What completes tasks and goals, by `TaskEvent`. Features add what the hero is or has through them. */
export class Goals {
  private readonly measures = new Map<number, Measure>();
  private readonly listeners: Listener[] = [];

  constructor(private readonly deeds: ActionCounter) {
    this.measure(TaskEvent.KILL, {
      deed: 'killed',
      key: ([monster]) => monster!,
      neverEnds: true,
    });
    this.measure(TaskEvent.KILL_ANY, { deed: 'killed', neverEnds: true });
    this.measure(TaskEvent.SMELT, { deed: 'smelted', neverEnds: true });
    this.measure(TaskEvent.STAR, { deed: 'starred' });
    this.measure(TaskEvent.GEM, { deed: 'setGem' });
    this.measure(TaskEvent.MULTI_BOSS, { deed: 'beatMultiBoss' });
    this.measure(TaskEvent.GIFT, { deed: 'gaveGift' });
    this.measure(TaskEvent.COUPLE_DUNGEON, { deed: 'clearedCoupleDungeon' });
    this.measure(TaskEvent.ARENA, { deed: 'beatRival' });
    this.measure(TaskEvent.ACHIEVEMENT, { deed: 'handedInGoal' });
    this.measure(TaskEvent.LOGIN, { deed: 'loggedIn' });
    this.measure(TaskEvent.DRAW, { deed: 'drew' });
    this.measure(TaskEvent.DAILY_GOAL, { deed: 'handedInDailyGoal' });
    this.measure(TaskEvent.RAISE_SKILLS, { deed: 'raisedSkill' });
    this.measure(TaskEvent.FEED_PET, { deed: 'fedPet' });
    this.measure(TaskEvent.LONE_BOSS, { deed: 'beatPersonalBoss', key: ([boss]) => boss! });
    this.measure(TaskEvent.ENCOUNTER, { deed: 'finishedEncounter' });
    this.measure(TaskEvent.MERIDIAN, { deed: 'litMeridian' });
    this.measure(TaskEvent.FORGE, { deed: 'forged' });
    this.measure(TaskEvent.DONATION, { deed: 'donated' });
    this.measure(TaskEvent.PALACE, { deed: 'enteredPalace' });
    this.measure(TaskEvent.FORMATION, { deed: 'foughtFormation' });
    this.measure(TaskEvent.DIVINE_WEAPON, { deed: 'raisedWeapon' });
    this.measure(TaskEvent.BREAKTHROUGH, {
      deed: 'brokeThrough',
      reached: ({ rebirth }) => rebirth,
    });
    this.measure(TaskEvent.LEVEL, { deed: 'reachedLevel', reached: ({ role }) => role.level });
  }

  measure(event: number, measure: Measure): void {
    this.measures.set(event, measure);
    this.deeds.listen(measure.deed, (player) => {
      for (const listener of this.listeners) guard(listener, undefined, [player]);
    });
  }

  /** What brings players on with an event. */
  deedOf(event: number): CountedAction | undefined {
    return this.measures.get(event)?.deed;
  }

  /** Whether a task counts what was done before it began. */
  countsForEver({ completeEventId }: Asked): boolean {
    return !this.measures.get(completeEventId)?.neverEnds;
  }

  /** How far the player is: for ever, or since the beginning of a day of the server. */
  count(player: Player, { completeEventId, completeEventConfig }: Asked, since?: number): number {
    const measure = this.measures.get(completeEventId);
    if (!measure) return 0;
    const { deed, key, reached } = measure;
    if (reached) return reached(player, completeEventConfig);
    return this.deeds.count(player, deed, key?.(completeEventConfig), since);
  }

  /** Somebody may have come on with something. */
  listen(listener: Listener): void {
    this.listeners.push(listener);
  }
}
