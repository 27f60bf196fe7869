/**
 * Plays the game on this machine: the page, the operator's services and the game server in one process.
 * `npm start -- --fresh` forgets all roles, `npm start -- --log` shows every message, and `npm start -- --host` lets
 * other devices in the network play, too: there anybody may log in as anybody.
 */
import { prepareAside } from './prepareAside';

// Begun before the servers load, which takes as long.
const prepared = prepareAside();
const { play } = await import('./site/play');
await play(prepared);
