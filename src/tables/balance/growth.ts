import { collected, type GrowthLine, incomeOf, paced } from './GrowthLine';
import { GEM_PARTS, GEM_SLOTS, GEMS_MERGED, gemId, gemLevelAt, MAX_GEM } from './gems';
import { LAST_STAGE, LATE_BREAKTHROUGHS, REGION } from './levels';

/** Price of an upgrade that takes one pill or one reward */
const one = () => 1;

/** Chance that an attempt to add a star to gear succeeds: for the stars up to 10, 20 and 30 */
const starChances = [1, 0.8, 0.6];
export const starChance = (star: number): number => starChances[Math.floor((star - 1) / 10)]!;
const starPace = paced({ tracks: 8, steps: 30, aDay: 60 });
/** Returns the price of an attempt to add a star to gear, whether or not it succeeds. */
export const starPrice = (star: number): number =>
  Math.max(1, Math.round(starChance(star) * starPace.price(star)));

const meridianPace = paced({ tracks: 8, steps: 24, aDay: 150 });

/** Item with which an attempt to add a star to gear always succeeds, and the chance that a personal boss drops it */
export const sureStar = { stone: '12002', chance: 1 / 8 } as const;

export const CLUES_OF_WEAPON = 6;

/** Returns the id of a piece of pet gear: "50203" is the piece of tier 3 for the second slot. */
export const petGearId = (slot: number, tier: number): string => String(50000 + 100 * slot + tier);
const PET_SLOTS = 4;

/** Number of levels of a formation of magic treasures. Each requires treasures of the same level. */
const TREASURE_LEVELS = 8;

/** Stage from which heroes may marry. */
const MARRIAGE_STAGE = 65;

const RUNE_PARTS = 5;
const GODS = 20;
export const SPIRIT_KINDS = 9;
/** Returns the id of the item that summons and advances a kind of spirit pet. */
export const soulOf = (kind: number): string => String(14400 + kind);
/** Items that pay for the mount's ability to fly: one of each kind for the first tier, two for the second, and so on */
export const flightStones = ['12025', '12026', '12027', '12028'] as const;

/** Ids of the tokens from which titles are made, one for each title. */
export const titleTokens = ['12041', '12042', '12043', '12044'];

/** Fields of upgrade lines whose steps are rewards for stages, and later for breakthroughs after the last stage */
const alongTheRoad = {
  comesWithStages: true,
  late: LATE_BREAKTHROUGHS,
  supply: () => 0,
  price: one,
} as const;

