import type { GrowthLine } from './GrowthLine';
import { growthLines } from './growth';
import { KILLS_A_DAY } from './levels';

/** Groups of material dungeons, in the order in which they are unlocked. */
export const materialGroups = ['gear', 'body', 'looks', 'companions', 'runes', 'books'] as const;
export type MaterialGroup = (typeof materialGroups)[number];
/** Free attempts per day in each group of material dungeons. */
export const MATERIAL_TRIES = 2;

const allLines: readonly GrowthLine[] = Object.values(growthLines);

/**
 * Returns the materials for upgrades that a monster drops. The chance of each material is independent, so that a new
 * one doesn't make the others rarer.
 */
export function materialsLeftBy(level: number, random: () => number): string[] {
  const found: string[] = [];
  for (const line of allLines) {
    if (!line.material) continue;
    const chance = ((line.ofMonsters ?? 0.5) * line.supply(level)) / KILLS_A_DAY;
    if (random() < chance) found.push(pieceOf(line, level, random()));
  }
  return found;
}

/**
 * Returns the reward of a material dungeon: for each kind of upgrade of its group, a share of the material that a hero
 * gets in a day.
 */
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

/** Returns the id of the material for a kind of upgrade at a hero's level. */
export const pieceOf = ({ material }: GrowthLine, level: number, luck: number): string =>
  typeof material === 'function' ? material(level, luck) : material!;
