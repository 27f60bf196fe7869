import { UBB } from '#framework/text/UBB';
import { accMul } from '#framework/values/numberTexts';
import { $DD } from '../DD';
import type { AttributeCfg } from './AttributeCfg';
import type { Property } from './Property';

/** The attributes of a bag as a text: "攻击+120", one behind the other with the suffix between. */
export function getShuxingStr(
  bag: Property,
  colour?: number,
  suffix = '',
  showZero = false,
  sign = '+',
): string {
  let text = '';
  for (const row of Object.values($DD.Attribute) as AttributeCfg[]) {
    const value = bag[row.name];
    if (value === undefined || !(showZero || value > 0)) continue;
    const line = row.describe + sign + (row.show ? `${accMul(value, 100)}%` : value);
    text += (colour === undefined ? line : UBB.color(line, colour)) + suffix;
  }
  return text;
}
