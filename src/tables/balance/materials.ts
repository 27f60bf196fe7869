import type { GrowthLine } from './GrowthLine';
import { growthLines } from './growth';
import { KILLS_A_DAY } from './levels';

/** Of dungeons that bring materials, in the order in which they open. */
export const materialGroups = ['gear', 'body', 'looks', 'companions', 'runes', 'books'] as const;
export type MaterialGroup = (typeof materialGroups)[number];
/** How often a day a hero may enter each group for nothing. */
export const MATERIAL_TRIES = 2;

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
