/**
 * Plays the game on this machine: the page, the operator's services and the game server in one process.
 * `npm start -- --fresh` forgets all roles, `npm start -- --log` shows every message.
 */
import { rmSync } from 'node:fs';
import { createServer } from 'vite';
import { messageLine } from '#framework/net/messageLine';
import { Session } from '#server/Session';
import { prepareTables } from './prepare';
import { gamePage } from './site/gamePage';
import { LocalGame } from './site/LocalGame';
import { paintedOnDemand } from './site/paintedOnDemand';

const GAME_PORT = 6001;
const ROLES = '.cache/roles.json';

const workshop = await prepareTables();

if (process.argv.includes('--fresh')) rmSync(ROLES, { force: true });
const game = new LocalGame(ROLES);
// A fixed port lets pages that are open find the next server, too. Another game may hold it.
await game.startServer(GAME_PORT).catch(() => game.startServer(0));
game.gameServer.log = (line) => console.log(`[game server] ${line}`);

if (process.argv.includes('--log')) {
  Session.watch = ({ userId }, ...message) => {
    const line = messageLine(...message);
    if (line) console.log(`${userId} ${line}`);
  };
}

const site = await createServer({
  server: { host: true },
  plugins: [paintedOnDemand(workshop), gamePage, game.plugin],
});
await site.listen();
site.printUrls();
await workshop.paintInBackground();
