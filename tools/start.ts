/**
 * Runs the game on this machine: the page, the operator's services and the game server in one process. `npm start --
 * --fresh` deletes all roles, `npm start -- --log` prints every message, and `npm start -- --host` allows other devices
 * in the network to play, which can then log in with any account.
 */
import { prepareAside } from './prepareAside';

// Started before the servers are imported, which takes as long.
const prepared = prepareAside();
const { play } = await import('./site/play');
await play(prepared);
