const DIGITS = '零一二三四五六七八九';
const UNITS = ['', '十', '百', '千'];
const SECTION_UNITS = ['', '万', '亿', '万亿', '亿亿'];

/** Returns a whole number in Chinese characters. */
export function NumberToChinese(value: number): string {
  if (value === 0) return DIGITS[0]!;
  let text = '';
  for (let rest = value, unit = 0; rest > 0; rest = Math.floor(rest / 10_000), unit++) {
    const section = rest % 10_000;
    if (section === 0) continue;
    // A zero replaces the missing thousands of four digits that follow others: 30,005 is 三万零五.
    const gap = section < 1000 && rest > section ? DIGITS[0] : '';
    text = gap + sectionToChinese(section) + SECTION_UNITS[unit] + text;
  }
  return text;
}

/** Returns 0 to 9999 in Chinese characters. 0 is an empty text. */
export function sectionToChinese(value: number): string {
  const digits = [...String(value)].map(Number);
  let text = '';
  for (const [at, digit] of digits.entries()) {
    const unit = UNITS[digits.length - 1 - at]!;
    if (digit > 0) text += DIGITS[digit]! + unit;
    else if (digits[at + 1]) text += DIGITS[0];
  }
  return text.replace(/^一十/, '十');
}

/** Formats amounts from a threshold on in ten thousands or hundred millions, such as "123万". */
export function formatCNNumber(value: number, threshold = 1_000_000): string {
  if (value < threshold) return String(value);
  if (value >= 1e10) return `${Math.floor(value / 1e8)}亿`;
  return `${Math.floor(value / 1e4)}万`;
}

/** Like `formatCNNumber`, from 100,000 on, for places with little room. */
export const formatBriefly = (value: number): string => formatCNNumber(value, 100_000);

/** Formats numbers above 10,000 in 万 and those above 100 million in 亿, with the given number of decimals. */
export function $formatNumber(value: number, digits = 0): string {
  if (value > 1e8) return `${(value / 1e8).toFixed(digits)}亿`;
  if (value > 1e4) return `${(value / 1e4).toFixed(digits)}万`;
  return String(value);
}

/** Formats a number with separators, such as "1,234,567". */
export function toThousands(value: number | undefined): string {
  return String(value ?? 0).replace(/\B(?=(\d{3})+$)/g, ',');
}

/** Multiplies two decimal numbers exactly: 0.07 × 100 is 7, not slightly more. */
export function accMul(a: number, b: number): number {
  return Number((a * b).toPrecision(15));
}
