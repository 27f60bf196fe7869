import { faults } from '#engine/faults';
import { resources } from '#engine/files/resources';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import {
  dispatch,
  getProxySync,
  mediatorExec,
  off,
  on,
  once,
  toggle,
} from '#framework/core/Facade';
import { reloadPage } from '#framework/core/reloadPage';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { traceRelease } from '#framework/log/log';
import { isShown } from '#framework/modules/isShown';
import { startModules } from '#framework/modules/startModules';
import { NameUtils } from '#framework/text/NameUtils';
import { WordFilter } from '#framework/text/WordFilter';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { initSystemTips, showClientTips } from '#framework/tips/SystemTips';
import { playPrologue, StoryStep } from '#pve/prologue/playPrologue';
import { ConfigUtils } from '#tables/ConfigUtils';
import { DataParser } from '#tables/DataParser';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { initData } from '#tables/registry';
import { ConfigDB } from '#tables/texts/ConfigDB';
import type { HeroVO } from '#world/HeroVO';
import { MapInfo } from '#world/map/MapInfo';
import { AniInfo } from '#world/render/frames/AniInfo';
import { PstInfo } from '#world/render/frames/PstInfo';
import { loadDeferredScreens } from '../laterScreens';
import { isMainScreenBuilding } from '../login/openMainScreen';
import { FirstScene } from '../role/FirstScene';
import { firstRoleFiles } from '../role/firstRole';
import { featuresArrived } from '../steps';
import {
  addFguiPackage,
  loadAhead,
  loadResourceConfig,
  pictureArrived,
  retryUntilDone,
} from './files';
import { HttpStep } from './HttpStep';
import { loadTitleFont } from './loadTitleFont';
import { PreConnect } from './PreConnect';
import { loadingPicture, NETWORK_FAULT, PreLoadUI } from './PreLoadUI';
import { requestServerList } from './serverList';
import { readTables } from './tables';

const MOST_TRIES = 11;
const LONGEST_DARK_MS = 1500;
const BOOT_PICTURE = 'resource/loading_new.jpg';
/** Key in the device's storage for the last hero that has seen the opening story: the ids of its server and role. */
const STORY_SEEN_BY = 'storySeenBy';

/**
 * Controls the start of the game, from the loading screen to the hero's login. The player can repeat every step that
 * fails.
 */
export class PreLoader {
  private loadUI!: PreLoadUI;
  /**
   * Request for the server list, started while the first files load. It resolves to a notice for the player, which may
   * be empty.
   */
  private serverList: Promise<string> | undefined;
  private secondBatch: Promise<void> | undefined;
  /** Resolves when the opening story for a new hero has ended. */
  private story: Promise<void> | undefined;
  /**
   * Counter that increases with each role list and each lost connection. Only the latest role list leads to a login.
   */
  private turn = 0;
  /**
   * Id of the server to which the client is connecting. Further taps on the start button are ignored in the meantime.
   */
  private destination: number | undefined;
  private isCreatingRole = false;
  /** Server of the role that has logged in. */
  private playedServer: number | undefined;

  constructor() {
    on(Events.SERVER_SELECTED, this.selectedServerCompleted, this);
    on(Events.ROLE_LIST_RECEIVED, this.roleListSuccessHandler, this);
    on(Events.ROLE_CREATED, this.createSuccess, this);
    on(Events.SOCKET_CLOSED, this.endTurn, this);
    on(Events.RECONNECT_GIVEN_UP, this.endTurn, this);
    on(Events.LOGIN_COMPLETED, this.noteServer, this);
    once(Events.MINI_MAP_LOADED, fetchTheRest);
    on(Events.MINI_MAP_LOADED, this.closePreloadUI, this);
    this.initRES();
  }

  // ---- the loading screen and the first files

  private async initRES(): Promise<void> {
    // The boot page shows the same picture. Wait for it, but only for a moment.
    const picture = pictureArrived(BOOT_PICTURE);
    await retryUntilDone('PREUI', () => resources.loadGroup('preloader'));
    await picture;
    const config = singleton(ConfigUtils);
    config.setData(resources.getRes('game')!);
    Core.domain = config.domain;
    await retryUntilDone('default res', () => loadResourceConfig(`?v=${Date.now()}`));
    this.loadUI = new PreLoadUI();
    HttpStep.send(12);
    loadAhead('firstbatch', 'server');
    await this.loadUI.showLoadUI();
    this.serverList = requestServerList();
    this.serverList.catch(() => {});
    await this.onStartLoadFrist();
  }

