/**
 * Types of tasks and goals, by what the hero has to do. The comments list the values in the row of the task. The last
 * value is the required count, unless stated otherwise. Actions from before the task was accepted count as well, except
 * for killing monsters and smelting gear, which can be repeated without end.
 */
export const TaskEvent = {
  /** Task to kill monsters of one kind, which the hero then pursues. Values in its row: monster, count. */
  KILL: 1,
  /** Task to clear a stage. Values in its row: stage, 1. */
  STAGE: 2,
  /** Task to wear pieces of gear. Values in its row: minimum rarity, count. */
  WEAR: 3,
  /** Task to smelt pieces of gear. Values in its row: count. */
  SMELT: 4,
  /** Task to reach a sum of all skill levels. Values in its row: sum. */
  SKILL_LEVELS: 5,
  /** Task to kill monsters of any kind, on any map. Values in its row: count. */
  KILL_ANY: 6,
  /** Task to reach a sum of the strengthen levels of all equipment slots. Values in its row: sum. */
  STRENGTHEN: 7,
  /** Task to beat personal bosses. Values in its row: count. */
  PERSONAL_BOSS: 8,
  /** Task to reach a floor of the tower. Values in its row: floor. */
  TOWER: 9,
  /** Task to clear floors of material dungeons. Values in its row: count. */
  MATERIAL_DUNGEON: 10,
  /** Task to reach a level with the mount. Values in its row: level. */
  MOUNT: 11,
  /** Task to clear a stage, with the same values as for `STAGE`. */
  STAGES: 12,
  /** Task to win fights in the arena. Values in its row: count. */
  ARENA: 13,
  /** Task whose row has the required count as its first value. */
  FIRST_VALUE: 29,
  /** Task to reach a level that is given as a rank, counted from 1, and a level within the rank, counted from 0. */
  TENFOLD: 32,
  /** Task to clear a number of stages, whichever they are. Values in its row: count. */
  CLIMB: 49,
  /** Task to reach a level with the hero. Values in its row: level. */
  LEVEL: 61,
  /** Task to add stars to gear. Values in its row: count. */
  STAR: 62,
  /** Task to set or merge gems. Values in its row: count. */
  GEM: 63,
  /** Task to beat shared bosses. Values in its row: count. */
  MULTI_BOSS: 64,
  /** Task to hand in achievements. Values in its row: count. */
  ACHIEVEMENT: 65,
  /** Task to send gifts to friends. Values in its row: count. */
  GIFT: 66,
  /** Task to clear dungeons for couples. Values in its row: count. */
  COUPLE_DUNGEON: 67,
  /** Task to be a member of a camp. Values in its row: 1. */
  CAMP: 68,
  /** Task to log in on several days. Values in its row: number of days. */
  LOGIN: 69,
  /** Task to draw in a treasure hunt or a similar event. Values in its row: count. */
  DRAW: 70,
  /** Task to hand in daily goals. Values in its row: count. */
  DAILY_GOAL: 71,
  /** Task to upgrade any skills. Values in its row: count. */
  RAISE_SKILLS: 72,
  /** Task to feed the pet. Values in its row: count. */
  FEED_PET: 73,
  /** Task to own an outfit or a weapon skin. Values in its row: id, 1. */
  LOOK: 74,
  /** Task to own a mount. Values in its row: id, 1. */
  CALL_MOUNT: 75,
  /** Task to reach a level with the pet. Values in its row: level. */
  PET: 76,
  /** Task to beat a certain personal boss. Values in its row: id, 1. */
  LONE_BOSS: 77,
  /** Task to finish encounters. Values in its row: count. */
  ENCOUNTER: 78,
  /** Task to open points of the meridians. Values in its row: count. */
  MERIDIAN: 79,
  /** Task to forge divine equipment for the hero. Values in its row: count. */
  FORGE: 80,
  /** Task to donate to the camp. Values in its row: count. */
  DONATION: 81,
  /** Task to enter the treasure palace. Values in its row: count. */
  PALACE: 82,
  /** Task to enter the formation of ten thousand blades. Values in its row: count. */
  FORMATION: 83,
  /** Task to upgrade divine weapons. Values in its row: count. */
  DIVINE_WEAPON: 84,
  /** Task to reach a number of breakthroughs. Values in its row: count. */
  BREAKTHROUGH: 85,
} as const;
