import type { IncomingMessage } from 'node:http';

/** Returns the path of a request; undefined for an address that cannot be parsed, such as "//". */
export function pathOf({ url = '' }: IncomingMessage): string {
  const base = 'http://localhost';
  return URL.canParse(url, base) ? new URL(url, base).pathname : '';
}
