/** The whole game without a browser. The test controls its time, and its server runs in the same process. */
import { EventEmitter } from 'node:events';
import { readFile } from 'node:fs/promises';
import { RenderGroup } from 'pixi.js';
import { expect, onTestFinished, vi } from 'vitest';
import type { WebSocket as ServerEnd } from 'ws';
import { GameConstant } from '#boot/adapter/GameConstant';
import { GamePlatform } from '#boot/adapter/GamePlatform';
import { PlatUserData } from '#boot/adapter/PlatUserData';
import { Game } from '#boot/Game';
import '#boot/features';
import { loadDeferredScreens } from '#boot/laterScreens';
import { Stage } from '#engine/display/Stage';
import { faults } from '#engine/faults';
import { Core } from '#framework/core/Core';
import { facade } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import type { Mediator } from '#framework/modules/Mediator';
import { ModuleState } from '#framework/modules/ModuleState';
import { installProcessors } from '#framework/resource/installProcessors';
import { packages } from '#layouts/packages.generated';
import { createGame } from '#server/features';
import { type ServerFeature, Game as ServerGame } from '#server/Game';
import { connection } from '#server/game/boot/connection';
import { hero } from '#server/game/boot/hero';
import { login } from '#server/game/boot/login';
import { GameServer } from '#server/sockets/GameServer';
import { type Saved, Store } from '#server/store/Store';
import { seededRandom } from '#tools/art/random';
import { upperFeatures } from '#world/upperFeatures';
import { useBlankPictures } from './blankPictures';
import * as finger from './finger';
import { stepFrame, stepFrames, useSteppedClock } from './frames';

// Nothing is drawn, so the library would never empty its lists of moved nodes.
RenderGroup.prototype.onChildUpdate = () => {};
// Fixed random numbers, because a hero with bad luck would make a test fail now and then.
Math.random = seededRandom(1);

const MOST_FRAMES = 5000;
/** Maximum number of seconds that `watch` waits for a scene such as a fight */
const LONGEST_SCENE = 200;
/** Seconds without popups after which no more are expected. The pause between two of them is shorter. */
const CALM_SECONDS = 15;
const celebrations = [ScreenId.WELCOME, ScreenId.DIALOGUE, ScreenId.PETACTIVATION];
const FIRST_MAP = { code: { ok: true }, mapId: 1001, line: 1, x: 7, y: 20, mapType: 1 };

/** The client's end of a connection without a network. */
class MemorySocket {
  static readonly OPEN = 1;
  readyState = 0;
  onopen?: () => void;
  onclose?: () => void;
  onerror?: () => void;
  onmessage?: (event: { data: ArrayBuffer }) => void;
  readonly serverEnd = Object.assign(new EventEmitter(), {
    OPEN: 1,
    readyState: 1,
    send: (bytes: Uint8Array) => this.onmessage?.({ data: bytes.slice().buffer as ArrayBuffer }),
    close: () => this.onclose?.(),
  });

  constructor() {
    bed.sockets.push(this);
    setTimeout(() => {
      if (!bed.server) {
        this.onerror?.();
        return;
      }
      this.readyState = 1;
      bed.server.welcome(this.serverEnd as unknown as ServerEnd);
      this.onopen?.();
    });
  }

  send(frame: Uint8Array): void {
    this.serverEnd.emit('message', Buffer.from(frame));
  }

  close(): void {
    this.readyState = 3;
    this.serverEnd.emit('close');
  }
}

class GameBed {
  /** Account that a page with `?user=ann` also has. */
  readonly account = 'open-ann';
  readonly store = new Store();
  /** The running game server, if any. */
  server: GameServer | undefined;
  /** Whether a new player watches the battle of the opening story to its end. */
  watchesStory = false;
  /** All connections to the server, including failed ones. */
  readonly sockets: MemorySocket[] = [];
  /** Numbers of the milestones that the game has reached during its start. */
  readonly steps: number[] = [];
  /** Errors that the game has caught. */
  readonly faults: unknown[] = [];
  private readonly filesInReading = new Set<Promise<unknown>>();

