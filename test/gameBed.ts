/** The whole game without a browser: its time moves only by hand, its server lives in this process. */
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

// Nothing is drawn, so nobody would ever empty the library's lists of what has moved.
RenderGroup.prototype.onChildUpdate = () => {};
// What happens by chance happens in each run: a hero with bad luck would fail a test now and then.
Math.random = seededRandom(1);

const MOST_FRAMES = 5000;
/** In seconds. */
const LONGEST_SCENE = 200;
/** Longer than the pause between two celebrations. */
const CALM_SECONDS = 15;
const celebrations = [ScreenId.WELCOME, ScreenId.DIALOGUE, ScreenId.PETACTIVATION];
const FIRST_MAP = { code: { ok: true }, mapId: 1001, line: 1, x: 7, y: 14, mapType: 1 };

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
  /** Whoever opens a page with `?user=ann` has it, too. */
  readonly account = 'open-ann';
  readonly store = new Store();
  /** The game server, while there is one. */
  server: GameServer | undefined;
  /** A new player sees the old battle to its end. */
  watchesStory = false;
  /** Every connection that was tried. */
  readonly sockets: MemorySocket[] = [];
  /** The milestones of the start that have been passed. */
  readonly steps: number[] = [];
  /** Faults that were caught so that the game goes on. */
  readonly faults: unknown[] = [];
  private readonly filesInReading = new Set<Promise<unknown>>();

  /** Opens the page, until the test ends. Whatever has failed in it fails the test. */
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

  /** All of it is there before time begins: on a busy machine its coming would take longer than the game waits. */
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

  /** The game's time waits for the disk, so that a busy machine changes nothing. */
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

  // ---- the server

  /** One that knows no more than logins and a map. `instead` has answers that differ from the usual ones. */
  startServer(instead: ServerFeature['beforeLogin'] = {}): void {
    const door = (game: ServerGame): ServerFeature => {
      const { beforeLogin, answers } = login(game);
      return { beforeLogin: { ...beforeLogin, ...instead }, answers };
    };
    const map: ServerFeature = { entered: (player) => player.push(1201, FIRST_MAP) };
    const game = new ServerGame(this.store, [connection, hero, door, () => map]);
    this.server = new GameServer(game, { remembers: true });
  }

  /** The one that `npm start` has, with all its features and neighbours. */
  startWholeServer(): void {
    const game = createGame(this.store);
    game.start();
    this.server = new GameServer(game);
  }

  /** The client notices it as a lost connection. */
  killServer(): void {
    this.server = undefined;
    this.sockets.at(-1)!.serverEnd.close();
  }

  /** Both ends notice that the line is gone. The server goes on. */
  cutLine(): void {
    const { serverEnd } = this.sockets.at(-1)!;
    serverEnd.emit('close');
    serverEnd.close();
  }

  /** From now on the present connection swallows everything, and neither end hears of it. */
  muteConnection(): void {
    const socket = this.sockets.at(-1)!;
    socket.send = () => {};
    socket.serverEnd.send = () => {};
  }

  // ---- the player

  /** Opens the page for the first time, with the whole server behind it, and comes onto the first map. */
  async enterAsNewPlayer(): Promise<void> {
    await this.start();
    this.startWholeServer();
    await this.createRole();
    await this.until(() => this.core.isLogin && this.core.currentMap);
  }

  /** The same for whoever has played before, in a world whose clock goes by the device's. */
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

  /** Lets frames pass until something holds. Files come in between, and a new player skips the story. */
  async until(holds: () => unknown): Promise<void> {
    for (let frame = 0; !holds(); frame++) {
      if (!this.watchesStory) upperFeatures.prologue?.storyOver();
      if (frame === MOST_FRAMES) throw new Error(`It never holds: ${holds}`);
      stepFrame(1);
      await this.settle();
    }
  }

  /** The same for what takes its time. */
  async watch(holds: () => unknown): Promise<void> {
    for (let second = 0; !holds(); second++) {
      if (second === LONGEST_SCENE) throw new Error(`It never holds: ${holds}`);
      await this.live(1000);
    }
  }

  /** Lets time pass. Files come in between. */
  async live(ms: number, frame = 16): Promise<void> {
    for (let passed = 0; passed < ms; passed += frame) {
      stepFrame(Math.min(frame, ms - passed));
      await this.settle();
    }
  }

  /** Lets the greeting, dialogues and showcases of a new player pass. They would close other screens. */
  async celebrate(): Promise<void> {
    for (let calmSeconds = 0; calmSeconds < CALM_SECONDS; calmSeconds++) {
      await this.live(1000);
      if (celebrations.some((screen) => this.isOpen(screen))) calmSeconds = 0;
    }
  }

  isOpen(module: number): boolean {
    return facade.mm?.getCfg(module)?.showState === ModuleState.SHOWN;
  }

  /** Neither the loading screen nor an alert nor a tip covers the screens. */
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

  /** "@ level 30" */
  type(text: string): void {
    const { game, sessions } = this.server!;
    game.answer([...sessions][0]!, 1356, { text });
  }

  /** Lets time pass in which no file comes. */
  pass(ms: number): void {
    stepFrames(ms);
  }

  get core(): typeof Core {
    return Core;
  }
}

export type { GameBed };
export const bed = new GameBed();
