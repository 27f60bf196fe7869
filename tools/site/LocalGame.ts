import type { Plugin, ViteDevServer } from 'vite';
import { createGame } from '#server/features';
import { confirmPayment, placeOrder } from '#server/game/events/pay/purchases';
import { PlatformEndpoints } from '#server/http/PlatformEndpoints';
import type { GameWorld } from '#server/http/platformAnswers';
import { GameServer, type ServerOptions } from '#server/sockets/GameServer';
import { Store } from '#server/store/Store';

/** The operator's services and a game server that can be stopped and restarted, for pages that run locally. */
export class LocalGame {
  readonly endpoints: PlatformEndpoints;
  /** Current game server. Still set after the server has been stopped. */
  gameServer!: GameServer;
  port = 0;

  constructor(
    private readonly options: ServerOptions,
    readonly store = new Store(),
  ) {
    const world: GameWorld = {
      lastWorldIds: (openId: string) => this.store.worldsOf(openId),
      gameServers: () => [{ id: 1, name: '云起一区', port: this.port }],
      placeOrder: (roleId, goodsId) => {
        const { game } = this.gameServer;
        const player = game.players.get(roleId);
        return player && placeOrder(game, player, goodsId);
      },
      confirmPayment: (orderId) => confirmPayment(this.gameServer.game, orderId),
    };
    this.endpoints = new PlatformEndpoints(world, options.remembers);
  }

  /** Starts the game server on the given port, by default on the one that it used before. */
  async startServer(port = this.port): Promise<void> {
    this.gameServer = new GameServer(createGame(this.store), this.options);
    this.port = await this.gameServer.start(port);
  }

  /** Vite plugin with which a site also answers the requests that the game sends to the operator's services. */
  get plugin(): Plugin {
    const answer = ({ middlewares }: Pick<ViteDevServer, 'middlewares'>) => {
      middlewares.use((request, response, next) => {
        if (!this.endpoints.handle(request, response)) next();
      });
    };
    return { name: 'operator-services', configureServer: answer, configurePreviewServer: answer };
  }
}
