import { heroAt, type Strength } from './curve';
import type { GrowthLine } from './GrowthLine';
import { gearParts } from './gear';
import { GEM_SLOTS, MAX_GEM } from './gems';
import { type GrowthName, growthLines } from './growth';
import { MAX_LEVEL } from './levels';

type Attribute = keyof Strength;

const all: readonly Attribute[] = ['hp', 'atk', 'def', 'crit', 'critDef', 'hit', 'dodge'];
const lights: readonly (readonly Attribute[])[] = [
  ...([['hp', 'def'], ['atk'], ['crit', 'critDef'], ['hit', 'dodge'], ['hp']] as const),
];
const ofSlots: readonly (readonly Attribute[])[] = [
  ...([['hp'], ['atk'], ['def', 'critDef', 'dodge'], ['crit', 'hit']] as const),
];
/** One of the seven for each of eight tracks, health for the first and the last. */
const oneOf = (track: number): readonly Attribute[] => [all[(track - 1) % 8] ?? 'hp'];

/** Looks multiply their row by their level: with all seven, small values would round up to many times their share. */
const healthAndAnother = (look: number): readonly Attribute[] => ['hp', all[1 + ((look - 1) % 6)]!];

/** Second attribute of each look. Rarer looks come later, and have the attributes that add more combat power. */
const ofLooks: readonly Attribute[] = [
  ...(['crit', 'crit', 'critDef', 'dodge', 'def', 'def', 'hit', 'atk', 'atk'] as const),
];
const lookAttributes = (look: number): readonly Attribute[] => ['hp', ofLooks[look - 1]!];

/** What a track gives, from track 1 on. Lines that are not here give all seven attributes. */
const carried: Partial<Record<GrowthName, (track: number) => readonly Attribute[]>> = {
  strengthen: (part) => [gearParts[part - 1]!],
  gem: (slot) => oneOf(Math.ceil(slot / GEM_SLOTS)),
  body: (light) => lights[light - 1]!,
  meridian: oneOf,
  // As many as fit on its page.
  pet: () => ['hp', 'atk', 'def'],
  petGear: (slot) => ofSlots[slot - 1]!,
  rune: (part) => lights[part - 1]!,
  runeRefine: (part) => lights[part - 1]!,
  godBook: healthAndAnother,
  godFate: healthAndAnother,
  divineBook: oneOf,
  clue: (clue) => [all[(clue - 1) % all.length]!],
  fashion: lookAttributes,
  huanwu: lookAttributes,
  fabao: lookAttributes,
  lookPill: () => ['hp'],
  breakthrough: () => ['hp', 'atk', 'def'],
  title: healthAndAnother,
  madeTitle: healthAndAnother,
  mountSkin: healthAndAnother,
  phoenixSoul: () => ['hp', 'atk'],
  spiritPill: () => ['hp'],
};

/**
 * What a track gives in all, once it has come to a step: the attributes of its row. The four slots of a gem's part are
 * four tracks, so the part's first one is `GEM_SLOTS * part`.
 */
export function gainsAt(name: GrowthName, track: number, step: number): Partial<Strength> {
  const line: GrowthLine = growthLines[name];
  const last = heroAt(MAX_LEVEL);
  const carries = carried[name] ?? (() => all);
  const gains: Partial<Strength> = {};
  for (const attribute of carries(track)) {
    let bearers = 0;
    for (let each = 1; each <= line.tracks; each++) {
      if (carries(each).includes(attribute)) bearers++;
    }
    const full = (last[attribute]! * line.gain) / bearers;
    const gain = Math.ceil(full * doneAt(name, step));
    // Where there is little else, every step has to show.
    gains[attribute] = carries(track).length < all.length ? Math.max(step, gain) : gain;
  }
  return gains;
}

/** Which part of its track's gain a step has brought. A gem is worth more than those that went into it. */
const doneAt = (name: GrowthName, step: number): number =>
  name === 'gem' ? (step * (step + 1)) / (MAX_GEM * (MAX_GEM + 1)) : step / growthLines[name].steps;
