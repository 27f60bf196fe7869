/** Returns the descriptor of a property from the object or its nearest prototype. */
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

/** Copies all fields that are writable in the target. */
export function copyto(source: object, target: object): void {
  const from = source as Record<string, unknown>;
  const to = target as Record<string, unknown>;
  for (const name in from) {
    const present = getPropertyDescriptor(to, name);
    if (!present || present.writable || present.set) to[name] = from[name];
  }
}

/** Copies the entries of another object to the target, which replaces existing keys. */
export function zssign<T extends object, U extends object>(
  target: T,
  other: U | null | undefined,
): T & U {
  const merged = target as T & U;
  for (const name in other) merged[name] = other[name] as (T & U)[typeof name];
  return merged;
}

/** Returns a shallow copy, including inherited fields. */
export function clone<T extends object>(source: T): T {
  return zssign({}, source) as T;
}
