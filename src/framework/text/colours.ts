/** Converts a colour from a number to a text such as `#3ae911`. */
export { cssColor as getColorString } from '#engine/display/canvas';

/** Converts a text such as `#3ae911` to a number. Returns 0 for anything shorter. */
export function getColorValue(text: string): number {
  return /#[0-9a-f]{6}/i.test(text) ? Number.parseInt(text.slice(1), 16) : 0;
}

/** Colours of the rarities 0 to 7. */
const RARITY_COLOURS = [
  0xf0f3f8, 0xf0f3f8, 0x3ae911, 0x0096ff, 0xee0bf1, 0xff9000, 0xfa4e46, 0xffb400,
];

/** Returns the colour of a rarity. Any other value is a colour itself, as a number or text. */
export function getColorValueByIndex(rarity: number | string): number {
  const colour = RARITY_COLOURS[Number(rarity)];
  if (colour !== undefined) return colour;
  return String(rarity).includes('#') ? getColorValue(String(rarity)) : Math.trunc(Number(rarity));
}
