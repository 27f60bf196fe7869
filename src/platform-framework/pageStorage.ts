/**
 * Returns the page's storage, or undefined if the browser forbids it. Such browsers throw an error at the first access.
 */
export function pageStorage(): Storage | undefined {
  try {
    return globalThis.localStorage;
  } catch {
    return undefined;
  }
}
