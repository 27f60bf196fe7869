export interface ArtFont {
  /** Height of the letters in pixels of the stage. */
  size: number;
  /** The body from top to bottom, then the dark edge. */
  colours: readonly [light: string, middle: string, deep: string, ink: string];
  /** What the picture of each character shows: mostly itself, but "a" may stand for a word. */
  characters: Readonly<Record<string, string>>;
}

const NUMBER = '-0123456789';

/** One line a font of combat numbers: `font/NAME.json` and `.png`. */
export const fonts = {
  normal: font(40, ['#fffbe0', '#ffd23a', '#f08a1c', '#5a2408'], NUMBER, { a: '合击' }),
  normal_m: font(38, ['#ffd9cf', '#ff5a4a', '#c01a26', '#3f0812'], NUMBER, { a: '暴击' }),
  normal_pet: font(36, ['#e6fffb', '#4fe0d0', '#1a8a9a', '#06343f'], NUMBER, { a: '宠物' }),
  baoji: font(54, ['#fffbd0', '#ffb52a', '#f0441a', '#5f0d0d'], NUMBER, { a: '暴击' }),
  heal: font(38, ['#f0ffe0', '#7cf060', '#25a53a', '#0d3f1c'], `+${NUMBER}`, { a: '治疗' }),
  zhongdu: font(36, ['#f0ffd0', '#b6e03a', '#5f8f1a', '#2a3f08'], NUMBER, { a: '中毒' }),
  liuxue: font(36, ['#ffd9d9', '#f0405a', '#9a1030', '#3a0616'], NUMBER, { a: '流血' }),
  shaozhuo: font(36, ['#fff0c0', '#ff9a2a', '#e0481a', '#4f1606'], NUMBER, { a: '灼烧' }),
  miss: font(34, ['#ffffff', '#c9d6ea', '#7d8fb0', '#26304c'], '', { r: '未命中', m: '闪避' }),
} satisfies Record<string, ArtFont>;

function font(
  size: number,
  colours: ArtFont['colours'],
  plain: string,
  words: Record<string, string>,
): ArtFont {
  const characters = Object.fromEntries([...plain].map((sign) => [sign, sign]));
  return { size, colours, characters: { ...characters, ...words } };
}