const raised = {
  /** Strengthening of the eight equipment slots */
  strengthen: {
    gain: 1,
    opens: 7,
    material: '10002',
    ofMonsters: 0,
    ...paced({ tracks: 8, steps: 50, aDay: 8000, dearer: 1000 }),
    // The material comes only from smelting, which yields more with each level.
    supply: (level) => 800 * (1 + level / 10),
  },
  star: {
    gain: 0.8,
    isOfGear: true,
    opens: 25,
    material: '12001',
    dungeon: 'gear',
    ...starPace,
    price: (star) => starPrice(star) / starChance(star),
  },
  gem: {
    gain: 0.5,
    opens: 18,
    material: (level, luck) => gemId(1 + Math.floor(luck * GEM_PARTS), gemLevelAt(level)),
    ofMonsters: 1,
    supply: () => 45,
    worth: (level) => GEMS_MERGED ** (gemLevelAt(level) - 1),
    tracks: GEM_PARTS * GEM_SLOTS,
    steps: MAX_GEM,
    // Price in gems of level 1.
    price: (level) => (level === 1 ? 1 : (GEMS_MERGED - 1) * GEMS_MERGED ** (level - 2)),
  },
  god: {
    gain: 0.5,
    opens: 80,
    material: '12003',
    dungeon: 'gear',
    ...paced({ tracks: 8, steps: 15, aDay: 60 }),
  },
  /** Holy body: five lights in the hero's body, which are raised separately */
  body: {
    gain: 0.3,
    opens: 35,
    material: '12004',
    dungeon: 'body',
    ...paced({ tracks: 5, steps: 25, aDay: 100 }),
  },
  /**
   * Meridians: eight channels in the hero's body, each with three tiers of eight steps. The first step of each new tier
   * is a breakthrough, and free.
   */
  meridian: {
    gain: 0.5,
    opens: 45,
    material: '12005',
    dungeon: 'body',
    ...meridianPace,
    price: (step) => (step > 1 && step % 8 === 1 ? 0 : meridianPace.price(step)),
  },
  /**
   * Clues that complete and strengthen divine weapons. The clues of the first weapon are rewards for stages, because
   * the souls that upgrade weapons are useless before the hero has one.
   */
  clue: {
    gain: 0.15,
    opens: 110,
    material: '12006',
    dungeon: 'books',
    supply: () => 6,
    tracks: 6 * CLUES_OF_WEAPON,
    steps: 1,
    price(_, clue) {
      const weapon = Math.ceil(clue / CLUES_OF_WEAPON);
      return (weapon * (weapon + 1)) / 2;
    },
  },
  weapon: {
    gain: 0.35,
    opens: 110,
    material: '12007',
    dungeon: 'gear',
    ...collected({ tracks: 6, steps: 15, aDay: 40 }),
  },
  /** Outfits. The first step takes an item that only this outfit needs, as with weapon skins and magic treasures. */
  fashion: {
    gain: 1,
    opens: 6,
    material: '12031',
    dungeon: 'looks',
    ...collected({ tracks: 9, steps: 8, aDay: 15 }),
  },
  /** Weapon skins. */
  huanwu: {
    gain: 1,
    opens: 10,
    material: '12032',
    dungeon: 'looks',
    ...collected({ tracks: 9, steps: 8, aDay: 15 }),
  },
  /** Magic treasures that float beside the hero. */
  fabao: {
    gain: 0.8,
    opens: 60,
    material: '12033',
    dungeon: 'looks',
    ...collected({ tracks: 9, steps: TREASURE_LEVELS, aDay: 15 }),
  },
  /** Pills for outfits, weapon skins and magic treasures. Each of these takes three kinds. */
  lookPill: {
    gain: 0.3,
    opens: 6,
    material: '12034',
    ofMonsters: 1,
    supply: () => 1.2,
    tracks: 27,
    steps: 3,
    price: one,
  },
  /**
   * Formations of three magic treasures each. They change the damage that the hero deals and takes, but add no
   * attributes.
   */
  formation: {
    gain: 0,
    opens: 60,
    material: '12035',
    dungeon: 'runes',
    ...paced({ tracks: 3, steps: TREASURE_LEVELS, aDay: 5, dearer: 5 }),
  },
  /** Level of the hero's pet. Its food comes only from monsters, so that it learns its second skill early. */
  pet: {
    gain: 0.3,
    opens: 3,
    material: '12011',
    ofMonsters: 1,
    ...paced({ tracks: 1, steps: 100, aDay: 70, dearer: 60 }),
  },
  /** Outfits of the pet. The item that summons one is a reward, and counts as its first level. */
  petLook: {
    gain: 1,
    opens: 3,
    material: '12012',
    dungeon: 'companions',
    ...collected({ tracks: 8, steps: 10, aDay: 22 }),
  },
  /** Gear of the pet. Three pieces of a tier merge into one of the next. */
  petGear: {
    gain: 0.2,
    opens: 31,
    material: (_, luck) => petGearId(1 + Math.floor(luck * PET_SLOTS), 1),
    ofMonsters: 1,
    supply: () => 90,
    tracks: PET_SLOTS,
    steps: 7,
    // Price in pieces of tier 1.
    price: (tier) => (tier === 1 ? 1 : 2 * 3 ** (tier - 2)),
  },
  /** Levels of runes, which take pills and other runes. The first level comes with the rune. */
  rune: {
    gain: 0.3,
    opens: 52,
    material: '13702',
    dungeon: 'runes',
    ...paced({ tracks: RUNE_PARTS, steps: 20, aDay: 2000 }),
    supply: () => 10,
    // Experience points that one piece of the material gives.
    worth: () => 200,
  },
  /** Refinement of rare runes. Each step takes copies of the rune, too. */
  runeRefine: {
    gain: 0.2,
    opens: 52,
    material: '11311',
    dungeon: 'runes',
    ...paced({ tracks: RUNE_PARTS, steps: 10, aDay: 23 }),
  },
  /**
   * Breakthroughs, each with a trial at the end of a region of stages. After the last stage, one follows every six
   * days.
   */
  breakthrough: {
    gain: 1.6,
    opens: REGION,
    ...alongTheRoad,
    tracks: 1,
    steps: LAST_STAGE / REGION + LATE_BREAKTHROUGHS,
  },
  /** Titles for the hero's own achievements. Titles for ranks and offices are temporary, and don't count here. */
  title: { gain: 0.2, opens: 9, ...alongTheRoad, tracks: 18, steps: 1 },
  /** Titles that are made from tokens and can be advanced. */
  madeTitle: {
    gain: 0.3,
    opens: 9,
    material: (_, luck) => titleTokens[Math.floor(luck * titleTokens.length)]!,
    ofMonsters: 1,
    supply: () => 3.3,
    tracks: titleTokens.length,
    steps: 10,
    price: () => 5,
  },
  /** Level of the hero's mount: ten ranks of ten. */
  mount: {
    gain: 0.4,
    opens: 17,
    material: '12021',
    dungeon: 'companions',
    ...paced({ tracks: 1, steps: 100, aDay: 70 }),
  },
  /** Stars of the mounts. The item that summons a mount is a reward, and counts as its first star. */
  mountSkin: {
    gain: 1.2,
    opens: 17,
    material: '12022',
    dungeon: 'companions',
    ...collected({ tracks: 8, steps: 10, aDay: 28 }),
  },
  /** Pills for the mount. Each adds a hundredth of the attributes from the mount's level. */
  dragonSoul: {
    gain: 0.2,
    opens: 22,
    material: '12023',
    ofMonsters: 1,
    supply: () => 0.6,
    tracks: 1,
    steps: 30,
    price: one,
  },
  phoenixSoul: {
    gain: 0.05,
    opens: 22,
    material: '12024',
    ofMonsters: 1,
    supply: () => 0.6,
    tracks: 1,
    steps: 30,
    price: one,
  },
  /** The mount's ability to fly. Each tier takes one stone of each kind, then two, and five at most. */
  mountFlight: {
    gain: 0.13,
    opens: 17,
    material: (_, luck) => flightStones[Math.floor(luck * flightStones.length)]!,
    ofMonsters: 1,
    supply: () => flightStones.length,
    tracks: 1,
    steps: 13,
    price: (tier) => flightStones.length * Math.min(5, tier),
  },
  /** Gods of the collection. The card that awakens one is a reward, and counts as its first level. */
  godBook: {
    gain: 0.2,
    opens: 32,
    material: '12051',
    dungeon: 'books',
    ...collected({ tracks: GODS, steps: 8, aDay: 40 }),
    late: LATE_BREAKTHROUGHS,
  },
  /** Bonds between gods. Each god is linked to the previous one. */
  godFate: { gain: 0.1, opens: 32, ...alongTheRoad, tracks: GODS, steps: 1 },
  /** Divine arts: four arts of four books each. */
  divineBook: {
    gain: 0.3,
    opens: 90,
    material: '12052',
    dungeon: 'books',
    ...paced({ tracks: 16, steps: 8, aDay: 30 }),
  },
  /** Level of the spirit pet that floats beside the hero. */
  spirit: {
    gain: 0.2,
    opens: 42,
    material: '12061',
    dungeon: 'companions',
    ...paced({ tracks: 1, steps: 100, aDay: 70 }),
  },
  /**
   * Nine kinds of spirit pets, each advanced with souls of its own kind. Half of the souls come from personal bosses.
   */
  spiritKind: {
    gain: 0.4,
    opens: 42,
    material: (_, luck) => soulOf(1 + Math.floor(luck * SPIRIT_KINDS)),
    ofMonsters: 0.5,
    ...paced({ tracks: SPIRIT_KINDS, steps: 9, aDay: 34 }),
  },
  /** Pills for spirit pets. Each pet takes three kinds. */
  spiritPill: {
    gain: 0.05,
    opens: 42,
    material: '12063',
    ofMonsters: 1,
    supply: () => 0.5,
    tracks: SPIRIT_KINDS,
    steps: 3,
    price: one,
  },
  /** Groups of three kinds of spirit pets. The first level only requires the hero to own them. */
  spiritFate: {
    gain: 0.1,
    opens: 42,
    material: '12062',
    dungeon: 'companions',
    ...collected({ tracks: 3, steps: 9, aDay: 4, dearer: 8 }),
  },
  /** Intimacy of a married couple. Its material comes from what both do together. */
  intimacy: {
    gain: 0.1,
    opens: MARRIAGE_STAGE,
    material: '10006',
    ofMonsters: 0,
    ...paced({ tracks: 1, steps: 50, aDay: 40 }),
  },
  /** The couple's house, which strengthens its skills. */
  house: {
    gain: 0,
    opens: MARRIAGE_STAGE,
    material: '12071',
    ofMonsters: 0,
    ...paced({ tracks: 1, steps: 40, aDay: 25 }),
  },
  houseSkill: {
    gain: 0.1,
    opens: MARRIAGE_STAGE,
    material: '12072',
    ofMonsters: 0,
    ...paced({ tracks: 5, steps: 10, aDay: 25 }),
  },
} satisfies Record<string, GrowthLine>;

