/** The value of a key of the page's address, or "". */
export const getQueryString = (name: string): string =>
  new URLSearchParams(globalThis.location?.search).get(name) ?? '';
