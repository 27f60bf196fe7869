/**
 * Events that complete a task or goal, each with the values in its row. The last value is the required count, unless
 * stated otherwise. Actions from before the task was accepted count as well, except for monsters and gear, which never
 * run out.
 */
export const TaskEvent = {
  /** Kills monsters of one kind, which the hero then pursues. Values: monster, count. */
  KILL: 1,
  /** Clears a stage. Values: stage, 1. */
  STAGE: 2,
  /** Wears pieces of gear. Values: minimum rarity, count. */
  WEAR: 3,
  /** Smelts pieces of gear. Values: count. */
  SMELT: 4,
  /** Sum of all skill levels. Values: count. */
  SKILL_LEVELS: 5,
  /** Kills monsters of any kind, on any map. Values: count. */
  KILL_ANY: 6,
  /** Sum of the strengthen levels of all parts. Values: count. */
  STRENGTHEN: 7,
  /** Beats personal bosses. Values: count. */
  PERSONAL_BOSS: 8,
  /** Clears floors of the tower. Values: count. */
  TOWER: 9,
  /** Clears floors of material dungeons. Values: count. */
  MATERIAL_DUNGEON: 10,
  /** Level of the mount. Values: level. */
  MOUNT: 11,
  /** Clears stages. Values: stage, count. */
  STAGES: 12,
  /** Wins fights in the arena. Values: count. */
  ARENA: 13,
  /** Event whose first value is the count. */
  FIRST_VALUE: 29,
  /** Event whose level is given as tens and units. */
  TENFOLD: 32,
  /** Clears any stages. Values: count. */
  CLIMB: 49,
  /** Level of the hero. Values: level. */
  LEVEL: 61,
  /** Stars of the gear. Values: count. */
  STAR: 62,
  /** Sets or merges gems. Values: count. */
  GEM: 63,
  /** Beats shared bosses. Values: count. */
  MULTI_BOSS: 64,
  /** Hands in achievements. Values: count. */
  ACHIEVEMENT: 65,
  /** Sends gifts to friends. Values: count. */
  GIFT: 66,
  /** Clears dungeons for couples. Values: count. */
  COUPLE_DUNGEON: 67,
  /** Belongs to a camp. Values: 1. */
  CAMP: 68,
  /** Logs in. Values: days. */
  LOGIN: 69,
  /** Draws in a treasure hunt or a similar event. Values: count. */
  DRAW: 70,
  /** Hands in daily goals. Values: count. */
  DAILY_GOAL: 71,
  /** Upgrades any skills. Values: count. */
  RAISE_SKILLS: 72,
  /** Feeds the pet. Values: count. */
  FEED_PET: 73,
  /** Owns an outfit or a weapon skin. Values: id, 1. */
  LOOK: 74,
  /** Owns a mount. Values: id, 1. */
  CALL_MOUNT: 75,
  /** Level of the pet. Values: level. */
  PET: 76,
  /** Beats one of the personal bosses. Values: id, 1. */
  LONE_BOSS: 77,
  /** Finishes encounters. Values: count. */
  ENCOUNTER: 78,
  /** Opens points of the meridians. Values: count. */
  MERIDIAN: 79,
  /** Forges god equipment. Values: count. */
  FORGE: 80,
  /** Donates to the camp. Values: count. */
  DONATION: 81,
  /** Enters the treasure palace. Values: count. */
  PALACE: 82,
  /** Enters the formation of ten thousand blades. Values: count. */
  FORMATION: 83,
  /** Upgrades divine weapons. Values: count. */
  DIVINE_WEAPON: 84,
  /** Number of breakthroughs. Values: count. */
  BREAKTHROUGH: 85,
} as const;
