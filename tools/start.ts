/**
 * Plays the game on this machine: the page, the operator's services and the game server in one process.
 * `npm start -- --fresh` forgets all roles, `npm start -- --log` shows every message, and `npm start -- --host` lets
 * other devices in the network play, too: there anybody may log in as anybody.
 */
import { rmSync } from 'node:fs';
import { createServer } from 'vite';
import { faults } from '#engine/faults';
import { messageLine } from '#framework/net/messageLine';
import { Session } from '#server/Session';
import { prepareTables } from './prepare';
import { claimFile } from './site/claimFile';
import { gamePage } from './site/gamePage';
import { LocalGame } from './site/LocalGame';
import { paintedOnDemand } from './site/paintedOnDemand';

const GAME_PORT = 6001;
const isPublic = process.argv.includes('--host');

const workshop = await prepareTables();

const roles = claimRoles();
if (process.argv.includes('--fresh')) rmSync(roles, { force: true });
const game = new LocalGame({ isPublic }, roles);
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
  server: { host: isPublic },
  plugins: [paintedOnDemand(workshop), gamePage, game.plugin],
});
await site.listen();
site.printUrls();
// From here on a fault costs the request in which it happens, and nobody's game.
for (const event of ['uncaughtException', 'unhandledRejection']) process.on(event, faults.report);
await workshop.paintInBackground();

/** Two games in one folder would overwrite each other's roles. */
function claimRoles(): string {
  const first = '.cache/roles.json';
  if (claimFile(first)) return first;
  for (let number = 2; ; number++) {
    const file = `.cache/roles-${number}.json`;
    if (!claimFile(file)) continue;
    console.log(
      `This folder's game is running already. This one has roles of its own, in ${file}.`,
    );
    return file;
  }
}
