import type { GodRuneVO } from '#tables/rune/GodRuneVO';

/** Returns the refine level and the strengthen level of a rune as text. */
export const levelsOf = ({
  refinelevel,
  strengthenlevel,
}: GodRuneVO): [refined: string, strengthened: string] => [
  `[精炼${refinelevel}阶]`,
  `Lv.${strengthenlevel}`,
];