  private async onStartLoadFrist(): Promise<void> {
    await this.persist(() => this.loadFirst());
    addFguiPackage('firstbatch');
    initSystemTips();
    initData({ maps: MapInfo, pst: PstInfo, ani: AniInfo });
    singleton(DataParser).forBasic('basic');
    CodeUtil.regMsgDict(resources.getRes('code')!);
    WordFilter.init(resources.getRes('dirty')!.msg);
    startModules($DD.Function);
    await this.persist(() => resources.loadGroup('server', this.loadUI));
    addFguiPackage('server');
    HttpStep.send(13);
    once(Events.SERVER_PANEL_SHOWN, () => this.hideLoading());
    await featuresArrived;
    await this.persist(() => this.commonLogin());
  }

  private async loadFirst(): Promise<void> {
    for (let loadTime = 1; ; loadTime++) {
      traceRelease('start firstbatch');
      dispatch(Events.FIRST_BATCH_LOAD_STARTED);
      try {
        await resources.loadGroup('firstbatch', this.loadUI);
        dispatch(Events.FIRST_BATCH_LOADED);
        return;
      } catch (error) {
        traceRelease('loader error G_FRIST');
        if (loadTime === MOST_TRIES) throw error;
      }
    }
  }

  /** Repeats a step until it succeeds. After each failure, the player decides when to continue. */
  private async persist(step: () => Promise<void>): Promise<void> {
    for (;;) {
      try {
        return await step();
      } catch (error) {
        traceRelease(`start stopped: ${error}`);
        await this.loadUI.askRetry();
      }
    }
  }

  // ---- the choice of a server

  /** Waits for the server list, and opens the start screen. The player has logged in at the platform before. */
  private async commonLogin(): Promise<void> {
    await globalThis.platform!.getUserInfo();
    const asked = this.serverList ?? requestServerList();
    this.serverList = undefined;
    const notice = await asked;
    // New players don't choose a server. They create their role next.
    if (Core.isAutoSelectServer) loadRoleCreation();
    await pictureArrived(loadingPicture());
    if (notice) mediatorExec(ScreenId.SERVER, false, 'showNotice', true, notice);
    else toggle(ScreenId.SERVER, 1);
    HttpStep.send(14);
  }

  /** Reloads the page if another server has been played, because the game still contains its data. */
  private selectedServerCompleted(): void {
    const { id } = Core.serverVO!;
    if (id === this.destination) return;
    if (this.playedServer === undefined || this.playedServer === id) {
      this.endTurn();
      this.destination = id;
      this.isCreatingRole = false;
      new PreConnect();
      return;
    }
    globalThis.platform!.other.setLocalStorage('lastSvr', id);
    reloadPage();
  }

  // ---- finding or creating the role

  private roleListSuccessHandler(): void {
    this.turn++;
    if (Core.isCurServerNewPlayer) this.openRoleCreation();
    else if (this.isCreatingRole) this.createSuccess();
    else {
      toggle(ScreenId.SERVER, -1);
      if (!Core.isLogin) Core.isNewPlayer = hasDoneNothing(Core.hero!);
      this.onStartLoadAfterConnected();
    }
  }

  private async openRoleCreation(): Promise<void> {
    if (this.isCreatingRole) return;
    const { turn } = this;
    HttpStep.send(18);
    const isLoaded = await loadRoleCreation();
    // On a slow connection, the player may have chosen another server in the meantime.
    if (turn !== this.turn) return;
    this.destination = undefined;
    if (!isLoaded) {
      // The server selection is visible, and its button repeats this step.
      showClientTips(NETWORK_FAULT);
      return;
    }
    addFguiPackage('createrole');
    NameUtils.setNameLib(resources.getRes('namelib')!);
    this.isCreatingRole = true;
    toggle(ScreenId.CREATE_ROLE, 1);
  }

