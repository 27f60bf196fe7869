import { zeroize } from '#framework/values/texts';
import { heroAt, type Strength } from './curve';
import { GEAR_GAIN } from './growthAt';

/** Which attribute each part gives, from part 1 on. */
export const gearParts = ['atk', 'hp', 'def', 'def', 'hp', 'atk', 'atk', 'hp'] as const;

/** A grade of gear comes every so many levels. */
const GRADE = 5;
export const GEAR_GRADES = 20;

/** How much of a full piece each rarity gives. A grade's 4 beats the next one's 2, and no piece lasts for ever. */
const shares = { 2: 0.6, 3: 0.8, 4: 1, 5: 1.2, 6: 1.4 } as const;
export type Rarity = keyof typeof shares;
export const gearRarities: readonly Rarity[] = [2, 3, 4, 5, 6];

const gradeOf = (level: number): number => Math.min(GEAR_GRADES - 1, Math.floor(level / GRADE));
/** The level that a grade asks for. */
export const levelOfGrade = (grade: number): number => Math.max(1, GRADE * grade);

/** The best piece that a hero of a level can wear: "20101" is the first sword, "20102" a rarer one. */
export function gearId(part: number, level: number, rarity: Rarity): string {
  const number = 5 * gradeOf(level) + rarity - 1;
  return `2${zeroize(part)}${zeroize(number)}`;
}

/** What that piece adds to the attribute of its part. */
export function gearAt(part: number, level: number, rarity: Rarity): number {
  const attribute = gearParts[part - 1]!;
  const bearers = gearParts.filter((each) => each === attribute).length;
  // A grade serves until the next one comes.
  const hero: Strength = heroAt(levelOfGrade(gradeOf(level)) + GRADE - 1);
  return Math.round((GEAR_GAIN * shares[rarity] * hero[attribute]) / bearers);
}

/** Holds the rarest piece that a hero can wear, for the part that needs it most. */
export const redGearChest = '10036';

/** All parts, those first whose pieces have fallen back most. `worn` tells what each part's piece gives. */
export function partsInNeed(level: number, worn: (part: number) => number): number[] {
  const shareOf = (part: number) => worn(part) / gearAt(part, level, 6);
  const parts = gearParts.map((_, index) => index + 1);
  return parts.sort((one, other) => shareOf(one) - shareOf(other));
}

/** How often a monster of the fields leaves a piece. */
const LOOT_CHANCE = 0.06;
/** Up to which luck a piece has which rarity. */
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

/** The piece that a fallen monster leaves, if any; a boss always leaves a good one. `random` is from 0 to below 1. */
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
