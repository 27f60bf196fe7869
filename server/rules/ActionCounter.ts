import { guard } from '#engine/faults';
import type { Clock } from './Clock';
import type { Player } from './Player';
import { roleRecord } from './records';

/**
 * Actions that players perform and other features count, in alphabetical order. Most are also counted separately, such
 * as kills for each monster. The comment then says by what.
 */
export type CountedAction =
  | 'activatedLook' // counted by look id
  | 'advancedLook' // counted by look id
  | 'advancedPet' // counted by id of the pet's look
  | 'ateMountPill' // counted by kind of pill
  | 'ateSpiritPill' // counted by kind of spirit pet
  | 'beatMultiBoss' // counted by boss id
  | 'beatPersonalBoss' // counted by boss id
  | 'beatVipBoss' // counted by boss id
  | 'beatWorldBoss'
  | 'beatRival' // victories in the arena
  | 'brokeThrough' // counted by number of the breakthrough
  | 'calledMount' // counted by mount id
  | 'calledPet' // counted by id of the pet's look
  | 'claimedTitle' // counted by title id
  | 'clearedCoupleDungeon' // counted by dungeon number
  | 'clearedFloor' // floors of the tower, counted by floor number
  | 'clearedMaterials' // material dungeons, counted by group of materials
  | 'clearedSevenFloor' // floors of the tower of seven treasures, counted by floor number
  | 'clearedStage' // counted by stage number
  | 'clearedTeamDungeon' // counted by dungeon number
  | 'defended' // counts the waves that were survived
  | 'dispatchedGods' // counted by rarity of the errand
  | 'donated' // donations to the camp, counted by kind of donation
  | 'drew' // prizes drawn, counted by id of the treasure hunt
  | 'enteredPalace'
  | 'fedLook' // counted by look id
  | 'fedMount'
  | 'fedPet'
  | 'fedSpirit'
  | 'finishedEncounter' // counted by encounter id
  | 'forged' // god equipment, counted by equipment slot
  | 'foughtFestivalBoss'
  | 'foughtFormation'
  | 'gaveGift' // gifts to friends
  | 'handedInDailyGoal' // counted by goal id
  | 'handedInGoal' // counted by goal id
  | 'harmedFestivalBoss' // counts the damage in hit points
  | 'joinedCamp' // counted by camp id
  | 'killed' // counted by monster id
  | 'litMeridian' // counted by meridian number
  | 'loggedIn' // at most once a day
  | 'openedDailyBox' // counted by box id
  | 'raisedBody' // lights of the holy body, counted by number of the light
  | 'raisedDivineBook' // counted by number of the divine art
  | 'raisedFormation' // counted by id of the formation of magic treasures
  | 'raisedGod' // counted by god id
  | 'raisedMountFlight'
  | 'raisedMountStar' // counted by mount id
  | 'raisedRune' // counted by rune slot
  | 'raisedSkill' // counted by skill id
  | 'raisedSpirit' // counted by kind of spirit pet
  | 'raisedSpiritFate' // counted by id of the group of spirit pets
  | 'raisedTitle' // counted by title id
  | 'raisedWeapon' // counted by number of the divine weapon
  | 'reachedLevel' // counted by level
  | 'reachedTask' // counted by task id
  | 'refinedRune' // counted by rune slot
  | 'setGem' // counted by equipment slot
  | 'smelted' // counted by rarity of the equipment
  | 'spent' // counts pieces, including money, counted by item id
  | 'starred' // counted by equipment slot
  | 'strengthened' // counted by equipment slot
  | 'toppedUp' // counts yuan
  | 'unlockedClue' // counted by clue id
  | 'wokeGod' // counted by god id
  | 'wore'; // counted by rarity of the equipment

/** Kills of all kinds of bosses. */
export const bossKills: readonly CountedAction[] = [
  'beatPersonalBoss',
  'beatMultiBoss',
  'beatVipBoss',
  'beatWorldBoss',
];

/** Counts by action, and by action with its key: "killed" and "killed:101". */
type Counts = Partial<Record<string, number>>;

/** Days for which daily counts are kept. No event lasts longer. */
const DAYS_KEPT = 40;

const actionCounts = roleRecord('deeds', () => ({
  total: {} as Counts,
  days: {} as Record<number, Counts>,
}));

type Listener = (player: Player, key: string, count: number) => void;

/** Counts the actions of players. A feature reports each action once; tasks, goals and events read the counts. */
export class ActionCounter {
  private readonly listeners = new Map<CountedAction, Listener[]>();
  private readonly watchers: ((player: Player, deed: CountedAction) => void)[] = [];

  constructor(private readonly clock: Clock) {}

  report(player: Player, deed: CountedAction, key: string | number = '', count = 1): void {
    const { total, days } = actionCounts(player);
    const { day } = this.clock;
    if (!days[day]) {
      days[day] = {};
      for (const old in days) if (Number(old) <= day - DAYS_KEPT) delete days[old];
    }
    const names = key === '' ? [deed] : [deed, `${deed}:${key}`];
    for (const counts of [total, days[day]]) {
      for (const name of names) counts[name] = (counts[name] ?? 0) + count;
    }
    // An error in a listener must not stop the fight.
    for (const listener of this.listeners.get(deed) ?? []) {
      guard(listener, undefined, [player, String(key), count]);
    }
    for (const watcher of this.watchers) guard(watcher, undefined, [player, deed]);
  }

  /**
   * Returns how often the player has performed the action, with this key or with any. `since` and `until` limit the
   * count to a range of server days, both included.
   */
  count(
    player: Player,
    deed: CountedAction,
    key: string | number = '',
    since?: number,
    until = Number.POSITIVE_INFINITY,
  ): number {
    const name = key === '' ? deed : `${deed}:${key}`;
    const { total, days } = actionCounts(player);
    if (since === undefined) return total[name] ?? 0;
    let sum = 0;
    for (const day in days) {
      if (since <= Number(day) && Number(day) <= until) sum += days[day]![name] ?? 0;
    }
    return sum;
  }

  listen(deed: CountedAction, listener: Listener): void {
    this.listeners.set(deed, [...(this.listeners.get(deed) ?? []), listener]);
  }

  /** Listens to all actions. */
  listenToAll(watcher: (player: Player, deed: CountedAction) => void): void {
    this.watchers.push(watcher);
  }
}
