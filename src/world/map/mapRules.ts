import { askToRevive } from '../combat/revive';
import { AIState } from '../units/ai/AIState';
import { leadsParty } from '../upperFeatures';
import { campBirthCell } from './campBirthCell';
import { MapType } from './mapTypes';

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

  // ---- death

  /** Features add what holds in their instances. */
  offerRevive?(): void;
  /** Where a fallen hero wakes up, unless at the map's own place. */
  birthCell?(): readonly number[] | undefined;

  // ---- what the player sees

  /** The bar at the top shows a boss, whomever the hero goes for. */
  keepsBossBar?: boolean;
  countsBossDamage?: boolean;
  /** Everybody has the bar of a common monster. */
  hasPlainBars?: boolean;
  /** It goes without saying that players strike one another. */
  isDuel?: boolean;
}

export const mapRules: Partial<Record<number, MapRules>> = {
  [MapType.FIELD]: { startsAtBirthPoint: true, offerRevive: askToRevive },
  [MapType.STAGE]: { opponents: AIState.INSTANCE_MONSTERS, readyKind: Ready.SHORT },
  [MapType.INSTANCE]: { opponents: AIState.INSTANCE_MONSTERS },
  [MapType.ARENA]: { opponents: AIState.ARENA_PLAYERS, readyKind: Ready.LONG },
  [MapType.TOWER]: { readyKind: Ready.LONG },
  [MapType.MULTI_BOSS]: {
    opponents: AIState.ENEMIES,
    monstersFirst: true,
    readyKind: Ready.SHORT,
    robotsPose: true,
    keepsBossBar: true,
    countsBossDamage: true,
  },
  [MapType.PERSONAL_BOSS]: { readyKind: Ready.SHORT },
  [MapType.DEFENSE]: {
    opponents: AIState.ATTACKERS,
    keepsOpponents: true,
    readyKind: Ready.LONG,
    movesRobots: leadsParty,
    answersForAll: leadsParty,
    keepsBossBar: true,
    hasPlainBars: true,
  },
  11: { readyKind: Ready.SHORT },
  [MapType.WORLD_BOSS]: { readyKind: Ready.SHORT },
  [MapType.TEAM_DUNGEON]: {
    opponents: AIState.INSTANCE_MONSTERS,
    readyKind: Ready.LONG,
    movesRobots: leadsParty,
    answersForAll: leadsParty,
    hasPlainBars: true,
  },
  [MapType.ARENA_INSTANCE]: { opponents: AIState.ARENA_PLAYERS, readyKind: Ready.LONG },
  [MapType.CAMP_BATTLE]: {
    opponents: AIState.ENEMIES,
    keepsOpponents: true,
    heroWaits: true,
    birthCell: campBirthCell,
    keepsBossBar: true,
  },
  [MapType.CAMP_BOSS]: { readyKind: Ready.SHORT, countsBossDamage: true },
  [MapType.SEVEN_TOWER]: { readyKind: Ready.LONG },
  [MapType.DUEL]: { opponents: AIState.PLAYERS, readyKind: Ready.LONG, isDuel: true },
  [MapType.KILL_FORMATION]: { readyKind: Ready.LONG },
  [MapType.VIP_BOSS]: { readyKind: Ready.SHORT },
  [MapType.COUPLE_DUNGEON]: {
    readyKind: Ready.LONG,
    movesRobots: () => false,
    answersForAll: () => true,
  },
  [MapType.ROUND_INSTANCE]: { isRound: true, offerRevive: askToRevive },
};
