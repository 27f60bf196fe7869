import { GEM_PARTS, GEM_SLOTS, GEMS_MERGED, gemId, gemLevelAt, MAX_GEM } from './gems';
import {
  dayOfLevel,
  forceAt,
  KILLS_A_DAY,
  LAST_STAGE,
  LATE_BREAKTHROUGHS,
  MAX_LEVEL,
  REGION,
  stageOfLevel,
} from './levels';

/** Of dungeons that bring materials, in the order in which they open. */
export const materialGroups = ['gear', 'body', 'looks', 'companions', 'runes', 'books'] as const;
export type MaterialGroup = (typeof materialGroups)[number];
/** How often a day a hero may enter each group for nothing. */
export const MATERIAL_TRIES = 2;

/**
 * A way in which the hero becomes stronger beyond its level. Rows, drops, later bosses and the balance tool all read
 * these lines, so a new one is a line here and nothing else moves.
 */
export interface GrowthLine {
  /** What all its steps together add, as a share of the hero's own attributes at the highest level. */
  gain: number;
  /** The share is one of what the hero's gear gives. */
  isOfGear?: boolean;
  /** The stage that opens it. */
  opens: number;
  /** The item that pays for its steps, or one of several: `luck` is from 0 to below 1. */
  material?: string | ((level: number, luck: number) => string);
  /** Which share of the material monsters leave: half unless told, for dungeons bring the rest. */
  ofMonsters?: number;
  /** The group of material dungeons that brings what monsters don't leave. */
  dungeon?: MaterialGroup;
  /** How many pieces of the material a day of play brings at a hero's level. */
  supply(level: number): number;
  /** For how many of those in which prices are counted a piece stands; one unless told. */
  worth?(level: number): number;
  /** How many things are raised side by side, and how far each of them. */
  tracks: number;
  steps: number;
  /** What a step of a track costs, both from 1 on. */
  price(step: number, track: number): number;
  /** Its steps are rewards: they come as the hero climbs. */
  comesWithStages?: boolean;
  /** So do its tracks. */
  isCollected?: boolean;
  /** So many of these rewards come only after the last stage, each with a late breakthrough. */
  late?: number;
  /** It rises by itself with another line. */
  isMastery?: boolean;
}

/**
 * The law of growth: each step of a line costs by the same share more than the one before. So they come by the dozen on
 * the first day, and two months later there still is one every week.
 */
interface Pace {
  tracks: number;
  steps: number;
  /** How many pieces of the material a day of play brings. */
  aDay: number;
  /** How many times as much as its first step the last one of a track costs. */
  dearer?: number;
}

/** After so many days a line is at its end. */
const DAYS_OF_GROWTH = 66;
const DEARER = 30;

function paced({ tracks, steps, aDay, dearer = DEARER }: Pace) {
  const rise = dearer ** (1 / steps);
  const first = (((aDay * DAYS_OF_GROWTH) / tracks) * (rise - 1)) / (dearer - 1);
  return {
    tracks,
    steps,
    supply: () => aDay,
    price: (step: number) => Math.max(1, Math.round(first * rise ** (step - 1))),
  };
}

/** The same for looks, gods and the like: each comes as a reward, which is its first step. */
function collected(pace: Pace) {
  const line = paced(pace);
  const price = (step: number) => (step === 1 ? 0 : line.price(step));
  return { ...line, price, isCollected: true };
}

/** Each step eats a pill, or comes with a reward. */
const one = () => 1;

/** From ten to ten stars attempts fail more often. */
const starChances = [1, 0.8, 0.6];
export const starChance = (star: number): number => starChances[Math.floor((star - 1) / 10)]!;
const starPace = paced({ tracks: 8, steps: 30, aDay: 60 });
/** What an attempt costs, whether or not it fails. */
export const starPrice = (star: number): number =>
  Math.max(1, Math.round(starChance(star) * starPace.price(star)));

const meridianPace = paced({ tracks: 8, steps: 24, aDay: 150 });

/** What it takes for an attempt that cannot fail. Only personal bosses leave such a stone, one win in eight. */
export const sureStar = { stone: '12002', chance: 1 / 8 } as const;

export const CLUES_OF_WEAPON = 6;

/** Pieces of pet gear: "50203" is the second slot's of tier 3. */
export const petGearId = (slot: number, tier: number): string => String(50000 + 100 * slot + tier);
const PET_SLOTS = 4;

/** Each level of a formation asks for treasures of the same level. */
const TREASURE_LEVELS = 8;

