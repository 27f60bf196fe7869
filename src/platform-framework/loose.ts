/**
 * Functions that treat ids as equal whether they are numbers, as in tables, or texts, as in messages and storage. They
 * have no state, so the game and the platform framework can both contain them.
 */

/** Compares two values: 2 equals "2" and true equals 1. null equals only undefined, and an object only itself. */
export function looseEquals(a: unknown, b: unknown): boolean {
  if (isObject(a) || isObject(b)) return a === b;
  // biome-ignore lint/suspicious/noDoubleEquals: the one place that compares this way on purpose
  return a == b;
}

/** Returns the index of the first element that loosely equals the value, or -1. */
export function looseIndexOf(list: readonly unknown[], value: unknown): number {
  return list.findIndex((element) => looseEquals(element, value));
}

/** Removes the first element that loosely equals the value. */
export function looseRemove(list: unknown[], value: unknown): void {
  const index = looseIndexOf(list, value);
  if (index >= 0) list.splice(index, 1);
}

/**
 * Fills the placeholders of a text: `{0}` and `{1}` from a list or several arguments, `{name}` from the fields of a
 * record. If an argument is missing, the result is empty.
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
