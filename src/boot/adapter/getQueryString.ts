/** Returns the value of a parameter in the page's address, or an empty text. */
export const getQueryString = (name: string): string =>
  new URLSearchParams(globalThis.location?.search).get(name) ?? '';
