import { guard } from '#engine/faults';
import type { Clock } from './Clock';
import type { Player } from './Player';
import { roleRecord } from './records';

/** All that players do and others count, one a line in alphabetical order. Behind it: what the key names. */
export type CountedAction =
  | 'activatedLook' // its id
  | 'advancedLook' // its id
  | 'advancedPet' // a look's id
  | 'ateMountPill' // its kind
  | 'ateSpiritPill' // the kind of spirit
  | 'beatMultiBoss' // its number
  | 'beatPersonalBoss' // its number
  | 'beatVipBoss' // its number
  | 'beatWorldBoss'
  | 'beatRival' // in the arena
  | 'brokeThrough' // the stage reached
  | 'calledMount' // its id
  | 'calledPet' // a look's id
  | 'claimedTitle' // its id
  | 'clearedCoupleDungeon' // its number
  | 'clearedFloor' // of the tower, its number
  | 'clearedMaterials' // the group
  | 'clearedSevenFloor' // of the tower of seven treasures, its number
  | 'clearedStage' // its number
  | 'clearedTeamDungeon' // its number
  | 'defended' // the waves that were stood
  | 'dispatchedGods' // the errand's quality
  | 'donated' // to the camp, which way
  | 'drew' // the hunt's number; counted by the draw
  | 'enteredPalace'
  | 'fedLook' // its id
  | 'fedMount'
  | 'fedPet'
  | 'fedSpirit'
  | 'finishedEncounter' // its number
  | 'forged' // a part of the god equipment
  | 'foughtFestivalBoss'
  | 'foughtFormation'
  | 'gaveGift' // to a friend
  | 'handedInDailyGoal' // its id
  | 'handedInGoal' // its id
  | 'harmedFestivalBoss' // counted by the hit points
  | 'joinedCamp' // its id
  | 'killed' // a monster's id
  | 'litMeridian' // its number
  | 'loggedIn' // once a day
  | 'openedDailyBox' // its id
  | 'raisedBody' // which of its lights
  | 'raisedDivineBook' // the art
  | 'raisedFormation' // its id
  | 'raisedGod' // its id
  | 'raisedMountFlight'
  | 'raisedMountStar' // a mount's id
  | 'raisedRune' // the part
  | 'raisedSkill' // a skill's id
  | 'raisedSpirit' // its kind
  | 'raisedSpiritFate' // a group's number
  | 'raisedTitle' // its id
  | 'raisedWeapon' // a divine weapon's number
  | 'reachedLevel' // the level
  | 'reachedTask' // its id
  | 'refinedRune' // the part
  | 'setGem' // the part
  | 'smelted' // a piece of gear's rarity
  | 'spent' // an item's id, money included; counted by the piece
  | 'starred' // the part
  | 'strengthened' // the part
  | 'toppedUp' // what a purchase has cost, counted in yuan
  | 'unlockedClue' // its id
  | 'wokeGod' // its id
  | 'wore'; // a piece of gear's rarity

/** For whoever counts bosses of all kinds. */
export const bossKills: readonly CountedAction[] = [
  'beatPersonalBoss',
  'beatMultiBoss',
  'beatVipBoss',
  'beatWorldBoss',
];

/** How often, by the deed alone and by the deed with its key: "killed" and "killed:101". */
type Counts = Partial<Record<string, number>>;

/** Events that count since a date last no longer. */
const DAYS_KEPT = 40;

const tally = roleRecord('deeds', () => ({
  total: {} as Counts,
  days: {} as Record<number, Counts>,
}));

type Listener = (player: Player, key: string, count: number) => void;

/** What players have done. Whoever does it reports it once, and tasks, goals and events only count. */
export class ActionCounter {
  private readonly listeners = new Map<CountedAction, Listener[]>();
  private readonly watchers: ((player: Player, deed: CountedAction) => void)[] = [];

  constructor(private readonly clock: Clock) {}

  report(player: Player, deed: CountedAction, key: string | number = '', count = 1): void {
    const { total, days } = tally(player);
    const { day } = this.clock;
    if (!days[day]) {
      days[day] = {};
      for (const old in days) if (Number(old) <= day - DAYS_KEPT) delete days[old];
    }
    const names = key === '' ? [deed] : [deed, `${deed}:${key}`];
    for (const counts of [total, days[day]]) {
      for (const name of names) counts[name] = (counts[name] ?? 0) + count;
    }
    // Whoever counts wrongly must not stop the fight.
    for (const listener of this.listeners.get(deed) ?? []) {
      guard(listener, undefined, [player, String(key), count]);
    }
    for (const watcher of this.watchers) guard(watcher, undefined, [player, deed]);
  }

  /**
   * How often the player has done it, with this key or any: for ever, or from one day of the server to another, both
   * included.
   */
  count(
    player: Player,
    deed: CountedAction,
    key: string | number = '',
    since?: number,
    until = Number.POSITIVE_INFINITY,
  ): number {
    const name = key === '' ? deed : `${deed}:${key}`;
    const { total, days } = tally(player);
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

  /** For who looks at everything again after any deed. */
  listenToAll(watcher: (player: Player, deed: CountedAction) => void): void {
    this.watchers.push(watcher);
  }
}
