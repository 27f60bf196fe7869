/** A browser that keeps storage from a page throws when it is only looked at. */
export function pageStorage(): Storage | undefined {
  try {
    return globalThis.localStorage;
  } catch {
    return undefined;
  }
}
