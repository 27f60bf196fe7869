import { rmSync } from 'node:fs';
import { createServer } from 'vite';
import { faults } from '#engine/faults';
import { messageLine } from '#framework/net/messageLine';
import { Session } from '#server/sockets/Session';
import { FileClaim } from '#server/store/FileClaim';
import { Store } from '#server/store/Store';
import type { Workshop } from '#tools/art/Workshop';
import { watchLayouts } from '#tools/layouts';
import { gamePage } from './gamePage';
import { LocalGame } from './LocalGame';
import { paintedOnDemand } from './paintedOnDemand';
import { restartNotice } from './restartNotice';

const GAME_PORT = 6001;

/** Starts the page, the operator's services and the game server while the tables are still being written. */
export async function play(prepared: Promise<Workshop>): Promise<void> {
  const isPublic = process.argv.includes('--host');
  const store = openStore();
  if (process.argv.includes('--log')) logMessages();
  const game = new LocalGame({ isPublic }, store);
  const site = await createServer({
    server: { host: isPublic, warmup: { clientFiles: ['src/boot/{main,features}.ts'] } },
    plugins: [paintedOnDemand(prepared), gamePage, game.plugin, watchLayouts, restartNotice],
  });
  await site.listen();
  const painting = (await prepared).paintInBackground();
  // With a fixed port, open pages can connect again after a restart. If another game is using this port already, take
  // any free one.
  await game.startServer(GAME_PORT).catch(() => game.startServer(0));
  game.gameServer.log = (line) => console.log(`[game server] ${line}`);
  site.printUrls();
  // From here on, an error is only reported, so that it doesn't stop the servers.
  for (const event of ['uncaughtException', 'unhandledRejection']) process.on(event, faults.report);
  // Exit when the terminal is closed, because reporting that error would fail again and again.
  for (const stream of [process.stdout, process.stderr]) stream.on('error', () => process.exit());
  await painting;
}

function logMessages(): void {
  Session.watch = ({ userId }, ...message) => {
    const line = messageLine(...message);
    if (line) console.log(`${userId} ${line}`);
  };
}

/**
 * Opens the file with the stored roles. If another game is running in the same folder, this one uses a file of its own,
 * because they would overwrite each other's roles.
 */
function openStore(): Store {
  for (let number = 1; ; number++) {
    const file = number === 1 ? '.cache/roles.json' : `.cache/roles-${number}.json`;
    const claim = FileClaim.take(file);
    if (!claim) continue;
    if (number > 1) {
      console.log(
        `This folder's game is running already. This one has roles of its own, in ${file}.`,
      );
    }
    if (process.argv.includes('--fresh')) rmSync(file, { force: true });
    return new Store(file, claim);
  }
}
