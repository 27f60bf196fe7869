import { device } from '#engine/device';
import type { DisplayObject } from '#engine/display/DisplayObject';
import type { GameEvent } from '#engine/EventDispatcher';
import { faults } from '#engine/faults';
import { resources } from '#engine/files/resources';
import { ticker } from '#engine/time/ticker';
import type { Button } from '#engine/ui/Button';
import type { Loader } from '#engine/ui/Loader';
import type { Part } from '#engine/ui/Part';
import type { UIComponent } from '#engine/ui/UIComponent';
import { ui } from '#engine/ui/ui';
import { Global } from '../clock/Global';
import { AsyncHelper, type IAsync } from '../core/AsyncHelper';
import { Core } from '../core/Core';
import { facade, mediatorExec, toggle } from '../core/Facade';
import { platformFlags } from '../core/platform';
import { ScreenId } from '../core/ScreenId';
import { LayerId } from '../layers/LayerId';
import { resizeMgr } from '../stage/ResizeMgr';
import { upperLayers } from '../upperLayers';
import { ResourceError } from '../util/promisify';
import { appendPNG, ResPrefix } from '../util/resourceNames';
import { SAME_WAY_BACK } from './ModuleHandler';
import { Panel } from './Panel';
import { PictureWait } from './PictureWait';

/** Pauses between the attempts to load a UI package, because the connections of phones fail at times. */
const RETRY_PAUSES_MS = [1000, 2000, 4000];

/** Size for which screens are designed. */
const DESIGN_SIZE = { width: 640, height: 1136 };

type CloseAndBack = { m_btnClose: Button; m_btnBack: Button };

/** Parts that any screen can have, and that the panel handles. */
interface CommonParts extends CloseAndBack {
  m_btnHelp: Button;
  m_panelBg: UIComponent & Partial<CloseAndBack & { m_panelbg: Loader; m_redpanelbg: Loader }>;
  m_panelTop: UIComponent & Partial<CloseAndBack>;
}

export interface PanelSettings {
  hasMaskShape?: boolean;
  maskAplha?: number;
  /**
   * Whether the component keeps the size of its layout in the centre of the stage. Layouts smaller than the stage
   * always do.
   */
  centerByCode?: boolean;
  /** Whether a tap outside the panel closes it. */
  hideByClieckOutSelf?: boolean;
  /** Types of maps on which the screen can open. */
  includeIn?: readonly number[];
  includeOut?: readonly number[];
}

/**
 * A panel that shows a component of a UI package, which it loads on first use. Dispatches "loadFailed" if that fails.
 */
export class AsyncPanel extends Panel implements IAsync {
  /** The screen's component while it is loaded. */
  ui: UIComponent | undefined;
  isLoading = false;
  centerByCode = false;
  hideByClieckOutSelf = false;
  /** Screen that is notified after each change of the panel's size, and when the player taps the back button. */
  notifyObj:
    | { onPanelSizeChanged(width: number, height: number): void; stepBack?(): boolean }
    | undefined;
  private btnClose: Button | undefined;
  private btnBack: Button | undefined;
  private btnHelp: Button | undefined;
  private panelBg: CommonParts['m_panelBg'] | undefined;
  private readonly pictures = new PictureWait(this);
  private readonly asyncHelper = new AsyncHelper();
  /** Size of the stage for which the component was last resized. */
  private size: { width: number; height: number } | undefined;

  constructor(
    readonly uiPkgName: string,
    private readonly component: string,
    { includeIn, includeOut, ...settings }: PanelSettings = {},
  ) {
    super();
    Object.assign(this, settings);
    if (includeIn) this.includeIn(includeIn);
    if (includeOut) this.includeOut(includeOut);
  }

  // ---- loading and releasing the UI package

  get isReady(): boolean {
    return this.asyncHelper.isReady;
  }

  addReadyExecute(callback: Function, receiver?: unknown, ...args: unknown[]): void {
    this.asyncHelper.addReadyExecute(callback, receiver, ...args);
  }

  clearReadyExecute(): void {
    this.asyncHelper.clearReadyExecute();
  }

