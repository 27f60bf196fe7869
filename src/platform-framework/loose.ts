/**
 * Ids come as numbers from tables and as texts from messages and storage. These functions treat both
 * alike. They keep no state, so that the game's bundle and the platform framework's may each hold them.
 */

/** 2 equals "2" and true equals 1; null equals only undefined, an object only itself. */
export function looseEquals(a: unknown, b: unknown): boolean {
  if (isObject(a) || isObject(b)) return a === b;
  // biome-ignore lint/suspicious/noDoubleEquals: the one place that compares this way on purpose
  return a == b;
}

/** The place of the first element that loosely equals the value, else -1. */
export function looseIndexOf(list: readonly unknown[], value: unknown): number {
  return list.findIndex((element) => looseEquals(element, value));
}

/** Takes the first element that loosely equals the value out of the list. */
export function looseRemove(list: unknown[], value: unknown): void {
  const index = looseIndexOf(list, value);
  if (index >= 0) list.splice(index, 1);
}

/**
 * Fills the placeholders of a text: `{0}`, `{1}` from a list or from several arguments, `{name}` from
 * the fields of a record. A missing argument empties the whole text.
 */
export function formatText(text: string, ...args: unknown[]): string {
  const values = args.length === 1 && isObject(args[0]) ? args[0] : args;
  if (values === args && args.some((value) => value === undefined || value === null)) return '';
  return Object.entries(values).reduce(
    (filled, [name, value]) => filled.replaceAll(`{${name}}`, () => String(value)),
    text,
  );
}

function isObject(value: unknown): value is object {
  return typeof value === 'object' && value !== null;
}
