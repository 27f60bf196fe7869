/*
 * Checks number formats in Chinese and with separators, mostly at values where the unit or a
 * filling zero changes.
 */
import { expect, it } from 'vitest';
import {
  $formatNumber,
  accMul,
  formatCNNumber,
  NumberToChinese,
  sectionToChinese,
  toThousands,
} from './numberTexts';

// 1,000,000 is the default threshold of `formatCNNumber`, so 999,999 stays as it is.
// `$formatNumber` shortens only above 10,000, not at it.
it.each([
  [NumberToChinese, [0], '零'],
  [NumberToChinese, [10], '十'],
  [NumberToChinese, [15], '十五'],
  [NumberToChinese, [110], '一百一十'],
  [NumberToChinese, [1005], '一千零五'],
  [NumberToChinese, [10005], '一万零五'],
  [NumberToChinese, [20000], '二万'],
  [NumberToChinese, [1_0030_0400], '一亿零三十万零四百'],
  [sectionToChinese, [3050], '三千零五十'],
  [formatCNNumber, [999_999], '999999'],
  [formatCNNumber, [1_234_567], '123万'],
  [formatCNNumber, [123_456, 100_000], '12万'],
  [formatCNNumber, [500_000_000], '50000万'],
  [formatCNNumber, [12_345_678_901], '123亿'],
  [$formatNumber, [10_000], '10000'],
  [$formatNumber, [25_000, 1], '2.5万'],
  [toThousands, [1_234_567], '1,234,567'],
  [accMul, [0.07, 100], 7],
  [accMul, [1.1, 1.1], 1.21],
] as [Function, number[], unknown][])(
  'formats numbers: %o of %j returns %s',
  (format, values, text) => {
    // Rows with a single value leave the second parameter at its default.
    expect(format(...values)).toBe(text);
  },
);
