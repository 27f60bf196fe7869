/** Plays the game on this machine: the page, the operator's services and the game server in one process. */
import { createServer } from 'vite';
import { createFeatures } from '#server/features';
import { GameServer } from '#server/GameServer';
import { PlatformEndpoints } from '#server/http/PlatformEndpoints';
import { prepare } from './prepare';

const GAME_PORT = 6001;

await prepare();

const gameServer = new GameServer(createFeatures());
gameServer.log = (line) => console.log(`[game server] ${line}`);
const port = await gameServer.start(GAME_PORT);

const endpoints = new PlatformEndpoints({
  lastWorldIds: () => [],
  gameServers: () => [{ id: 1, name: '云起一区', ip: '127.0.0.1', port }],
});

const site = await createServer({
  server: { host: true },
  plugins: [
    {
      name: 'operator-services',
      configureServer({ middlewares }) {
        middlewares.use((request, response, next) => {
          if (!endpoints.handle(request, response)) next();
        });
      },
    },
  ],
});
await site.listen();
site.printUrls();