/** Masteries are bonuses that rise by themselves: each time an upgrade has reached one of these levels in all slots */
export const masteries = {
  strengthen: [5, 10, 15, 20, 25, 30, 35, 40, 45, 50],
  star: [3, 6, 9, 12, 15, 18, 21, 24, 27, 30],
  gem: [1, 2, 3, 4, 5, 6, 7, 8],
  god: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15],
} as const;

/** Creates the upgrade line of a mastery. The price of each tier is that of the upgrades which it requires. */
function masteryOf(name: keyof typeof masteries): GrowthLine {
  const line: GrowthLine = raised[name];
  const reached: readonly number[] = [0, ...masteries[name]];
  return {
    isMastery: true,
    gain: 0.1,
    opens: line.opens,
    supply: (level) => incomeOf(line, level),
    tracks: 1,
    steps: masteries[name].length,
    price(tier) {
      let price = 0;
      for (let step = reached[tier - 1]! + 1; step <= reached[tier]!; step++)
        price += line.tracks * line.price(step, 1);
      return price;
    },
  };
}

/**
 * All ways to make the hero stronger. Table rows, drops, bosses and the balance tool are derived from them, so a new
 * one only has to be added here.
 */
export const growthLines = {
  ...raised,
  strengthenMaster: masteryOf('strengthen'),
  starMaster: masteryOf('star'),
  gemMaster: masteryOf('gem'),
  godMaster: masteryOf('god'),
};
export type GrowthName = keyof typeof growthLines;
