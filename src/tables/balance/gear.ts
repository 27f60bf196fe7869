import { zeroize } from '#framework/values/texts';
import { heroAt, type Strength } from './curve';
import { GEAR_GAIN } from './growthAt';

/** Attribute that each equipment slot gives, from slot 1 on */
export const gearParts = ['atk', 'hp', 'def', 'def', 'hp', 'atk', 'atk', 'hp'] as const;

/** Number of levels between two grades of gear. */
const GRADE = 5;
export const GEAR_GRADES = 20;

/**
 * Attributes of gear by rarity, relative to rarity 4. Rarity 4 of one grade is better than rarity 2 of the next, but no
 * piece lasts for ever.
 */
const shares = { 2: 0.6, 3: 0.8, 4: 1, 5: 1.2, 6: 1.4 } as const;
export type Rarity = keyof typeof shares;
export const gearRarities: readonly Rarity[] = [2, 3, 4, 5, 6];

const gradeOf = (level: number): number => Math.min(GEAR_GRADES - 1, Math.floor(level / GRADE));
/** Returns the hero level that a grade of gear requires. */
export const levelOfGrade = (grade: number): number => Math.max(1, GRADE * grade);

/** Returns the id of the best piece of gear for a level: "20101" is the first sword, "20102" a rarer one. */
export function gearId(part: number, level: number, rarity: Rarity): string {
  const number = 5 * gradeOf(level) + rarity - 1;
  return `2${zeroize(part)}${zeroize(number)}`;
}

/** Returns how much the best piece of gear for a level adds to the attribute of its equipment slot. */
export function gearAt(part: number, level: number, rarity: Rarity): number {
  const attribute = gearParts[part - 1]!;
  const bearers = gearParts.filter((each) => each === attribute).length;
  // Use the highest level at which heroes still wear the piece: the last one before the next grade.
  const hero: Strength = heroAt(levelOfGrade(gradeOf(level)) + GRADE - 1);
  return Math.round((GEAR_GAIN * shares[rarity] * hero[attribute]) / bearers);
}

/** Id of a chest with gear of the highest rarity, for the equipment slot that needs it most */
export const redGearChest = '10036';

/** Returns all equipment slots, the most outdated first. `worn` returns what the worn piece of a slot adds. */
export function partsInNeed(level: number, worn: (part: number) => number): number[] {
  const shareOf = (part: number) => worn(part) / gearAt(part, level, 6);
  const parts = gearParts.map((_, index) => index + 1);
  return parts.sort((one, other) => shareOf(one) - shareOf(other));
}

/** Chance that a field monster drops a piece of gear */
const LOOT_CHANCE = 0.06;
/** Rarities of dropped gear, each with the random number up to which it applies */
const ofMonsters = [
  [0.7, 2],
  [0.95, 3],
  [1, 4],
] as const;
const ofBosses = [
  [0.7, 4],
  [0.95, 5],
  [1, 6],
] as const;

/**
 * Returns the piece of gear that a monster drops, if any. Bosses always drop a good one. `random` returns 0 to below 1.
 */
export function gearLeftBy(
  { level, isBoss }: { level: number; isBoss: boolean },
  random: () => number,
): string | undefined {
  if (!isBoss && random() >= LOOT_CHANCE) return undefined;
  const luck = random();
  const [, rarity] = (isBoss ? ofBosses : ofMonsters).find(([limit]) => luck < limit)!;
  const part = 1 + Math.floor(random() * gearParts.length);
  return gearId(part, level, rarity);
}