  private createSuccess(): void {
    this.isCreatingRole = false;
    globalThis.platform!.other.reportRoleCreate(1);
    HttpStep.send(20);
    Core.isNewPlayer = true;
    toggle(ScreenId.CREATE_ROLE, -1);
    this.onStartLoadAfterConnected();
  }

  // ---- the remaining files and the login

  private async onStartLoadAfterConnected(): Promise<void> {
    const { turn } = this;
    globalThis.ExternalInterface?.call('hideLoadImg', '');
    if (!Core.isLogin) {
      if (!Core.isPveScene) this.loadUI.setElementsNoDisplay(true);
      this.secondBatch ??= this.persist(() => this.loadSecondBatch());
      await this.secondBatch;
    }
    // If the connection was lost in the meantime, the next role list continues the start instead.
    if (turn === this.turn && Core.isNewPlayer) {
      this.story ??= this.playStory();
      await this.story;
      if (!Core.isLogin) Global.callLater(this.showLoading, LONGEST_DARK_MS, this);
    }
    if (turn === this.turn) {
      getProxySync(ServiceId.LOGIN)!.loadCompletedAllResourceTodoLogin();
    }
  }

  /** Plays the story once. If it fails, the game starts without it. */
  private async playStory(): Promise<void> {
    const { other } = globalThis.platform!;
    const hero = `${Core.serverVO!.id}:${Core.hero!.id}`;
    if (other.getLocalStorage(STORY_SEEN_BY) === hero) return;
    try {
      this.hideLoading();
      await playPrologue((step) => {
        HttpStep.send(step);
        // The files for the battle have loaded by now, so those for the first map can follow.
        if (step === StoryStep.BATTLE) new FirstScene().fetchFor(Core.hero!.gender);
      });
      other.setLocalStorage(STORY_SEEN_BY, hero);
    } catch (fault) {
      faults.report(fault);
      Core.isPveScene = false;
    }
  }

  private async loadSecondBatch(): Promise<void> {
    this.loadUI.onProgress(0, 1);
    await resources.loadGroup('preload', this.loadUI);
    await readTables();
    traceRelease(`配置版本号：v${ConfigDB.getValue(0)}`);
    traceRelease(`前端版本号：v${singleton(ConfigUtils).version}`);
    traceRelease(`后端版本号：v${Core.serverInfoVO!.version}`);
    traceRelease('加载第2阶段-----配置及资源 加载完成');
    HttpStep.send(21);
  }

  private endTurn(): void {
    this.turn++;
    this.destination = undefined;
  }

  private noteServer(): void {
    this.playedServer = Core.serverVO!.id;
  }

  /** Shows the loading screen until the first map has loaded, which may take long on a slow connection. */
  private showLoading(): void {
    if (!isShown(ScreenId.SERVER)) this.loadUI.setElementsNoDisplay(true);
  }

  hideLoading(): void {
    Global.clearCallLater(this.showLoading, this);
    this.loadUI.setElementsNoDisplay(false);
  }

  /**
   * Closes the loading screen when the hero's first map and the main screen are visible. The map of the story does not
   * count.
   */
  private closePreloadUI(): void {
    if (Core.isPveScene || !Core.currentMap) return;
    if (isMainScreenBuilding()) {
      Global.callLater(this.closePreloadUI, 0, this);
      return;
    }
    off(Events.MINI_MAP_LOADED, this.closePreloadUI, this);
    Global.clearCallLater(this.showLoading, this);
    this.loadUI.removed();
  }
}

/** Loads the screen for creating a role. Resolves to whether that has worked. */
async function loadRoleCreation(): Promise<boolean> {
  const files = firstRoleFiles.map((path) => pictureArrived(getResUrl(path)));
  return Promise.all([resources.loadGroup('createrole'), ...files]).then(
    () => true,
    () => false,
  );
}

/** Returns whether the hero has not killed a monster yet. The game then treats the player as new. */
const hasDoneNothing = ({ level, exp }: HeroVO): boolean => level === 1 && exp === 0;

function fetchTheRest(): void {
  loadTitleFont();
  loadDeferredScreens();
}