  /** Opens the page until the test ends. An error in it makes the test fail. */
  async start(time?: Date): Promise<void> {
    onTestFinished(() => {
      vi.restoreAllMocks();
      vi.useRealTimers();
      vi.unstubAllGlobals();
      expect(this.faults).toEqual([]);
    });
    await this.fetchCode();
    useSteppedClock(time);
    this.furnishPage();
    installProcessors();
    useBlankPictures();
    faults.report = (fault) => this.faults.push(fault);
    new Stage().addChild(new Game());
  }

  /** Loads all modules before the clock starts. On a busy machine this would take longer than the game waits. */
  private async fetchCode(): Promise<void> {
    const layouts: Record<string, () => Promise<unknown>> = packages;
    for (const [name, load] of Object.entries(layouts)) {
      const layout = load();
      layouts[name] = () => layout;
    }
    await Promise.all(Object.values(layouts).map((load) => load()));
    await loadDeferredScreens();
  }

  private furnishPage(): void {
    vi.spyOn(console, 'info').mockImplementation((line: string) => {
      const [, step] = /step=(\d+)$/.exec(line) ?? [];
      if (step) this.steps.push(Number(step));
    });
    vi.stubGlobal('WebSocket', MemorySocket);
    vi.stubGlobal('fetch', async (url: string) => {
      const [path] = url.split('?') as [string];
      if (!path.startsWith('resource/')) throw new Error('Nobody answers.');
      return new Response(new Uint8Array(await this.readFile(path)));
    });
    vi.stubGlobal('vq', {
      init() {},
      loginUser: ({ success }: any) => success({ openid: this.account, session_id: '1' }),
      plat: { reportRoleInfo() {}, PTShowToast() {} },
      gg: {},
    });
    vi.stubGlobal('wxUserData', new PlatUserData());
    vi.stubGlobal('constantRes', new GameConstant());
    vi.stubGlobal('platform', this.createPlatform());
  }

  private async readFile(path: string): Promise<Buffer> {
    const reading = readFile(path);
    this.filesInReading.add(reading);
    return reading.finally(() => this.filesInReading.delete(reading));
  }

  /** Waits for files without advancing the game's time, so that a busy machine makes no difference. */
  async settle(): Promise<void> {
    do {
      await Promise.allSettled(this.filesInReading);
      await new Promise((turn) => setImmediate(turn));
    } while (this.filesInReading.size > 0);
  }

  private createPlatform(): GamePlatform {
    const platform = new GamePlatform();
    platform.other.getLiuHaiHeight = () => 0;
    platform.requestServerList = async () => {
      const data = [{ id: 1, name: '一区', ip: 'server', port: 1 }];
      const lastWorldIds = this.store.worldsOf(this.account);
      return { data: { lastWorldIds, servers: [{ name: '全部', data }] } };
    };
    return platform;
  }

  // ---- the game server and its connection

  /** Starts a server with only logins and a map. `instead` replaces some of its answers. */
  startServer(instead: ServerFeature['beforeLogin'] = {}): void {
    const door = (game: ServerGame): ServerFeature => {
      const { beforeLogin, answers } = login(game);
      return { beforeLogin: { ...beforeLogin, ...instead }, answers };
    };
    const map: ServerFeature = { entered: (player) => player.push(1201, FIRST_MAP) };
    const game = new ServerGame(this.store, [connection, hero, door, () => map]);
    this.server = new GameServer(game, { remembers: true });
  }

  /** Starts the server of `npm start`, with all features and simulated players. */
  startWholeServer(): void {
    const game = createGame(this.store);
    game.start();
    this.server = new GameServer(game);
  }

  /** Stops the server. The client notices a lost connection. */
  killServer(): void {
    this.server = undefined;
    this.sockets.at(-1)!.serverEnd.close();
  }

