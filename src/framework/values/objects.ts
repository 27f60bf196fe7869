/** The object's own descriptor of a property, or the first along its prototypes. */
export function getPropertyDescriptor(
  object: object,
  name: PropertyKey,
): PropertyDescriptor | undefined {
  for (let owner: object | null = object; owner; owner = Object.getPrototypeOf(owner)) {
    const descriptor = Object.getOwnPropertyDescriptor(owner, name);
    if (descriptor) return descriptor;
  }
  return undefined;
}

/** Writes every field into the target, leaving out what the target does not let be written. */
export function copyto(source: object, target: object): void {
  const from = source as Record<string, unknown>;
  const to = target as Record<string, unknown>;
  for (const name in from) {
    const present = getPropertyDescriptor(to, name);
    if (!present || present.writable || present.set) to[name] = from[name];
  }
}

/** Merges the entries of another map into the target; of equal keys the other's entry wins. */
export function zssign<T extends object, U extends object>(
  target: T,
  other: U | null | undefined,
): T & U {
  const merged = target as T & U;
  for (const name in other) merged[name] = other[name] as (T & U)[typeof name];
  return merged;
}

/** A plain shallow copy with inherited fields too. */
export function clone<T extends object>(source: T): T {
  return zssign({}, source) as T;
}
