import type { IncomingMessage } from 'node:http';
import { hostname, networkInterfaces } from 'node:os';

/**
 * Returns whether a request names this machine as its goal, and comes from a page of this machine or from no page at
 * all. Any web page that a developer reads can send requests here, also by a name of its own that leads to this address.
 */
export function isFromHere({ headers }: IncomingMessage): boolean {
  const { host, origin, 'sec-fetch-site': site } = headers;
  if (host && !isHere(`http://${host}`)) return false;
  // Images and links come without an origin, but browsers say whether their page is foreign.
  return origin ? isHere(origin) : site !== 'cross-site';
}

function isHere(address: string): boolean {
  if (!URL.canParse(address)) return false;
  const name = new URL(address).hostname.replace(/^\[|\]$/g, '');
  return namesOfThisMachine().includes(name);
}

/** Asked each time, as phones and laptops change their network. */
function namesOfThisMachine(): string[] {
  const own = hostname().toLowerCase();
  const addresses = Object.values(networkInterfaces()).flatMap((each) => each ?? []);
  return [
    'localhost',
    '127.0.0.1',
    '::1',
    own,
    `${own}.local`,
    ...addresses.map(({ address }) => address),
  ];
}