  startSync(): void {
    if (!this.isReady && !this.isLoading) this.loadResource();
  }

  /** Loads the package. It is fetched and added once, even if several screens load it at the same time. */
  private async loadResource(): Promise<void> {
    const { uiPkgName } = this;
    this.isLoading = true;
    try {
      if (!ui.hasPackage(uiPkgName)) {
        await loadPackage(uiPkgName);
        ui.addPackage(uiPkgName);
      }
      this.createSkin();
      this.isLoading = false;
      this.asyncHelper.readyNow();
    } catch (error) {
      // A missing file is a problem of the network, anything else is an error of the game.
      if (!(error instanceof ResourceError)) faults.report(error);
      this.isLoading = false;
      this.clearReadyExecute();
      this.dispatch('loadFailed');
    }
  }

  private createSkin(): void {
    const create = ui.create as (name: string, component: string) => UIComponent;
    const skin: UIComponent & Partial<CommonParts> = create(this.uiPkgName, this.component);
    const { m_panelTop: top, m_panelBg: ground } = skin;
    this.ui = skin;
    this.btnClose = skin.m_btnClose ?? top?.m_btnClose ?? ground?.m_btnClose;
    this.btnBack = skin.m_btnBack ?? top?.m_btnBack ?? ground?.m_btnBack;
    this.btnHelp = skin.m_btnHelp;
    this.panelBg = ground;
    if (hasHostMenu()) this.makeRoomForMenu(skin);
    this.addChild(skin.display);
    skin.on('resize', this.center, this);
    for (const controller of skin.controllers) controller.on('change', this.pageTurned, this);
  }

  private makeRoomForMenu(skin: Partial<CommonParts>): void {
    const { btnClose, btnBack } = this;
    if (!btnClose || !btnBack) return;
    btnClose.x = 4 + (btnClose === skin.m_btnClose ? (skin.m_panelBg?.x ?? 0) : 0);
  }

  /** Releases the component and its package. The next request loads them again. */
  override destroyResSkin(): void {
    const { uiPkgName } = this;
    this.sleep();
    this.asyncHelper.reset();
    this.ui?.dispose();
    if (ui.hasPackage(uiPkgName)) {
      ui.removePackage(uiPkgName);
      resources.destroyRes(uiPkgName);
    }
    super.destroyResSkin();
    this.ui = this.btnClose = this.btnBack = this.btnHelp = this.panelBg = undefined;
    this.size = undefined;
  }

  // ---- while the panel is on the stage

  awake(): void {
    this.btnClose?.onClick(this.onCloseHandler, this);
    this.btnBack?.onClick(this.onBackHandler, this);
    this.btnHelp?.onClick(this.onHelpHandler, this);
    // Wait until the end of the frame, because the tap that has opened the panel is still being handled.
    if (this.hideByClieckOutSelf) ticker.callAtFrameEnd(this.watchTapsOutside, this);
    this.showPanelBg();
    resizeMgr.add(this.resize, this);
    this.pictures.watchTaps();
    this.waitForPictures([this]);
  }

  sleep(): void {
    this.btnClose?.offClick(this.onCloseHandler, this);
    this.btnBack?.offClick(this.onBackHandler, this);
    this.btnHelp?.offClick(this.onHelpHandler, this);
    resizeMgr.stage.off('tap', this.onHideByClieckOutSelfHandler, this);
    this.cleanPanelBg();
    resizeMgr.remove(this.resize, this);
    this.pictures.end();
  }

  private pageTurned({ data }: GameEvent<readonly Part[]>): void {
    if (this.stage) this.waitForPictures(data);
  }

  /**
   * Hides parts of the screen until their pictures have loaded. Before the first map appears, nothing is hidden,
   * because the player would see an empty stage.
   */
  private waitForPictures(parts: readonly { alpha: number }[]): void {
    if (Core.isLogin && this.isPage) this.pictures.start(parts);
  }

  private get isPage(): boolean {
    return this.data?.containerID === LayerId.MODAL_PANELS;
  }

  private showPanelBg(): void {
    const { m_panelbg, m_redpanelbg } = this.panelBg ?? {};
    if (m_panelbg) m_panelbg.url = pictureOf('panelbg');
    if (m_redpanelbg) m_redpanelbg.url = pictureOf('redpanelbg');
  }

