import { MapType } from '#tables/map/MapType';
import { askToRevive } from '../combat/revive';
import { AIState } from '../units/ai/AIState';
import { leadsParty } from '../upperFeatures';
import { campBirthCell } from './campBirthCell';

/** The countdown with which an instance begins. */
const Ready = { SHORT: 1, LONG: 2 } as const;

/** What is special about maps of a type. What is left out is as in a quiet instance full of monsters. */
export interface MapRules {
  // ---- the way in

  /** The hero comes where the map says, not where the server says. */
  startsAtBirthPoint?: boolean;
  /** Until a screen lets it go. */
  heroWaits?: boolean;
  readyKind?: number;

  // ---- who fights whom

  /** Whom units go for by themselves: one of `AIState`. */
  opponents?: number;
  /** Players are there, too, but the hero goes for the monsters until it is told otherwise. */
  monstersFirst?: boolean;
  /** When its opponent has left, the hero looks for another one of the same kind, not for a monster. */
  keepsOpponents?: boolean;
  /** The last clearing leads back to the first. */
  isRound?: boolean;

  // ---- the party and its robots

  /** Whether this client moves the robots; it does unless this says no. */
  movesRobots?(): boolean;
  /** Whether this client also answers for the hits of others. */
  answersForAll?(): boolean;
  /** The robots strike poses, and nobody. */
  robotsPose?: boolean;

  /** What the hero gathers there leads to a choice. */
  offersChoice?: boolean;

  // ---- death

  /** Features add what holds in their instances. */
  offerRevive?(): void;
  /** Where a fallen hero wakes up, unless at the map's own place. */
  birthCell?(): readonly number[] | undefined;
  /** The fight goes on without the fallen hero, who may buy its way back. */
  sellsRevival?: boolean;
  /** The fallen hero may not give up. */
  keepsFallen?: boolean;

  // ---- what the player sees

  /** The hero goes there by itself, behind whatever page the player has open. For other fights all pages close. */
  keepsPages?: boolean;
  /** The button that leads out, and the time left, are not there: nobody fights here, or another screen has them. */
  hasNoExit?: boolean;
  /** A button beside the fight lists what it brings. */
  listsRewards?: boolean;
  /** The bar at the top shows a boss, whomever the hero goes for. */
  keepsBossBar?: boolean;
  /** That bar stands right below the clock: there is no list of damage or rewards above it. */
  hasHighBossBar?: boolean;
  countsBossDamage?: boolean;
  /** The boss grows furious, and raises a shield that the player has to break. */
  hasFury?: boolean;
  /** Everybody has the bar of a common monster. */
  hasPlainBars?: boolean;
  /** It goes without saying that players strike one another. */
  isDuel?: boolean;
  /** Players who are the hero's `opponents` have a red ring at their feet. */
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

/** The types of all maps whose rules fulfil a condition, for screens that show only there. */
export const mapsWhere = (condition: (rules: MapRules) => boolean | undefined): number[] =>
  Object.values(MapType).filter((type) => condition(mapRules[type] ?? {}));