/** Heroes may marry from here on. */
const MARRIAGE_STAGE = 65;

const RUNE_PARTS = 5;
const GODS = 20;
export const SPIRIT_KINDS = 9;
/** What calls a kind of spirit, and raises it. */
export const soulOf = (kind: number): string => String(14400 + kind);
/** What lets a mount fly higher, all four together. */
export const flightStones = ['12025', '12026', '12027', '12028'] as const;

/** One for each title that is made. */
export const titleTokens = ['12041', '12042', '12043', '12044'];

/** What comes by itself as the hero climbs, and goes on with the late breakthroughs. */
const alongTheRoad = {
  comesWithStages: true,
  late: LATE_BREAKTHROUGHS,
  supply: () => 0,
  price: one,
} as const;

const raised = {
  /** The eight parts of the gear. */
  strengthen: {
    gain: 1,
    opens: 7,
    material: '10002',
    ofMonsters: 0,
    ...paced({ tracks: 8, steps: 50, aDay: 8000, dearer: 1000 }),
    // All of it comes from smelting: more and more.
    supply: (level) => 800 * (1 + level / 10),
  },
  star: {
    gain: 0.5,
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
    // In gems of level 1.
    price: (level) => (level === 1 ? 1 : (GEMS_MERGED - 1) * GEMS_MERGED ** (level - 2)),
  },
  god: {
    gain: 0.5,
    opens: 80,
    material: '12003',
    dungeon: 'gear',
    ...paced({ tracks: 8, steps: 15, aDay: 60 }),
  },
  /** The five lights of the holy body. */
  body: {
    gain: 0.3,
    opens: 35,
    material: '12004',
    dungeon: 'body',
    ...paced({ tracks: 5, steps: 25, aDay: 100 }),
  },
  /** Three tiers of eight steps. The first of each new tier is a breakthrough, and free. */
  meridian: {
    gain: 0.5,
    opens: 45,
    material: '12005',
    dungeon: 'body',
    ...meridianPace,
    price: (step) => (step > 1 && step % 8 === 1 ? 0 : meridianPace.price(step)),
  },
  /** When it opens, a hero has found enough for the first weapon; souls are of no use before. */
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
  /** Robes. The first step of each look takes one piece of something of its own, as that of weapons and treasures does. */
  fashion: {
    gain: 0.25,
    opens: 6,
    material: '12031',
    dungeon: 'looks',
    ...collected({ tracks: 9, steps: 8, aDay: 15 }),
  },
  /** Weapons of light. */
  huanwu: {
    gain: 0.25,
    opens: 10,
    material: '12032',
    dungeon: 'looks',
    ...collected({ tracks: 9, steps: 8, aDay: 15 }),
  },
  /** Treasures that float along. */
  fabao: {
    gain: 0.25,
    opens: 60,
    material: '12033',
    dungeon: 'looks',
    ...collected({ tracks: 9, steps: TREASURE_LEVELS, aDay: 15 }),
  },
  /** Each look of these three lines eats three. */
  lookPill: {
    gain: 0.15,
    opens: 6,
    material: '12034',
    ofMonsters: 1,
    supply: () => 1.2,
    tracks: 27,
    steps: 3,
    price: one,
  },
  /** Three treasures each. They give shares of damage and no attributes. */
  formation: {
    gain: 0,
    opens: 60,
    material: '12035',
    dungeon: 'runes',
    ...paced({ tracks: 3, steps: TREASURE_LEVELS, aDay: 5, dearer: 5 }),
  },
  /** The level of the hero's pet. All of its food comes from monsters, so that it soon learns its second skill. */
  pet: {
    gain: 0.3,
    opens: 3,
    material: '12011',
    ofMonsters: 1,
    ...paced({ tracks: 1, steps: 100, aDay: 70, dearer: 60 }),
  },
  /** The looks of pets. What calls one is a reward, and its first level. */
  petLook: {
    gain: 0.2,
    opens: 3,
    material: '12012',
    dungeon: 'companions',
    ...collected({ tracks: 8, steps: 10, aDay: 22 }),
  },
  /** Three pieces of a tier make one of the next. */
  petGear: {
    gain: 0.2,
    opens: 31,
    material: (_, luck) => petGearId(1 + Math.floor(luck * PET_SLOTS), 1),
    ofMonsters: 1,
    supply: () => 90,
    tracks: PET_SLOTS,
    steps: 7,
    // In pieces of tier 1.
    price: (tier) => (tier === 1 ? 1 : 2 * 3 ** (tier - 2)),
  },
  /** Runes eat pills and each other. The first level comes with the rune. */
  rune: {
    gain: 0.3,
    opens: 52,
    material: '13702',
    dungeon: 'runes',
    ...paced({ tracks: RUNE_PARTS, steps: 20, aDay: 2000 }),
    supply: () => 10,
    // In experience.
    worth: () => 200,
  },
  /** Rare runes only. Each step takes copies of the rune, too. */
  runeRefine: {
    gain: 0.2,
    opens: 52,
    material: '11311',
    dungeon: 'runes',
    ...paced({ tracks: RUNE_PARTS, steps: 10, aDay: 23 }),
  },
  /** Each one ends a region of ten fields, with a trial of its own; the late ones end six days of play. */
  breakthrough: {
    gain: 0.8,
    opens: REGION,
    ...alongTheRoad,
    tracks: 1,
    steps: LAST_STAGE / REGION + LATE_BREAKTHROUGHS,
  },
  /** Titles for what a hero does by itself. Those of ranks and offices come and go. */
  title: { gain: 0.1, opens: 9, ...alongTheRoad, tracks: 18, steps: 1 },
  /** Titles that are made from tokens, and raised without end. */
  madeTitle: {
    gain: 0.1,
    opens: 9,
    material: (_, luck) => titleTokens[Math.floor(luck * titleTokens.length)]!,
    ofMonsters: 1,
    supply: () => 3.3,
    tracks: titleTokens.length,
    steps: 10,
    price: () => 5,
  },
  /** The level of the hero's mount: ten ranks of ten. */
  mount: {
    gain: 0.25,
    opens: 17,
    material: '12021',
    dungeon: 'companions',
    ...paced({ tracks: 1, steps: 100, aDay: 70 }),
  },
  /** What else the hero rides. What brings a mount is a reward, and its first star. */
  mountSkin: {
    gain: 0.2,
    opens: 17,
    material: '12022',
    dungeon: 'companions',
    ...collected({ tracks: 8, steps: 10, aDay: 28 }),
  },
  /** Each pill adds a hundredth of what the mount's level gives. */
  dragonSoul: {
    gain: 0.12,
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
  /** One of each stone for the first tier, two for the second, and five at most. */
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
  /** The gods of the collection. What wakes one is a reward, and its first level. */
  godBook: {
    gain: 0.2,
    opens: 32,
    material: '12051',
    dungeon: 'books',
    ...collected({ tracks: GODS, steps: 8, aDay: 40 }),
    late: LATE_BREAKTHROUGHS,
  },
  /** Each god knows the one who has come before. */
  godFate: { gain: 0.1, opens: 32, ...alongTheRoad, tracks: GODS, steps: 1 },
  /** Four arts of four books each. */
  divineBook: {
    gain: 0.3,
    opens: 90,
    material: '12052',
    dungeon: 'books',
    ...paced({ tracks: 16, steps: 8, aDay: 30 }),
  },
  /** The level of the small spirit that floats beside the hero. */
  spirit: {
    gain: 0.2,
    opens: 42,
    material: '12061',
    dungeon: 'companions',
    ...paced({ tracks: 1, steps: 100, aDay: 70 }),
  },
  /** Nine kinds of spirits, each raised with its own souls. Personal bosses leave the rest of these. */
  spiritKind: {
    gain: 0.2,
    opens: 42,
    material: (_, luck) => soulOf(1 + Math.floor(luck * SPIRIT_KINDS)),
    ofMonsters: 0.5,
    ...paced({ tracks: SPIRIT_KINDS, steps: 9, aDay: 34 }),
  },
  /** Each kind eats three. */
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
  /** Three kinds each. The first level asks for the spirits alone. */
  spiritFate: {
    gain: 0.1,
    opens: 42,
    material: '12062',
    dungeon: 'companions',
    ...collected({ tracks: 3, steps: 9, aDay: 4, dearer: 8 }),
  },
  /** What two who are married feel for one another. All that their life asks for comes from what they do together. */
  intimacy: {
    gain: 0.1,
    opens: MARRIAGE_STAGE,
    material: '10006',
    ofMonsters: 0,
    ...paced({ tracks: 1, steps: 50, aDay: 40 }),
  },
  /** Their house, which makes its skills stronger. */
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

/** A mastery rises by itself as soon as all tracks of its line have come to these steps. */
export const masteries = {
  strengthen: [5, 10, 15, 20, 25, 30, 35, 40, 45, 50],
  star: [3, 6, 9, 12, 15, 18, 21, 24, 27, 30],
  gem: [1, 2, 3, 4, 5, 6, 7, 8],
  god: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15],
} as const;

/** As a line it costs what the steps on the way to each of its tiers have cost already. */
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

export const growthLines = {
  ...raised,
  strengthenMaster: masteryOf('strengthen'),
  starMaster: masteryOf('star'),
  gemMaster: masteryOf('gem'),
  godMaster: masteryOf('god'),
};
export type GrowthName = keyof typeof growthLines;

/** How far a day of play brings a line, in its prices. */
export const incomeOf = ({ supply, worth }: GrowthLine, level: number): number =>
  supply(level) * (worth?.(level) ?? 1);

const allLines: readonly GrowthLine[] = Object.values(growthLines);

/** What a fallen monster leaves: each material by itself, so that a new line takes nothing from the older ones. */
export function materialsLeftBy(level: number, random: () => number): string[] {
  const found: string[] = [];
  for (const line of allLines) {
    if (!line.material) continue;
    const chance = ((line.ofMonsters ?? 0.5) * line.supply(level)) / KILLS_A_DAY;
    if (random() < chance) found.push(pieceOf(line, level, random()));
  }
  return found;
}

/** What a win in a material dungeon brings for the lines that belong there: its share of what a day brings. */
export function materialsOfDungeon(
  group: MaterialGroup,
  level: number,
): [id: string, count: number][] {
  const lines = allLines.filter(({ dungeon }) => dungeon === group);
  return lines.map((line) => {
    const share = (1 - (line.ofMonsters ?? 0.5)) / MATERIAL_TRIES;
    return [pieceOf(line, level, 0), Math.max(1, Math.round(share * line.supply(level)))];
  });
}

/** One piece of a line's material, as a hero of a level finds it. */
export const pieceOf = ({ material }: GrowthLine, level: number, luck: number): string =>
  typeof material === 'function' ? material(level, luck) : material!;

/** What a full set of gear of the hero's level and of rarity 4 adds, as a share of its own attributes. */
export const GEAR_GAIN = 1;

/** By how much a hero who takes its steps is stronger at a level than its own attributes say. */
export function growthAt(level: number, lines = allLines): number {
  const gear = GEAR_GAIN * gearShare(level);
  const last = forceAt(MAX_LEVEL) / forceAt(level);
  let growth = 1 + gear;
  for (const line of lines) {
    growth += line.gain * shareAt(line, level) * (line.isOfGear ? gear : last);
  }
  return growth;
}

/** A new hero has to find its first set; in the end some pieces are rarer than 4. */
function gearShare(level: number): number {
  const stage = stageOfLevel(level);
  return (1.1 * stage) / (stage + 20);
}

/** How much of a line a hero has done when it comes to a level. */
function shareAt(line: GrowthLine, level: number): number {
  const stage = stageOfLevel(level);
  if (stage < line.opens) return 0;
  if (line.comesWithStages) return rewardsAt(line, stage) / (line.tracks * line.steps);
  let material = 0;
  for (let before = 1; before < level; before++) {
    material += incomeOf(line, before) * (dayOfLevel(before + 1) - dayOfLevel(before));
  }
  return stepsFor(line, tracksAt(line, stage), material) / (line.tracks * line.steps);
}

/** How many steps of a line a hero has taken when it comes to a level. */
export const stepsAt = (line: GrowthLine, level: number): number =>
  Math.floor(shareAt(line, level) * line.tracks * line.steps);

/** How many steps of a line have come by themselves when a hero comes to a stage, or a late breakthrough. */
export const rewardsAt = (
  { tracks, steps, late = 0 }: GrowthLine,
  stage: number,
  lateBreakthroughs = 0,
): number => ((tracks * steps - late) * stage) / LAST_STAGE + Math.min(late, lateBreakthroughs);

/** The same for the tracks of a line. */
export const tracksAt = (
  { tracks, isCollected, late = 0 }: GrowthLine,
  stage: number,
  lateBreakthroughs = 0,
): number =>
  isCollected
    ? 1 + Math.floor(((tracks - late - 1) * stage) / LAST_STAGE) + Math.min(late, lateBreakthroughs)
    : tracks;

/** How many steps an amount of material pays for, the lowest track first. */
function stepsFor({ steps, price }: GrowthLine, tracks: number, material: number): number {
  let left = material;
  for (let step = 1; step <= steps; step++) {
    for (let track = 1; track <= tracks; track++) {
      left -= price(step, track);
      if (left < 0) return (step - 1) * tracks + track - 1;
    }
  }
  return tracks * steps;
}
