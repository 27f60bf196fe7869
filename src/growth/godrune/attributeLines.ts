import { UBB } from '#framework/text/UBB';
import type { AttributeCfg } from '#tables/role/AttributeCfg';
import { attributesIn, attributeValue } from '#tables/role/attributesIn';

const GAIN = '#ee4e41';
const SHOWN = 2;

/** Returns the first two attributes in the table row of a rune. Runes never have more. */
export const attributesOf = (row: object | undefined): AttributeCfg[] =>
  attributesIn(row).slice(0, SHOWN);

export const currentLine = ({ name, describe }: AttributeCfg, row: object | undefined): string =>
  `当前${describe}：${attributeValue(row, name)}\n`;

export const gainLine = (label: string, gain: number): string =>
  `${label}：${UBB.color(`+${gain}\n`, GAIN)}`;

export const TOP_LINE = UBB.color('已上限', GAIN);
