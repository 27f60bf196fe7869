type SubHandler = (value: unknown) => unknown;

const subHandlers = new Map<string, SubHandler>();
const PLACEHOLDER = /\{(?:%([^{}]+)%)?([^{}]+)\}/g;

/** Registers a handler for placeholders such as `{%name%key}`. */
export function regSubHandler(name: string, handler: SubHandler): void {
  subHandlers.set(name, handler);
}

/**
 * Fills the placeholders of a text from an object or list, or from the values in order: `substitute('{0}:{1}', 3, 4)`,
 * `substitute('{name}', { name: 'x' })`. Placeholders without a value remain.
 */
export function substitute(text: string, ...values: unknown[]): string {
  const [first] = values;
  const single = values.length === 1;
  if (single && (first === null || first instanceof RegExp)) return text;
  const table = (single && typeof first === 'object' ? first : values) as Record<string, unknown>;

  return text.replace(PLACEHOLDER, (placeholder, name: string | undefined, key: string) => {
    const value = table[key];
    if (value === undefined) return placeholder;
    const handler = name && subHandlers.get(name);
    return String(handler ? handler(value) : value);
  });
}

/** Returns a number as text with leading zeros. */
export function zeroize(value: number | string, width = 2): string {
  return String(value).padStart(width, '0');
}

/** Returns a hash of a text: 31 bits, not negative. */
export function hash(text: string): number {
  let code = 5381;
  for (let i = 0; i < text.length; i++) code = (code * 33 + text.charCodeAt(i)) >>> 0;
  return code & 0x7fffffff;
}

/** Returns the number of Chinese, Japanese and Korean characters. */
export function cnLength(text: string): number {
  return countUnits(text, 0x2e80, 0x9fbf);
}

/** Returns the length of a text. Chinese, Japanese and Korean characters count twice. */
export function trueLength(text: string): number {
  return text.length + cnLength(text);
}

/** Returns the width of a text. Characters beyond Latin-1 count twice. */
export function getRealLength(text: string | null | undefined): number {
  return text ? text.length + countUnits(text, 0x100, 0xffff) : 0;
}

function countUnits(text: string, low: number, high: number): number {
  let count = 0;
  for (let i = 0; i < text.length; i++) {
    const unit = text.charCodeAt(i);
    if (unit >= low && unit <= high) count++;
  }
  return count;
}

/** Compares two versions such as "1.10.2" by number. Returns 1, -1 or 0. Missing parts count as 0. */
export function compareVersion(a: string, b: string): number {
  const left = a.split('.');
  const right = b.split('.');
  for (let i = 0; i < Math.max(left.length, right.length); i++) {
    const x = Number.parseInt(left[i] ?? '0', 10);
    const y = Number.parseInt(right[i] ?? '0', 10);
    if (x > y) return 1;
    if (x < y) return -1;
  }
  return 0;
}

/** Like `compareVersion`, but any version is newer than a missing one. */
export function versionCompare(version: string, other?: string | null): number {
  if (!other) return 1;
  return version ? compareVersion(version, other) : -1;
}

/** Returns the text with one character per line, to be read from top to bottom. */
export function characterWrap(text: string): string {
  return text.replace(/./gu, '$&\r');
}

type Part = string | number;

/**
 * Splits "100:200|10:20" at each "|", and each part at the colons. The result is a list of lists, or a single list for
 * a text without "|". With `numbers`, whole numbers are converted.
 */
export function string2Array(text: string, numbers = false): Part[] | Part[][] {
  const split = (entry: string): Part[] =>
    entry.split(':').map((part) => (numbers && isWholeNumber(part) ? Number(part) : part));
  return text.includes('|') ? text.split('|').map(split) : split(text);
}

const isWholeNumber = (text: string): boolean => String(Number.parseInt(text, 10)) === text;
