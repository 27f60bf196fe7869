import { GEM_PARTS, GEM_SLOTS, GEMS_MERGED, gemId, gemLevelAt, MAX_GEM } from './gems';
import { dayOfLevel, forceAt, KILLS_A_DAY, LAST_STAGE, MAX_LEVEL, stageOfLevel } from './levels';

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
}

/** Attempts at a star: from ten to ten they cost more and fail more often. */
const starPrices = [1, 2, 3, 5, 7];
const starChances = [1, 0.8, 0.6, 0.45, 0.3];
const tenOf = (star: number): number => Math.floor((star - 1) / 10);
export const starPrice = (star: number): number => starPrices[tenOf(star)]!;
export const starChance = (star: number): number => starChances[tenOf(star)]!;

/** What it takes for an attempt that cannot fail. Only personal bosses leave such a stone, one win in eight. */
export const sureStar = { stone: '12002', chance: 1 / 8 } as const;

export const CLUES_OF_WEAPON = 6;

/** Pieces of pet gear: "50203" is the second slot's of tier 3. */
export const petGearId = (slot: number, tier: number): string => String(50000 + 100 * slot + tier);
const PET_SLOTS = 4;

const RUNE_PARTS = 5;
const GODS = 20;
export const SPIRIT_KINDS = 9;
/** What calls a kind of spirit, and raises it. */
export const soulOf = (kind: number): string => String(14400 + kind);
/** What lets a mount fly higher, all four together. */
export const flightStones = ['12025', '12026', '12027', '12028'] as const;

/** One for each title that is made. */
export const titleTokens = ['12041', '12042', '12043', '12044'];

/** What comes by itself as the hero climbs: so many a day, when the last one comes with the last stage. */
function alongTheRoad(count: number): GrowthLine['supply'] {
  return (level) => {
    const stages = stageOfLevel(level + 1) - stageOfLevel(level);
    const days = dayOfLevel(level + 1) - dayOfLevel(level);
    return (count * stages) / LAST_STAGE / days;
  };
}

