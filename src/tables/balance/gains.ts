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
/**
 * Returns the attribute that a track of an upgrade line gives, such as an equipment slot. There are seven attributes
 * for eight tracks, so both the first and the last track give health.
 */
const oneOf = (track: number): readonly Attribute[] => [all[(track - 1) % 8] ?? 'hp'];

/**
 * Returns the attributes that a title, god or mount gives, by its number: health and one more. With all seven, rounding
 * up would distort small values, because the client multiplies the row by the level.
 */
const healthAndAnother = (look: number): readonly Attribute[] => ['hp', all[1 + ((look - 1) % 6)]!];

/**
 * Second attribute of each outfit, weapon skin and magic treasure, besides health. Rare ones come later, and have the
 * attributes that add more combat power.
 */
const ofLooks: readonly Attribute[] = [
  ...(['crit', 'crit', 'critDef', 'dodge', 'def', 'def', 'hit', 'atk', 'atk'] as const),
];
/** Second attribute of each title that is made from tokens, besides health. The grandest plate adds the most power. */
const ofMadeTitles: readonly Attribute[] = ['critDef', 'crit', 'def', 'atk'];
const lookAttributes = (look: number): readonly Attribute[] => ['hp', ofLooks[look - 1]!];

/**
 * Attributes that each track of an upgrade line gives. The functions receive the number of the track, counted from 1.
 * Upgrade lines that are missing here give all seven attributes.
 */
const carried: Partial<Record<GrowthName, (track: number) => readonly Attribute[]>> = {
  strengthen: (part) => [gearParts[part - 1]!],
  gem: (slot) => oneOf(Math.ceil(slot / GEM_SLOTS)),
  body: (light) => lights[light - 1]!,
  meridian: oneOf,
  // More attributes wouldn't fit on the pet's screen.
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
  madeTitle: (title) => ['hp', ofMadeTitles[title - 1]!],
  mountSkin: healthAndAnother,
  phoenixSoul: () => ['hp', 'atk'],
  spiritPill: () => ['hp'],
};

/**
 * Returns all attributes that a track of an upgrade line gives after a number of steps, as in its table row. Each gem
 * slot is a track, so for the gems of an equipment slot, pass `GEM_SLOTS * part`.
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
    // Add at least 1 per step if the track gives few attributes, so that players see a difference.
    gains[attribute] = carries(track).length < all.length ? Math.max(step, gain) : gain;
  }
  return gains;
}

/**
 * Returns the share of a track's attributes that the hero has after a number of steps. Each level of a gem adds more
 * than the one before.
 */
const doneAt = (name: GrowthName, step: number): number =>
  name === 'gem' ? (step * (step + 1)) / (MAX_GEM * (MAX_GEM + 1)) : step / growthLines[name].steps;