  cleanPanelBg(): void {
    const { m_panelbg, m_redpanelbg } = this.panelBg ?? {};
    if (m_panelbg) m_panelbg.url = '';
    if (m_redpanelbg) m_redpanelbg.url = '';
  }

  /**
   * Resizes the component to a new size of the stage. Only layouts of 640 × 1136 fill the stage, smaller ones are
   * centred. In a small window on desktops, everything is scaled down.
   */
  private resize(width: number, height: number): void {
    const skin = this.ui!;
    const fit = Math.min(width / DESIGN_SIZE.width, height / DESIGN_SIZE.height, 1);
    skin.scale = device.isMobile ? 1 : fit;
    if (this.isCentred) this.center();
    else {
      if (this.isPage) skin.sideRoom = Math.max(0, width / skin.scaleX - DESIGN_SIZE.width) >> 1;
      skin.setSize(width / skin.scaleX, height / skin.scaleY);
    }
    if (this.size?.width === width && this.size.height === height) return;
    this.size = { width, height };
    this.notifyObj?.onPanelSizeChanged(skin.width, skin.height);
  }

  private get isCentred(): boolean {
    const { w, h } = this.ui!.frame;
    return this.centerByCode || w !== DESIGN_SIZE.width || h !== DESIGN_SIZE.height;
  }

  private center(): void {
    const skin = this.ui!;
    if (!this.isCentred) return;
    this.x = (resizeMgr.screenWidth - skin.width * skin.scaleX) >> 1;
    this.y = (resizeMgr.screenHeight - skin.height * skin.scaleY) >> 1;
  }

  // ---- buttons for closing, going back and help

  protected onCloseHandler(): void {
    resizeMgr.stage.ignoresSecondTap = true;
    toggle(this.moduleID, -1);
  }

  /** Opens the previous screen with the tab that was open there. */
  protected onBackHandler(): void {
    if (this.notifyObj?.stepBack?.()) return;
    const { preModuleId, modulePageIndex = 0 } = this;
    this.onCloseHandler();
    if (!preModuleId) return;
    // Lead back only once, because screens can have opened each other in a circle.
    this.preModuleId = undefined;
    toggle(preModuleId, 1, true, SAME_WAY_BACK);
    if (modulePageIndex > 0) {
      facade.getMediatorShow(preModuleId, (screen: { setTab(page: number): void }) =>
        screen.setTab(modulePageIndex),
      );
    }
  }

  protected onHelpHandler(): void {
    mediatorExec(ScreenId.RULE, false, 'showHelp', true, this.moduleID, this.panelIndex);
  }

  /** Starts to listen for taps outside the panel, unless it has been closed in the meantime. */
  private watchTapsOutside(): void {
    this.stage?.on('tap', this.onHideByClieckOutSelfHandler, this);
  }

  private onHideByClieckOutSelfHandler({ target }: GameEvent): void {
    if (!this.contains(target as DisplayObject)) this.onCloseHandler();
  }

  /** Closes the panel if the new map doesn't allow the screen. It does not reopen by itself. */
  protected override changeStageHandler(): void {
    if (!this.checkCanShow()) toggle(this.moduleID, -1);
  }
}

async function loadPackage(name: string): Promise<void> {
  for (const pause of RETRY_PAUSES_MS) {
    try {
      return await resources.loadGroup(name);
    } catch (error) {
      if (!(error instanceof ResourceError)) throw error;
      await new Promise((done) => Global.callLater(done, pause));
    }
  }
  return resources.loadGroup(name);
}

/**
 * Returns whether the app that hosts the game shows a menu of its own in the top right corner, as apps with mini-games
 * do.
 */
function hasHostMenu(): boolean {
  const { iswx, isqq, isQgGame, isOppo, isVivo, isBaidu } = platformFlags();
  return iswx || isqq || isQgGame || isOppo || isVivo || isBaidu;
}

const pictureOf = (name: string): string =>
  upperLayers.getResUrl(`${ResPrefix.P}lib/${appendPNG(name)}`);