const raised = {
  /** The eight parts of the gear. */
  strengthen: {
    gain: 1,
    opens: 7,
    material: '10002',
    // All of it comes from smelting.
    ofMonsters: 0,
    supply: (level) => 800 * (1 + level / 10),
    tracks: 8,
    steps: 100,
    price: (step) => step * (1 + Math.floor(step / 10)),
  },
  star: {
    gain: 0.5,
    isOfGear: true,
    opens: 25,
    material: '12001',
    dungeon: 'gear',
    supply: () => 60,
    tracks: 8,
    steps: 50,
    price: (star) => starPrice(star) / starChance(star),
  },
  gem: {
    gain: 0.5,
    opens: 18,
    material: (level, luck) => gemId(1 + Math.floor(luck * GEM_PARTS), gemLevelAt(level)),
    ofMonsters: 1,
    supply: () => 70,
    worth: (level) => GEMS_MERGED ** (gemLevelAt(level) - 1),
    tracks: GEM_PARTS * GEM_SLOTS,
    steps: MAX_GEM,
    // In gems of level 1.
    price: (level) => (level === 1 ? 1 : (GEMS_MERGED - 1) * GEMS_MERGED ** (level - 2)),
  },
  god: {
    gain: 0.5,
    opens: 60,
    material: '12003',
    dungeon: 'gear',
    supply: () => 60,
    tracks: 8,
    steps: 15,
    price: (step) => 4 * step,
  },
  /** The five lights of the holy body. */
  body: {
    gain: 0.3,
    opens: 35,
    material: '12004',
    dungeon: 'body',
    supply: () => 100,
    tracks: 5,
    steps: 40,
    price: (step) => Math.ceil(1.5 * step),
  },
  /** Six tiers of eight steps. The first of each new tier is a breakthrough, and free. */
  meridian: {
    gain: 0.5,
    opens: 45,
    material: '12005',
    dungeon: 'body',
    supply: () => 150,
    tracks: 8,
    steps: 48,
    price: (step) => (step > 1 && step % 8 === 1 ? 0 : step),
  },
  clue: {
    gain: 0.15,
    opens: 80,
    material: '12006',
    dungeon: 'books',
    supply: () => 10,
    tracks: 6 * CLUES_OF_WEAPON,
    steps: 1,
    price: (_, clue) => 2 * Math.ceil(clue / CLUES_OF_WEAPON) + 1,
  },
  weapon: {
    gain: 0.35,
    opens: 80,
    material: '12007',
    dungeon: 'gear',
    supply: () => 40,
    tracks: 6,
    steps: 30,
    price: (step) => (step === 1 ? 0 : step),
  },
  /** Robes. The first step of each look takes one piece of something of its own, as that of weapons and treasures does. */
  fashion: {
    gain: 0.25,
    opens: 30,
    material: '12031',
    dungeon: 'looks',
    supply: () => 7,
    tracks: 8,
    steps: 10,
    price: (step) => step,
  },
  /** Weapons of light. */
  huanwu: {
    gain: 0.25,
    opens: 30,
    material: '12032',
    dungeon: 'looks',
    supply: () => 7,
    tracks: 8,
    steps: 10,
    price: (step) => step,
  },
  /** Treasures that float along. */
  fabao: {
    gain: 0.25,
    opens: 60,
    material: '12033',
    dungeon: 'looks',
    supply: () => 8,
    tracks: 9,
    steps: 10,
    price: (step) => step,
  },
  /** Each look of these three lines eats twenty. */
  lookPill: {
    gain: 0.15,
    opens: 30,
    material: '12034',
    dungeon: 'looks',
    supply: () => 8,
    tracks: 25,
    steps: 20,
    price: () => 1,
  },
  /** Three treasures each. They give shares of damage and no attributes. */
  formation: {
    gain: 0,
    opens: 60,
    material: '12035',
    dungeon: 'runes',
    supply: () => 5,
    tracks: 3,
    steps: 10,
    price: (step) => 2 * step,
  },
  /** The level of the hero's pet. All of its food comes from monsters, so that it soon learns its second skill. */
  pet: {
    gain: 0.3,
    opens: 3,
    material: '12011',
    ofMonsters: 1,
    supply: () => 70,
    tracks: 1,
    steps: 100,
    price: (level) => level,
  },
  /** The looks of pets. What calls one is a reward, and its first level. */
  petLook: {
    gain: 0.2,
    opens: 3,
    material: '12012',
    dungeon: 'companions',
    supply: () => 22,
    tracks: 8,
    steps: 10,
    price: (level) => (level === 1 ? 0 : 3 * level),
  },
  /** Three pieces of a tier make one of the next. */
  petGear: {
    gain: 0.2,
    opens: 31,
    material: (_, luck) => petGearId(1 + Math.floor(luck * PET_SLOTS), 1),
    ofMonsters: 1,
    supply: () => 50,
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
    supply: () => 10,
    // In experience.
    worth: () => 200,
    tracks: RUNE_PARTS,
    steps: 30,
    price: (level) => 50 * (level - 1),
  },
  /** Rare runes only. Each step takes copies of the rune, too. */
  runeRefine: {
    gain: 0.2,
    opens: 52,
    material: '11311',
    dungeon: 'runes',
    supply: () => 23,
    tracks: RUNE_PARTS,
    steps: 10,
    price: (step) => 5 * step,
  },
  /** Each one ends a region of ten fields, with a trial of its own. */
  breakthrough: {
    gain: 0.5,
    opens: LAST_STAGE / 10,
    supply: alongTheRoad(10),
    tracks: 1,
    steps: 10,
    price: () => 1,
  },
  /** Titles that heroes earn on their way. */
  title: { gain: 0.1, opens: 9, supply: alongTheRoad(20), tracks: 20, steps: 1, price: () => 1 },
  /** Titles that are made from tokens, and raised without end. */
  madeTitle: {
    gain: 0.1,
    opens: 9,
    material: (_, luck) => titleTokens[Math.floor(luck * titleTokens.length)]!,
    ofMonsters: 1,
    supply: () => 3,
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
    supply: () => 70,
    tracks: 1,
    steps: 100,
    price: (level) => level,
  },
  /** What else the hero rides. What brings a mount is a reward, and its first star. */
  mountSkin: {
    gain: 0.2,
    opens: 17,
    material: '12022',
    dungeon: 'companions',
    supply: () => 28,
    tracks: 8,
    steps: 20,
    price: (star) => (star === 1 ? 0 : star),
  },
  /** Each pill adds a hundredth of what the mount's level gives. */
  dragonSoul: {
    gain: 0.12,
    opens: 22,
    material: '12023',
    dungeon: 'companions',
    supply: () => 1,
    tracks: 1,
    steps: 50,
    price: () => 1,
  },
  phoenixSoul: {
    gain: 0.05,
    opens: 22,
    material: '12024',
    dungeon: 'companions',
    supply: () => 1,
    tracks: 1,
    steps: 50,
    price: () => 1,
  },
  /** One of each stone for the first tier, two for the second. */
  mountFlight: {
    gain: 0.1,
    opens: 17,
    material: (_, luck) => flightStones[Math.floor(luck * flightStones.length)]!,
    ofMonsters: 1,
    supply: () => flightStones.length,
    tracks: 1,
    steps: 10,
    price: (tier) => flightStones.length * tier,
  },
  /** The gods of the collection. What wakes one is a reward, and its first level. */
  godBook: {
    gain: 0.2,
    opens: 32,
    material: '12051',
    dungeon: 'books',
    supply: () => 40,
    tracks: GODS,
    steps: 15,
    price: (level) => (level === 1 ? 0 : level),
  },
  /** Gods who know each other. They come one by one. */
  godFate: {
    gain: 0.1,
    opens: 32,
    supply: alongTheRoad(GODS),
    tracks: GODS,
    steps: 1,
    price: () => 1,
  },
  /** Four arts of four books each. */
  divineBook: {
    gain: 0.3,
    opens: 90,
    material: '12052',
    dungeon: 'books',
    supply: () => 30,
    tracks: 16,
    steps: 20,
    price: (level) => Math.ceil(level / 2),
  },
  /** The level of the small spirit that floats beside the hero. */
  spirit: {
    gain: 0.2,
    opens: 42,
    material: '12061',
    dungeon: 'companions',
    supply: () => 70,
    tracks: 1,
    steps: 100,
    price: (level) => level,
  },
  /** Nine kinds of spirits, each raised with its own souls. Personal bosses leave the rest of these. */
  spiritKind: {
    gain: 0.2,
    opens: 42,
    material: (_, luck) => soulOf(1 + Math.floor(luck * SPIRIT_KINDS)),
    ofMonsters: 0.5,
    supply: () => 34,
    tracks: SPIRIT_KINDS,
    steps: 9,
    price: (stage) => 5 * stage,
  },
  /** Each kind eats thirty. */
  spiritPill: {
    gain: 0.05,
    opens: 42,
    material: '12063',
    dungeon: 'companions',
    supply: () => 5,
    tracks: SPIRIT_KINDS,
    steps: 30,
    price: () => 1,
  },
  /** Three kinds each. The first level asks for the spirits alone. */
  spiritFate: {
    gain: 0.1,
    opens: 42,
    material: '12062',
    dungeon: 'companions',
    supply: () => 4,
    tracks: 3,
    steps: 9,
    price: (level) => (level === 1 ? 0 : 2 * level),
  },
} satisfies Record<string, GrowthLine>;

