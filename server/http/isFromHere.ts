import type { IncomingMessage } from 'node:http';
import { hostname, networkInterfaces } from 'node:os';

/**
 * Whether a request names this machine as its goal, and comes from a page of this machine or from no page at all. Any
 * web page that a developer reads can send requests here, also by a name of its own that leads to this address.
 */
export function isFromHere({ headers: { host, origin } }: IncomingMessage): boolean {
  return (!host || isHere(`http://${host}`)) && (!origin || isHere(origin));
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
