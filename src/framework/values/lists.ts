type Flag = boolean | 0 | 1;
type Field<T> = Extract<keyof T, string>;

/** Value that sorting uses instead of a missing one, by the type of the value with which it is compared. */
export const SORT_DEFAULT: Readonly<Record<string, unknown>> = Object.freeze({
  number: 0,
  string: '',
  boolean: false,
});

/** Removes empty elements. In messages, an empty record counts as missing, so lists may have gaps. */
export const withoutNulls = <T>(list: readonly (T | null)[] = []): T[] =>
  list.filter((entry) => entry !== null);

/** Replaces the contents of the target by the elements of a list. */
export function cloneTo<T>(list: readonly T[], target: T[]): void {
  target.length = list.length;
  for (let i = 0; i < list.length; i++) target[i] = list[i]!;
}

export function appendTo<T>(list: readonly T[], target: T[]): void {
  const count = list.length;
  for (let i = 0; i < count; i++) target.push(list[i]!);
}

/** Appends an item unless the list contains it. Returns its index. */
export function pushOnce<T>(list: T[], item: T): number {
  const index = list.indexOf(item);
  return index < 0 ? list.push(item) - 1 : index;
}

/** Removes the first occurrence of an item. Returns false if there is none. */
export function remove<T>(list: T[], item: T): boolean {
  const index = list.indexOf(item);
  if (index < 0) return false;
  list.splice(index, 1);
  return true;
}

/** Sorts numbers, or records by a numeric field, in place: `doSort(mails, 'addTime', true)`. */
export function doSort<T>(list: T[], ...options: (Field<T> | Flag)[]): T[] {
  let field: Field<T> | undefined;
  let descending: Flag = false;
  for (const option of options) {
    if (typeof option === 'string') field = option;
    else descending = option as Flag;
  }
  const sign = descending ? -1 : 1;
  const read = (item: T): number => (field ? item[field] : item) as number;
  return list.sort((a, b) => sign * (read(a) - read(b)));
}

/**
 * Sorts records in place by several fields. `descending` is one flag for all fields, or a list with a flag for each.
 */
export function multiSort<T>(
  list: T[],
  keys: readonly Field<T>[],
  descending: Flag | readonly Flag[] = false,
): T[] {
  const signs = keys.map((_, i) =>
    (Array.isArray(descending) ? descending[i] : descending) ? -1 : 1,
  );
  return list.sort((a, b) => {
    for (let i = 0; i < keys.length; i++) {
      const order = compareFields(a[keys[i]!], b[keys[i]!]);
      if (order !== 0) return order * signs[i]! || 0;
    }
    return 0;
  });
}

/**
 * Compares two values. Returns 1, -1 or 0, or NaN if they can't be compared. `multiSort` then ignores the remaining
 * fields, and treats both records as equal.
 */
function compareFields(a: unknown, b: unknown): number {
  if (typeof a === 'object' || typeof b === 'object') return Number.NaN;
  const x = (a ?? SORT_DEFAULT[typeof b]) as number;
  const y = (b ?? SORT_DEFAULT[typeof a]) as number;
  if (typeof x !== typeof y) return Number.NaN;
  return Number(x > y) - Number(x < y);
}
