import type { ProgressReporter } from '#engine/files/ResourceManager';
import { resources } from '#engine/files/resources';
import { type Live, ui } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { traceRelease } from '#framework/log/log';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import type { PageFunctions } from '../page/pageFunctions';
import { coverStage } from './coverStage';
import { askDeveloper } from './developerLogin';

const PACKAGE = 'preloader';
const TIPS = ['首次进入游戏加载时间可能比较长', '长时间未能进入游戏，尝试刷新一下'];
const SECOND = 1000;
const TIP_SECONDS = 5;
/** Progress in percent from which a light runs along the loading bar. */
const SHINE_PERCENT = 35;
const XIAOMI = 7110;
export const NETWORK_FAULT = '网络异常,请检查网络状况';

/** Functions of the page around the game, which may be missing. */
const page = globalThis as Partial<PageFunctions>;

/** The loading screen, from the boot page's picture to the first map. Alerts and tips are shown above it. */
export class PreLoadUI implements ProgressReporter {
  private readonly ui: Live<typeof PACKAGE, 'Preloader'>;
  private index = 0;
  private onLogin: (() => void) | undefined;

  constructor() {
    ui.addPackage(PACKAGE);
    this.ui = ui.create(PACKAGE, 'Preloader');
    const { m_bar, m_login } = this.ui;
    m_bar.m_ef.visible = false;
    m_bar.showDes = (value, max) => this.showProgress(value, max);
    m_login.onClick(() => this.onLogin?.());
    this.showBackground();
    resizeMgr.add(this.fit, this);
    layerTree.getLayer(LayerId.TOP)!.addChildAt(this.ui.display, 0);
    this.startTick();
    Global.callLater(() => page.removeHomePageLoading?.());
  }

  // ---- login

  /** Logs the player in at the platform. Resolves after a success; any number of attempts is allowed. */
  async showLoadUI(): Promise<void> {
    const { pid, uid } = Core.externalParams!;
    if (pid === 'dev' && !uid) await this.loginDeveloper();
    else await this.loginWithRetry();
  }

  private async loginWithRetry(): Promise<void> {
    for (;;) {
      this.toggleProgressBar(true);
      try {
        await globalThis.platform!.login();
        return;
      } catch (error) {
        traceRelease(`登陆失败: ${error}`);
        globalThis.vq?.plat.PTShowToast('只有登陆后才能进入游戏.');
        this.toggleProgressBar(false);
        await this.loginPressed('登 录');
      }
    }
  }

  private async loginDeveloper(): Promise<void> {
    this.toggleProgressBar(false);
    await askDeveloper(this.ui.m_denglu);
    this.toggleProgressBar(true);
  }

  /** Shows an error. Resolves when the player wants to try again. */
  async askRetry(text = NETWORK_FAULT): Promise<void> {
    this.toggleProgressBar(false);
    this.ui.m_txtNotice.text = text;
    this.ui.m_txtNotice.visible = true;
    await this.loginPressed('重 试');
    this.ui.m_txtNotice.visible = false;
    this.toggleProgressBar(true);
  }

  /** Shows a button with this caption until the player taps it. */
  private loginPressed(caption: string): Promise<void> {
    const { m_login } = this.ui;
    m_login.title = caption;
    m_login.visible = true;
    return new Promise((resolve) => {
      this.onLogin = () => {
        this.onLogin = undefined;
        m_login.visible = false;
        resolve();
      };
    });
  }

  // ---- progress

  onProgress(current: number, total: number): void {
    const { m_bar } = this.ui;
    m_bar.max = total;
    m_bar.tweenTo(current, 0.1);
  }

  private showProgress(value: number, max: number): void {
    const { m_bar, m_txtLoading } = this.ui;
    const percent = Math.min(100, (value / max) * 100);
    m_txtLoading.text = `资源加载进度 ${percent.toFixed(2)}%`;
    if (percent <= SHINE_PERCENT || m_bar.m_ef.visible) return;
    m_bar.m_ef.visible = true;
    m_bar.m_ef.alpha = 0;
    Global.getTween(m_bar.m_ef).to({ alpha: 1 }, 100);
  }

  toggleProgressBar(show: boolean): void {
    const { m_bar, m_txtTip, m_txtDesc, m_txtLoading } = this.ui;
    for (const part of [m_bar, m_txtTip, m_txtDesc, m_txtLoading]) part.visible = show;
  }

  // ---- tips

  private startTick(): void {
    this.index = 0;
    this.showLoadWord();
    timerUtil.add(SECOND, this.nextTick, this);
  }

  private removeTick(): void {
    timerUtil.remove(SECOND, this.nextTick, this);
  }

  private nextTick(): void {
    this.index++;
    this.showLoadWord();
  }

  private showLoadWord(): void {
    if (this.index % TIP_SECONDS !== 0) return;
    this.ui.m_txtTip.text = TIPS[(this.index / TIP_SECONDS) % TIPS.length]!;
  }

  // ---- showing and hiding the screen

  /** Hides the screen while the player chooses a server or creates a role. */
  setElementsNoDisplay(show = false): void {
    traceRelease('setElementsNoDisplay', show);
    this.ui.visible = show;
    if (show) {
      this.ui.m_bar.m_ef.visible = false;
      page.showHomgImage?.();
      this.startTick();
    } else {
      this.removeTick();
      page.hideHomgImage?.();
    }
  }

  removed(): void {
    page.removeHomePageImage?.();
    this.removeTick();
    resizeMgr.remove(this.fit, this);
    this.ui.dispose();
    ui.removePackage(PACKAGE);
    resources.destroyRes(PACKAGE);
  }

  /** Shows the background picture, unless the page has already shown it with a loading bar of its own. */
  private showBackground(): void {
    const { m_bgImg } = this.ui;
    const local = 'resource/m_loading.jpg';
    if (globalThis.platform!.vqChannelId === XIAOMI) m_bgImg.url = local;
    else if (!page.removeHomePageLoading) m_bgImg.url = loadingPicture();
  }

  /** Moves the background picture up by the height of the notch, because the loading screen begins below the notch. */
  private fit(): void {
    const { stage, offsetY } = resizeMgr;
    this.ui.setSize(stage.width, stage.height);
    this.ui.y = -offsetY;
    coverStage(this.ui.m_bgImg, stage.width, stage.height);
  }
}

/**
 * Returns the address of the latest loading picture. While an app store reviews the game, this is the picture that was
 * submitted.
 */
export const loadingPicture = (): string =>
  globalThis.vq?.isVerify
    ? 'resource/m_loading.jpg'
    : `${globalThis.constantRes.wxWebResRoot}resource/loading_new.jpg`;
