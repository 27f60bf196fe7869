import { device } from '#engine/device';
import { DisplayObject } from '#engine/display/DisplayObject';
import type { Stage } from '#engine/display/Stage';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { facade, getProxySync, on, once, toggle } from '#framework/core/Facade';
import { platformFlags } from '#framework/core/platform';
import { reloadPage } from '#framework/core/reloadPage';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { LayerId } from '#framework/layers/LayerId';
import { traceRelease } from '#framework/log/log';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { alarmClock } from '#framework/time/AlarmClock';
import { upperLayers } from '#framework/upperLayers';
import { ConfigUtils } from '#tables/ConfigUtils';
import { registerAlert } from '#ui/alert/alert';
import { gameEngine } from '#world/render/view/GameEngine';
import { followMiniGameHost } from './host/miniGameHost';
import { PlatformInterface } from './host/PlatformInterface';
import { setExternalInterfaces } from './host/partnerApp';
import { AdditionRequest } from './login/AdditionRequest';
import { PreRegiest } from './PreRegiest';
import { ServerMediator } from './server/ServerMediator';
import { settings } from './settings';
import { createExternalParams, setExternalParams } from './start/createExternalParams';
import { loadResourceConfig, ROOT, retryUntilDone } from './start/files';
import { HttpStep } from './start/HttpStep';
import { PreLoader } from './start/PreLoader';
import { NETWORK_FAULT } from './start/PreLoadUI';
import { runSteps } from './steps';

const VERSION = '1.0.7';
const RESOURCE_PATH = '/vdko/resources/huawei/';
/** Milliseconds after which the client logs a warning if the first files have still not loaded. */
const FIRST_FILES_MS = 30_000;
const LOGIN_TYPE = 2;

/** Root of the display list. Starts the client, and handles new and lost connections. */
export class Game extends DisplayObject {
  /** Whether a game server has ever been reached. */
  isContected = false;
  private preLoader!: PreLoader;

  constructor() {
    super();
    Core.wxgameReviewVersion = '1.0.0';
    Core.wxgameVersion = globalThis.platform!.version;
    this.once('addedToStage', this.commonInitGame, this);
  }

  private async commonInitGame(): Promise<void> {
    const watchdog = setTimeout(checkGame, FIRST_FILES_MS);
    once(Events.FIRST_BATCH_LOADED, () => clearTimeout(watchdog));
    setResourceRoots();
    setExternalInterfaces();
    await retryUntilDone('request default res', () => loadResourceConfig());
    this.initgame2(this.stage!);
  }

  private initgame2(stage: Stage): void {
    globalThis.gameState = Core;
    // The app of a partner may have set the account's parameters before.
    if (!Core.externalParams) setExternalParams(createExternalParams());
    HttpStep.send(11);
    stage.scaleMode = device.isMobile ? 'fixedNarrow' : 'showAll';
    upperLayers.getLiuHaiHeight = () => globalThis.platform!.other.getLiuHaiHeight();
    resizeMgr.init(stage);
    Global.initTick();
    PlatformInterface.init();
    facade.registerInlineMediator(ServerMediator, ScreenId.SERVER);
    registerAlert();
    this.startGame(stage);
  }

  private startGame(stage: Stage): void {
    const { domain, pid } = Core.externalParams!;
    gameEngine.init(stage);
    Core.protocol = pid === 'dev' && platformFlags().isDev ? 'ws' : 'wss';
    Core.domain = domain;
    on(Events.RECONNECT_GIVEN_UP, this.reOpenedServer, this);
    on(Events.SOCKET_CONNECTED, this.connectHandler, this);
    this.preLoader = new PreLoader();
  }

  /** Handles a new connection. The first one creates all services. Then the account's role is requested. */
  private connectHandler(): void {
    traceRelease('网络连接成功');
    Core.isActivity = true;
    Core.isLoginEnterMap = true;
    Core.isPlayEffect = Core.isPlayEffectByDeviceOs;
    HttpStep.send(15);
    if (this.isContected) runSteps('reconnected');
    else this.firstConnection();
    if (Core.isLogin) checkVersion().catch(() => {});
    const { uid, pid } = Core.externalParams!;
    const request = { userId: uid, serverId: Core.serverVO!.id, pid, loginType: LOGIN_TYPE };
    getProxySync(ServiceId.LOGIN)!.loginGetList_C2S(request);
  }

  private firstConnection(): void {
    this.isContected = true;
    new PreRegiest();
    runSteps('firstConnection');
    alarmClock.getDate = () => Core.getServerDate;
    alarmClock.start();
    new AdditionRequest();
    followMiniGameHost();
  }

  /** Returns to the server selection after the connection has been given up, or the server has refused the player. */
  private reOpenedServer(): void {
    Core.socket?.cancelReconnect();
    Core.socket?.close();
    upperLayers.hideAlert();
    closePanels();
    this.preLoader.hideLoading();
    Core.isAutoSelectServer = false;
    toggle(ScreenId.SERVER, 1);
    Core.isReopenedServerLogin = Core.isLogin;
    Core.isLoginEnterMap = true;
    runSteps('leftServer');
  }
}

/** Closes all panels that could cover the server selection. The player cannot close some of them, such as the revival. */
function closePanels(): void {
  for (const { id, containerID } of facade.mm?.open ?? []) {
    if (containerID >= LayerId.MODAL_PANELS && id !== ScreenId.SERVER) toggle(id, -1);
  }
}

function setResourceRoots(): void {
  const { resources } = settings;
  const root = resources && resources + RESOURCE_PATH;
  globalThis.constantRes.root = root;
  globalThis.constantRes.wxWebResRoot = root && `${root}${VERSION}/`;
  globalThis.platform!.version ||= VERSION;
}

function checkGame(): void {
  if (!globalThis.wxUserData.getOpenId()) console.warn(NETWORK_FAULT);
}

/** Reloads the page if the game has been updated while the player was away. */
async function checkVersion(): Promise<void> {
  const response = await fetch(`${Core.domain}${ROOT}version.json?v=${Date.now()}`);
  const { version } = await response.json();
  if (version !== singleton(ConfigUtils).version) reloadPage();
}
