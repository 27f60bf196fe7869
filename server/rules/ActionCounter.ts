import { guard } from '#engine/faults';
import type { Clock } from './Clock';
import type { Player } from './Player';
import { roleRecord } from './records';

/**
 * Actions that players perform and other features count, in alphabetical order. Most are counted by a key, too: the
 * comment says what it stands for.
 */
export type CountedAction =
  | 'activatedLook' // key: look id
  | 'advancedLook' // key: look id
  | 'advancedPet' // key: id of the pet's look
  | 'ateMountPill' // key: kind of pill
  | 'ateSpiritPill' // key: kind of spirit pet
  | 'beatMultiBoss' // key: boss id
  | 'beatPersonalBoss' // key: boss id
  | 'beatVipBoss' // key: boss id
  | 'beatWorldBoss'
  | 'beatRival' // victories in the arena
  | 'brokeThrough' // key: number of the breakthrough
  | 'calledMount' // key: mount id
  | 'calledPet' // key: id of the pet's look
  | 'claimedTitle' // key: title id
  | 'clearedCoupleDungeon' // key: dungeon number
  | 'clearedFloor' // floors of the tower; key: floor number
  | 'clearedMaterials' // material dungeons; key: group of materials
  | 'clearedSevenFloor' // floors of the tower of seven treasures; key: floor number
  | 'clearedStage' // key: stage number
  | 'clearedTeamDungeon' // key: dungeon number
  | 'defended' // counts the waves that were survived
  | 'dispatchedGods' // key: rarity of the errand
  | 'donated' // donations to the camp; key: kind of donation
  | 'drew' // counts single draws; key: id of the hunt
  | 'enteredPalace'
  | 'fedLook' // key: look id
  | 'fedMount'
  | 'fedPet'
  | 'fedSpirit'
  | 'finishedEncounter' // key: encounter id
  | 'forged' // god equipment; key: equipment slot
  | 'foughtFestivalBoss'
  | 'foughtFormation'
  | 'gaveGift' // gifts to friends
  | 'handedInDailyGoal' // key: goal id
  | 'handedInGoal' // key: goal id
  | 'harmedFestivalBoss' // counts the damage in hit points
  | 'joinedCamp' // key: camp id
  | 'killed' // key: monster id
  | 'litMeridian' // key: meridian number
  | 'loggedIn' // at most once a day
  | 'openedDailyBox' // key: box id
  | 'raisedBody' // key: number of the body's light
  | 'raisedDivineBook' // key: number of the divine art
  | 'raisedFormation' // key: id of the formation of magic treasures
  | 'raisedGod' // key: god id
  | 'raisedMountFlight'
  | 'raisedMountStar' // key: mount id
  | 'raisedRune' // key: rune slot
  | 'raisedSkill' // key: skill id
  | 'raisedSpirit' // key: kind of spirit pet
  | 'raisedSpiritFate' // key: id of the group of spirit pets
  | 'raisedTitle' // key: title id
  | 'raisedWeapon' // key: number of the divine weapon
  | 'reachedLevel' // key: level
  | 'reachedTask' // key: task id
  | 'refinedRune' // key: rune slot
  | 'setGem' // key: equipment slot
  | 'smelted' // key: rarity of the equipment
  | 'spent' // counts pieces, including money; key: item id
  | 'starred' // key: equipment slot
  | 'strengthened' // key: equipment slot
  | 'toppedUp' // counts yuan
  | 'unlockedClue' // key: clue id
  | 'wokeGod' // key: god id
  | 'wore'; // key: rarity of the equipment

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
