import { guard } from '#engine/faults';
import { TaskEvent } from '#tables/task/TaskEvent';
import type { ActionCounter, CountedAction } from './ActionCounter';
import type { Player } from './Player';

/** Condition in the table row of a task or goal. */
interface Asked {
  completeEventId: number;
  completeEventConfig: readonly number[];
}

/**
 * Describes how to measure a player's progress with one `TaskEvent`. `values` come from the table row of the task or
 * goal.
 */
interface Measure {
  /** Action that changes the progress. */
  deed: CountedAction;
  /** Returns the id that the action must concern, such as that of a monster. By default, the action always counts. */
  key?(values: readonly number[]): number;
  /**
   * Returns the progress from the current state of the hero, such as its level. By default, the number of actions
   * counts.
   */
  reached?(player: Player, values: readonly number[]): number;
  /** Whether the action can be repeated without end. Then actions before the start of a task don't count. */
  neverEnds?: boolean;
}

type Listener = (player: Player) => void;

/** Measures the progress of tasks and goals by `TaskEvent`. Features add measures that need their own data. */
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

  /** Returns the action that changes the progress with a `TaskEvent`. */
  deedOf(event: number): CountedAction | undefined {
    return this.measures.get(event)?.deed;
  }

  /** Returns whether a task includes actions from before its start. */
  countsForEver({ completeEventId }: Asked): boolean {
    return !this.measures.get(completeEventId)?.neverEnds;
  }

  /** Returns the player's progress with a task or goal. With `since`, only actions from that server day on count. */
  count(player: Player, { completeEventId, completeEventConfig }: Asked, since?: number): number {
    const measure = this.measures.get(completeEventId);
    if (!measure) return 0;
    const { deed, key, reached } = measure;
    if (reached) return reached(player, completeEventConfig);
    return this.deeds.count(player, deed, key?.(completeEventConfig), since);
  }

  /** Calls the listener when a player may have made progress. */
  listen(listener: Listener): void {
    this.listeners.push(listener);
  }
}