/** A mastery rises by itself as soon as all tracks of its line have come to these steps. */
export const masteries = {
  strengthen: [10, 20, 30, 40, 50, 60, 70, 80, 90, 100],
  star: [5, 10, 15, 20, 25, 30, 35, 40, 45, 50],
  gem: [1, 2, 3, 4, 5, 6, 7, 8],
  god: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15],
} as const;

/** As a line it costs what the steps on the way to each of its tiers have cost already. */
function masteryOf(name: keyof typeof masteries): GrowthLine {
  const line: GrowthLine = raised[name];
  const reached: readonly number[] = [0, ...masteries[name]];
  return {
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
  if (stageOfLevel(level) < line.opens) return 0;
  let material = 0;
  for (let before = 1; before < level; before++) {
    material += incomeOf(line, before) * (dayOfLevel(before + 1) - dayOfLevel(before));
  }
  return stepsFor(line, material) / (line.tracks * line.steps);
}

/** How many steps an amount of material pays for, the lowest track first. */
function stepsFor({ tracks, steps, price }: GrowthLine, material: number): number {
  let left = material;
  for (let step = 1; step <= steps; step++) {
    for (let track = 1; track <= tracks; track++) {
      left -= price(step, track);
      if (left < 0) return (step - 1) * tracks + track - 1;
    }
  }
  return tracks * steps;
}
