import type { IncomingMessage } from 'node:http';

/** What a request asks for. Nothing for an address that cannot be read, such as "//". */
export function pathOf({ url = '' }: IncomingMessage): string {
  const base = 'http://localhost';
  return URL.canParse(url, base) ? new URL(url, base).pathname : '';
}
