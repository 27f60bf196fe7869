/**
 * Runs the game on this machine: the page, the operator's services and the game server in one process. `npm start --
 * --fresh` deletes all roles, `npm start -- --log` prints every message, and `npm start -- --host` allows other devices
 * in the network to play, which can then log in with any account.
 */
import { prepareAside } from './prepareAside';

// Start this before importing the servers, which takes as long, so that both happen at the same time.
const prepared = prepareAside();
const { play } = await import('./site/play');
await play(prepared);
