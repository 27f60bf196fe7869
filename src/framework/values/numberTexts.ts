const DIGITS = '零一二三四五六七八九';
const UNITS = ['', '十', '百', '千'];
const SECTION_UNITS = ['', '万', '亿', '万亿', '亿亿'];

/** The Chinese reading of a whole number. */
export function NumberToChinese(value: number): string {
  if (value === 0) return DIGITS[0]!;
  let text = '';
  for (let rest = value, unit = 0; rest > 0; rest = Math.floor(rest / 10_000), unit++) {
    const section = rest % 10_000;
    if (section === 0) continue;
    // Between two sections a zero stands for the thousands that the lower one lacks.
    const gap = section < 1000 && rest > section ? DIGITS[0] : '';
    text = gap + sectionToChinese(section) + SECTION_UNITS[unit] + text;
  }
  return text;
}

/** The reading of 0 to 9999; nothing for 0. */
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

/** Large amounts in ten thousands or hundred millions: "123万". */
export function formatCNNumber(value: number, threshold = 1_000_000): string {
  if (value < threshold) return String(value);
  if (value >= 1e10) return `${Math.floor(value / 1e8)}亿`;
  return `${Math.floor(value / 1e4)}万`;
}

/** The same where there is less room. */
export const formatBriefly = (value: number): string => formatCNNumber(value, 100_000);

/** The same for everything above ten thousand, with decimals. */
export function $formatNumber(value: number, digits = 0): string {
  if (value > 1e8) return `${(value / 1e8).toFixed(digits)}亿`;
  if (value > 1e4) return `${(value / 1e4).toFixed(digits)}万`;
  return String(value);
}

/** "1,234,567" */
export function toThousands(value: number | undefined): string {
  return String(value ?? 0).replace(/\B(?=(\d{3})+$)/g, ',');
}

/** The product as one would write it: 0.07 × 100 is 7, not a little more. */
export function accMul(a: number, b: number): number {
  return Number((a * b).toPrecision(15));
}
