import type { IncomingMessage } from 'node:http';
import { hostname, networkInterfaces } from 'node:os';

/**
 * Returns whether a request is addressed to this machine, and comes from one of its pages or from no page at all. Any
 * web page that a developer visits could send requests here, also through a domain that points to this address.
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

/** Returns the current names and addresses of this machine. Not cached, because laptops change networks. */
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
