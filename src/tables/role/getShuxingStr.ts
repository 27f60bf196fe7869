import { UBB } from '#framework/text/UBB';
import { accMul } from '#framework/values/numberTexts';
import { attributesIn } from './attributesIn';
import type { Property } from './Property';

/** Returns a set of attributes as text, such as "攻击+120", separated by the suffix. */
export function getShuxingStr(
  bag: Property,
  colour?: number,
  suffix = '',
  showZero = false,
  sign = '+',
): string {
  let text = '';
  for (const { name, describe, show } of attributesIn(bag, showZero)) {
    const value = bag[name]!;
    const line = describe + sign + (show ? `${accMul(value, 100)}%` : value);
    text += (colour === undefined ? line : UBB.color(line, colour)) + suffix;
  }
  return text;
}
