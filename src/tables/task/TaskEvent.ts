/**
 * What completes a task or a goal, with the values that its row gives. The last value is the count, unless told
 * otherwise. Of a task counts also what was done before it was accepted, but for monsters and gear, which never end.
 */
export const TaskEvent = {
  /** Monsters of a kind, which the hero goes after: monster, count. */
  KILL: 1,
  /** A stage is cleared: stage, 1. */
  STAGE: 2,
  /** Pieces of gear are worn: lowest rarity, count. */
  WEAR: 3,
  /** Pieces of gear are smelted: count. */
  SMELT: 4,
  /** All skills together have so many levels: count. */
  SKILL_LEVELS: 5,
  /** Monsters of any kind, wherever they fall: count. */
  KILL_ANY: 6,
  /** All parts of the gear together have been strengthened so often: count. */
  STRENGTHEN: 7,
  /** Personal bosses are beaten: count. */
  PERSONAL_BOSS: 8,
  /** So many floors of the tower are cleared: count. */
  TOWER: 9,
  /** Floors of material dungeons are cleared: count. */
  MATERIAL_DUNGEON: 10,
  /** The mount has come to a level: level. */
  MOUNT: 11,
  /** Stages are cleared: stage, count. */
  STAGES: 12,
  /** Fights of the arena are won: count. */
  ARENA: 13,
  /** The first value is the count. */
  FIRST_VALUE: 29,
  /** A level given as tens and units. */
  TENFOLD: 32,
  /** So many stages are cleared, whichever: count. */
  CLIMB: 49,
  /** The hero's level: level. */
  LEVEL: 61,
  /** Stars of the gear: count. */
  STAR: 62,
  /** Gems are set or merged: count. */
  GEM: 63,
  /** Bosses that many fight are beaten: count. */
  MULTI_BOSS: 64,
  /** Achievements are handed in: count. */
  ACHIEVEMENT: 65,
  /** Friends are given something: count. */
  GIFT: 66,
  /** Dungeons for couples are cleared: count. */
  COUPLE_DUNGEON: 67,
  /** The hero belongs to a camp: 1. */
  CAMP: 68,
  /** The player has been there: days. */
  LOGIN: 69,
  /** Something is drawn in a treasure hunt or the like: count. */
  DRAW: 70,
  /** Goals of the day are handed in: count. */
  DAILY_GOAL: 71,
  /** Skills are raised, whichever: count. */
  RAISE_SKILLS: 72,
  /** The hero's pet is fed: count. */
  FEED_PET: 73,
  /** A robe or a weapon of light is owned: its id, 1. */
  LOOK: 74,
  /** A mount is owned: its id, 1. */
  CALL_MOUNT: 75,
  /** The hero's pet has come to a level: level. */
  PET: 76,
  /** One of the personal bosses is beaten: its number, 1. */
  LONE_BOSS: 77,
  /** Encounters are finished: count. */
  ENCOUNTER: 78,
  /** Points of the meridians are opened: count. */
  MERIDIAN: 79,
  /** God equipment is forged: count. */
  FORGE: 80,
  /** Something is donated to the camp: count. */
  DONATION: 81,
  /** The hero hunts for treasure in the palace: count. */
  PALACE: 82,
  /** The hero enters the formation of ten thousand blades: count. */
  FORMATION: 83,
  /** Divine weapons are raised: count. */
  DIVINE_WEAPON: 84,
  /** The hero has broken through: how often. */
  BREAKTHROUGH: 85,
} as const;
