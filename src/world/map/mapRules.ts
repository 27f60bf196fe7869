import { MapType } from '#tables/map/MapType';
import { askToRevive } from '../combat/revive';
import { AIState } from '../units/ai/AIState';
import { leadsParty } from '../upperFeatures';
import { campBirthCell } from './campBirthCell';

/** Lengths of the countdown before the fight in an instance */
const Ready = { SHORT: 1, LONG: 2 } as const;

/** Special rules for maps of one type. The defaults suit an instance in which the hero fights monsters on its own. */
export interface MapRules {
  // ---- entering the map

  /** Whether the hero starts at the map's birth point, not at the position that the server sends */
  startsAtBirthPoint?: boolean;
  /** Whether the hero stands still after it has entered, until a screen lets it go */
  heroWaits?: boolean;
  readyKind?: number;

  // ---- opponents

  /** Units that are attacked automatically: a value of `AIState` */
  opponents?: number;
  /** Whether the hero attacks monsters until it gets another target, although there are players, too */
  monstersFirst?: boolean;
  /** Whether the hero, when its opponent has left, looks for another one of the same kind instead of a monster */
  keepsOpponents?: boolean;
  /** Whether the hero returns from the last group of monsters to the first one */
  isRound?: boolean;

  // ---- the party and its bots

  /** Returns whether this client moves the bots. It does by default. */
  movesRobots?(): boolean;
  /**
   * Returns whether this client reports the hits of all units on the map, not only those by and against its own hero.
   */
  answersForAll?(): boolean;
  /** Whether the bots only strike poses, without hitting anything */
  robotsPose?: boolean;

  /** Whether the player chooses a reward after gathering */
  offersChoice?: boolean;

  // ---- death

  /** Offers to revive the hero. Features set this for their instances. */
  offerRevive?(): void;
  /** Returns the cell where the hero revives, by default the map's birth point. */
  birthCell?(): readonly number[] | undefined;
  /** Whether the fight goes on without the dead hero, who may pay to revive */
  sellsRevival?: boolean;
  /** Whether the player can't leave while the hero is dead */
  keepsFallen?: boolean;

  // ---- display

  /**
   * Whether open screens stay open when the hero enters the map, because it may do so without the player. Other maps
   * close all screens.
   */
  keepsPages?: boolean;
  /** Whether the exit button and the remaining time are hidden: there is no fight, or another screen shows them. */
  hasNoExit?: boolean;
  /** Whether a button beside the fight lists its rewards */
  listsRewards?: boolean;
  /** Whether the bar at the top shows a boss, whichever unit the hero attacks */
  keepsBossBar?: boolean;
  /** Whether the boss's bar is right below the clock, because there is no list of damage or rewards above it */
  hasHighBossBar?: boolean;
  countsBossDamage?: boolean;
  /** Whether the boss becomes furious and raises a shield that the player has to break */
  hasFury?: boolean;
  /** Whether all units have the health bar of a common monster */
  hasPlainBars?: boolean;
  /** Whether players come to the map to fight each other, so that no tip reports their attacks */
  isDuel?: boolean;
  /** Whether players who are the hero's `opponents` have a red ring at their feet */
  marksRivals?: boolean;
}

export const mapRules: Partial<Record<number, MapRules>> = {
  [MapType.FIELD]: { startsAtBirthPoint: true, offerRevive: askToRevive, hasNoExit: true },
  [MapType.STAGE]: {
    opponents: AIState.INSTANCE_MONSTERS,
    readyKind: Ready.SHORT,
    keepsPages: true,
    hasHighBossBar: true,
  },
  [MapType.INSTANCE]: { opponents: AIState.INSTANCE_MONSTERS },
  [MapType.ARENA]: {
    opponents: AIState.ARENA_PLAYERS,
    readyKind: Ready.LONG,
    marksRivals: true,
  },
  [MapType.TOWER]: { readyKind: Ready.LONG },
  [MapType.MULTI_BOSS]: {
    opponents: AIState.ENEMIES,
    monstersFirst: true,
    readyKind: Ready.SHORT,
    robotsPose: true,
    sellsRevival: true,
    listsRewards: true,
    keepsBossBar: true,
    countsBossDamage: true,
  },
  [MapType.PERSONAL_BOSS]: { readyKind: Ready.SHORT, hasHighBossBar: true, hasFury: true },
  [MapType.DEFENSE]: {
    opponents: AIState.ATTACKERS,
    keepsOpponents: true,
    readyKind: Ready.LONG,
    movesRobots: leadsParty,
    answersForAll: leadsParty,
    sellsRevival: true,
    listsRewards: true,
    keepsBossBar: true,
    hasPlainBars: true,
  },
  [MapType.CAMP_DUNGEON]: { readyKind: Ready.SHORT },
  [MapType.WORLD_BOSS]: { readyKind: Ready.SHORT, sellsRevival: true },
  [MapType.TEAM_DUNGEON]: {
    opponents: AIState.INSTANCE_MONSTERS,
    readyKind: Ready.LONG,
    movesRobots: leadsParty,
    answersForAll: leadsParty,
    sellsRevival: true,
    listsRewards: true,
    hasPlainBars: true,
  },
  [MapType.ARENA_INSTANCE]: {
    opponents: AIState.ARENA_PLAYERS,
    readyKind: Ready.LONG,
    hasNoExit: true,
    marksRivals: true,
  },
  [MapType.CAMP_BATTLE]: {
    opponents: AIState.ENEMIES,
    keepsOpponents: true,
    heroWaits: true,
    offersChoice: true,
    birthCell: campBirthCell,
    marksRivals: true,
    sellsRevival: true,
    keepsBossBar: true,
  },
  [MapType.CAMP_BOSS]: {
    readyKind: Ready.SHORT,
    sellsRevival: true,
    countsBossDamage: true,
  },
  [MapType.SEVEN_TOWER]: { readyKind: Ready.LONG, listsRewards: true },
  [MapType.DUEL]: {
    opponents: AIState.PLAYERS,
    readyKind: Ready.LONG,
    hasNoExit: true,
    isDuel: true,
    marksRivals: true,
  },
  [MapType.KILL_FORMATION]: { readyKind: Ready.LONG, listsRewards: true },
  [MapType.VIP_BOSS]: { readyKind: Ready.SHORT, hasHighBossBar: true, hasFury: true },
  [MapType.ADVENTURE]: { hasHighBossBar: true },
  [MapType.COUPLE_DUNGEON]: {
    readyKind: Ready.LONG,
    movesRobots: () => false,
    answersForAll: () => true,
    sellsRevival: true,
    keepsFallen: true,
  },
  [MapType.FESTIVAL_BOSS]: { readyKind: Ready.SHORT },
  [MapType.ROUND_INSTANCE]: { isRound: true, offerRevive: askToRevive, hasNoExit: true },
};

/** Returns the types of all maps whose rules fulfil a condition, for screens that are only shown there. */
export const mapsWhere = (condition: (rules: MapRules) => boolean | undefined): number[] =>
  Object.values(MapType).filter((type) => condition(mapRules[type] ?? {}));