  /** Cuts the connection. Both ends notice it, and the server keeps running. */
  cutLine(): void {
    const { serverEnd } = this.sockets.at(-1)!;
    serverEnd.emit('close');
    serverEnd.close();
  }

  /** Makes the connection lose all messages without either end noticing. */
  muteConnection(): void {
    const socket = this.sockets.at(-1)!;
    socket.send = () => {};
    socket.serverEnd.send = () => {};
  }

  // ---- actions of the player, and the passing of time

  /** Opens the page for a new player, with the whole server, and waits for the first map. */
  async enterAsNewPlayer(): Promise<void> {
    await this.start();
    this.startWholeServer();
    await this.createRole();
    await this.until(() => this.core.isLogin && this.core.currentMap);
  }

  /** Opens the page for a player with a saved game. The clock of that saved world becomes the device's clock. */
  async goOn({ roles, world }: Saved): Promise<void> {
    this.store.roles.push(...roles);
    Object.assign(this.store.world, world);
    await this.start(new Date());
    this.startWholeServer();
    await this.until(() => this.isOpen(ScreenId.SERVER));
    this.tap(ScreenId.SERVER, 'm_btnStart');
    await this.until(() => this.core.isLogin && this.core.currentMap);
  }

  async createRole(): Promise<void> {
    await this.until(() => this.isOpen(ScreenId.CREATE_ROLE));
    this.tap(ScreenId.CREATE_ROLE, 'm_btnCreate');
  }

  /** Runs frames until a condition is true. Files are loaded in between, and a new player skips the story. */
  async until(holds: () => unknown): Promise<void> {
    for (let frame = 0; !holds(); frame++) {
      if (!this.watchesStory) upperFeatures.prologue?.storyOver();
      if (frame === MOST_FRAMES) throw new Error(`The condition never became true: ${holds}`);
      stepFrame(1);
      await this.settle();
    }
  }

  /** Runs frames until a condition is true that may take minutes. */
  async watch(holds: () => unknown): Promise<void> {
    for (let second = 0; !holds(); second++) {
      if (second === LONGEST_SCENE) throw new Error(`The condition never became true: ${holds}`);
      await this.live(1000);
    }
  }

  /** Advances the time. Files are loaded in between. */
  async live(ms: number, frame = 16): Promise<void> {
    for (let passed = 0; passed < ms; passed += frame) {
      stepFrame(Math.min(frame, ms - passed));
      await this.settle();
    }
  }

  /** Waits for the end of a new player's welcome, dialogues and popups, which would close other screens. */
  async celebrate(): Promise<void> {
    for (let calmSeconds = 0; calmSeconds < CALM_SECONDS; calmSeconds++) {
      await this.live(1000);
      if (celebrations.some((screen) => this.isOpen(screen))) calmSeconds = 0;
    }
  }

  isOpen(module: number): boolean {
    return facade.mm?.getCfg(module)?.showState === ModuleState.SHOWN;
  }

  /** Returns whether no loading screen, alert or tip covers the screens. */
  isUncovered(): boolean {
    return layerTree.getLayer(LayerId.TOP)!.children.every((child) => !child.visible);
  }

  open(module: number): void {
    facade.toggle(module, 1);
  }

  skinOf(module: number): any {
    return facade.getMediatorSync<Mediator<any>>(module)!.skin;
  }

  tap(module: number, button: string): void {
    finger.tap(this.skinOf(module)[button]);
  }

  write(module: number, input: string, text: string): void {
    this.skinOf(module)[input].text = text;
  }

  /** Enters a developer command such as "@ level 30". */
  type(text: string): void {
    const { game, sessions } = this.server!;
    game.answer([...sessions][0]!, 1356, { text });
  }

  /** Advances the time without loading files. */
  pass(ms: number): void {
    stepFrames(ms);
  }

  get core(): typeof Core {
    return Core;
  }
}

export type { GameBed };
export const bed = new GameBed();
