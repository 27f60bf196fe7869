/**
 * Events that complete a task or goal, each with the values in its row. The last value is the required count, unless
 * stated otherwise. Actions from before the task was accepted count as well, except for monsters and gear, which never
 * run out.
 */
export const TaskEvent = {
  /** Kills monsters of one kind, which the hero then pursues: monster, count. */
  KILL: 1,
  /** Clears a stage: stage, 1. */
  STAGE: 2,
  /** Wears pieces of gear: minimum rarity, count. */
  WEAR: 3,
  /** Smelts pieces of gear: count. */
  SMELT: 4,
  /** Sum of all skill levels: count. */
  SKILL_LEVELS: 5,
  /** Kills monsters of any kind, on any map: count. */
  KILL_ANY: 6,
  /** Sum of the strengthen levels of all parts: count. */
  STRENGTHEN: 7,
  /** Beats personal bosses: count. */
  PERSONAL_BOSS: 8,
  /** Clears floors of the tower: count. */
  TOWER: 9,
  /** Clears floors of material dungeons: count. */
  MATERIAL_DUNGEON: 10,
  /** Level of the mount: level. */
  MOUNT: 11,
  /** Clears stages: stage, count. */
  STAGES: 12,
  /** Wins fights in the arena: count. */
  ARENA: 13,
  /** Event whose first value is the count. */
  FIRST_VALUE: 29,
  /** Event whose level is given as tens and units. */
  TENFOLD: 32,
  /** Clears any stages: count. */
  CLIMB: 49,
  /** Level of the hero: level. */
  LEVEL: 61,
  /** Stars of the gear: count. */
  STAR: 62,
  /** Sets or merges gems: count. */
  GEM: 63,
  /** Beats shared bosses: count. */
  MULTI_BOSS: 64,
  /** Hands in achievements: count. */
  ACHIEVEMENT: 65,
  /** Sends gifts to friends: count. */
  GIFT: 66,
  /** Clears dungeons for couples: count. */
  COUPLE_DUNGEON: 67,
  /** Belongs to a camp: 1. */
  CAMP: 68,
  /** Logs in: days. */
  LOGIN: 69,
  /** Draws in a treasure hunt or a similar event: count. */
  DRAW: 70,
  /** Hands in daily goals: count. */
  DAILY_GOAL: 71,
  /** Upgrades any skills: count. */
  RAISE_SKILLS: 72,
  /** Feeds the pet: count. */
  FEED_PET: 73,
  /** Owns an outfit or a weapon skin: id, 1. */
  LOOK: 74,
  /** Owns a mount: id, 1. */
  CALL_MOUNT: 75,
  /** Level of the pet: level. */
  PET: 76,
  /** Beats one of the personal bosses: id, 1. */
  LONE_BOSS: 77,
  /** Finishes encounters: count. */
  ENCOUNTER: 78,
  /** Opens points of the meridians: count. */
  MERIDIAN: 79,
  /** Forges god equipment: count. */
  FORGE: 80,
  /** Donates to the camp: count. */
  DONATION: 81,
  /** Enters the treasure palace: count. */
  PALACE: 82,
  /** Enters the formation of ten thousand blades: count. */
  FORMATION: 83,
  /** Upgrades divine weapons: count. */
  DIVINE_WEAPON: 84,
  /** Number of breakthroughs: count. */
  BREAKTHROUGH: 85,
} as const;
