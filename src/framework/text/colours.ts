import { zeroize } from '../values/texts';

/** `#` and six hexadecimal digits. */
export function getColorString(colour: number): string {
  return `#${zeroize(colour.toString(16), 6)}`;
}

/** The number of a text such as `#3ae911`; 0 for anything shorter. */
export function getColorValue(text: string): number {
  return /#[0-9a-f]{6}/i.test(text) ? Number.parseInt(text.slice(1), 16) : 0;
}
