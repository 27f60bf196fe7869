import type { GodRuneVO } from '#tables/rune/GodRuneVO';

/** How far a rune has been refined and strengthened. */
export const levelsOf = ({
  refinelevel,
  strengthenlevel,
}: GodRuneVO): [refined: string, strengthened: string] => [
  `[精炼${refinelevel}阶]`,
  `Lv.${strengthenlevel}`,
];
