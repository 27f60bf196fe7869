import { guard } from '#engine/faults';
import type { Button } from '#engine/ui/Button';
import type { UIComponent } from '#engine/ui/UIComponent';
import type { UIObject } from '#engine/ui/UIObject';
import type { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { Global } from '../clock/Global';
import { timerUtil } from '../clock/timerUtil';
import { Events } from '../core/Events';
import { facade, off, on, toggle } from '../core/Facade';
import { FHost } from '../core/FHost';
import { startListening, stopListening } from '../core/interests';
import { singleton } from '../core/singleton';
import { showClientTips } from '../tips/SystemTips';
import { type BadgeIcon, type PanelTop, upperLayers } from '../upperLayers';
import type { AsyncPanel } from './AsyncPanel';
import { CheckPanelSkinUseAndRecycle } from './CheckPanelSkinUseAndRecycle';
import { ModuleState } from './ModuleState';

const NOT_IDLE = Number.MAX_VALUE;

/**
 * Base class of all screens. The README lists the files of a feature. These are its classes, with the mails in
 * `src/social/mail/` as the example:
 *
 * 1. `MailModel` holds the state that the server last sent, and dispatches an event when it changes. Other code fetches it
 *    where it is used: `singleton(MailModel)`.
 * 2. `MailService` sends requests and receives replies. The number of a message determines its type. After each login, the
 *    client requests the state of all features again (`afterLogin.ts`), and of some once more after midnight (`daily.ts`).
 *    So a reply replaces the state, and doesn't open a screen.
 *
 *    ```ts
 *    declare module '#framework/core/ServiceClasses' {
 *      interface ServiceClasses {
 *        [ServiceId.MAIL]: MailService;
 *      }
 *    }
 *
 *    export class MailService extends Service {
 *      override onRegister(): void {
 *        super.onRegister();
 *        this.onReply(1703, this.oneKeyDelete_S2C);
 *      }
 *
 *      oneKeyDelete_C2S(): void {
 *        this.ask(1703);
 *      }
 *
 *      private oneKeyDelete_S2C({ data }: NetData<OneKeyDelete_S2C_Msg>): void {
 *        if (this.checkSuccess(data)) singleton(MailModel).removeAll(data.mailIds ?? []);
 *      }
 *    }
 *    ```
 *
 *    The first lines tell the compiler the type of the service. A screen gets the service with `@d_dependProxy`, other code
 *    with `getProxySync(ServiceId.MAIL)?.oneKeyDelete_C2S()`. `EventData.ts` has the types of the data that events carry.
 *
 * 3. `mail.layout.ts` describes the screen, and is the UI package "mail". The head of `src/engine/ui/layout.ts` explains the
 *    format.
 * 4. `MailMediator` is the code of the screen. `screen` knows the type of the component's `m_` members. The package loads
 *    when the screen first opens.
 *
 *    ```ts
 *    export class MailMediator extends screen('mail', 'Mail') {
 *      override afterAllReady(): void {
 *        const { m_list, m_btn_get } = this.skin;
 *        m_list.itemRenderer = (index, row) => {
 *          row.m_txtTitle.text = this.model.mailDTO[index]!.title ?? '';
 *        };
 *        m_list.onPartTap('m_btnClaim', (index) => this.model.getAllMailReward(this.model.mailDTO[index]!.mailId));
 *        m_btn_get.onClick(() => this.model.getAllMailReward());
 *      }
 *
 *      override awake(): void {
 *        this.refresh();
 *      }
 *
 *      @d_interest(Events.MAIL_LIST_CHANGED)
 *      protected refresh(): void {
 *        this.skin.m_list.count = this.model.mailDTO.length;
 *      }
 *    }
 *    ```
 *
 * 5. `feature.ts` lists what the folder adds to the game, which finds all files of this name. Screens are named in quotes
 *    because their code loads after the first map.
 *
 *    ```ts
 *    export const mail: Feature = {
 *      services: { [ServiceId.MAIL]: MailService },
 *      screens: { [ScreenId.MAIL]: 'MailMediator', [ScreenId.MAIL_GIFT]: 'MailGiftMediator' },
 *      badges: { [Badge.MAIL]: () => singleton(MailModel).getMailSteak() },
 *    };
 *    ```
 *
 *    A button inside a screen gets its red dot with `this.registBadgeIcon(m_btn_get, [Badge.MAIL])`.
 *    The icon of a timed event is visible while `eventData` has something for it. The feature's `firstConnection` sets the
 *    condition: `eventData.set(ScreenId.UP_RANK, () => model.tabs.length > 0)`. `eventIcons.ts` lists the events after which
 *    the conditions are checked again.
 *
 * 6. The local server answers in `server/game/social/mail/`. It refuses requests that no feature answers, and logs them.
 *    `ServerFeature` in `server/Game.ts` has all that a feature can do there. `server/rules/Goods.ts` takes prices and gives
 *    items.
 *
 * A unit test opens the screen with `openScreen` of `test/screens.ts`. Screens that open after a tap load first, so the test
 * waits for them in the same way: `tap(row)`, then `const gift = await openScreen<MailGiftMediator>(ScreenId.MAIL_GIFT)`.
 * In the whole game (`gameBed.ts`), a screen takes no taps until its pictures have loaded: wait with `bed.live(1000)`.
 *
 * Other code opens the screen with `toggle(ScreenId.MAIL, 1)`. To call a method as well, it uses
 * `mediatorExec(ScreenId.MAIL_GIFT, true, 'showMail', true, mail)`; such screens add their type to `ScreenClasses`, as
 * services do. `this.close()` closes the screen. `confirm(message, action)` asks the player first.
 *
 * The base classes take care of the buttons `m_btnClose`, `m_btnBack` and `m_btnHelp`, of the money in `m_panelTop`, of the
 * dark sheet below the screen, and of its size: a layout of 640 × 1136 grows with the stage, a smaller one is centred.
 * `screen` takes other options as its third argument: `{ hasMaskShape: true, includeOut: [MapType.FIELD] }`.
 * A screen with tabs extends `tabbedScreen` of `src/ui/` and calls `setPages`. Each tab is a class called `…Page`.
 *
 * Keep in mind:
 * - Add listeners to parts of the skin in `afterAllReady`. They disappear with the skin, and the next load calls it again.
 * - `awake` may run twice without a `sleep` in between: `reconnected` calls it when a new connection has brought new data.
 * - A screen receives events only while it is on the stage. `awake` catches up with what it has missed.
 * - A screen that has been closed for 20 seconds may lose its skin. Keep in the model what has to survive.
 */
export class Mediator<Skin = UIComponent> extends FHost {
  /** The screen's component with its `m_` members, from `afterAllReady` until the package is released. */
  skin!: Skin;
  /** Whether the screen's UI package stays loaded until the game ends. */
  neverRecycle = false;
  /** Shows, hides and locks those parts of the screen that are unlocked one by one. */
  moduleHelp: ModuleStateHelp | undefined;
  badgeList: BadgeIcon[] = [];
  badgeDic: Record<string, BadgeIcon> = {};
  /** The tab buttons in the order of their pages. */
  _btnArr: Button[] = [];
  /** Distance between two tab buttons in pixels, if their positions in the layout don't determine it. */
  protected gapBtn = 133;

  private _view!: AsyncPanel;
  /** The money at the top, while the screen is on the stage: `this.panelTop?.showMoneyType(Currency.ARENA_POINTS)`. */
  protected panelTop: PanelTop | undefined;
  private _preViewReady = false;
  private _isReadyAll = false;
  private lastUseTime = NOT_IDLE;

  // ---- methods that subclasses override

  /** Called once after each load. Fills parts that never change, sets up lists, and creates red dots. */
  override afterAllReady(): void {}

  /** Called each time the screen is added to the stage. */
  awake(): void {}

  /**
   * Called after a reconnection, when an open screen has received new data. Override it if `awake` would reset what the
   * player has chosen or written.
   */
  reconnected(): void {
    this.awake();
  }

  /** Called every second while the screen is on the stage. */
  eachSecond(): void {}

  /** Called each time the screen leaves the stage. */
  sleep(): void {}

  onPanelSizeChanged(_width: number, _height: number): void {}

  /** Handles the back button. Returns true if it has gone back one step within the screen. */
  stepBack(): boolean {
    return false;
  }

  protected close(): void {
    toggle(this.name as number, -1);
  }

  // ---- loading the screen and its services

  get view(): AsyncPanel {
    return this._view;
  }
  set view(panel: AsyncPanel) {
    this._view = panel;
    panel.moduleID = this.name as number;
    panel.notifyObj = this;
    panel.on('addedToStage', this.enterStage, this);
    panel.on('removedFromStage', this.leaveStage, this);
    panel.on('loadFailed', this.loadFailed, this);
  }

  /** Whether callbacks that wait for the screen can run. They also wait for the services that the screen uses. */
  override get isReady(): boolean {
    return this._isReadyAll;
  }

  override startSync(): void {
    singleton(CheckPanelSkinUseAndRecycle).add(this);
    this._view.addReadyExecute(this.preViewCompleteHandler, this);
    this._view.startSync();
  }

  private preViewCompleteHandler(): void {
    this._preViewReady = true;
    this.skin = this._view.ui as Skin;
    this.lastUseTime = Global.now;
    if (this._dependerHelper) this._dependerHelper.check();
    else this.dependerReadyCheck();
  }

  override dependerReadyCheck(): void {
    if (!this._preViewReady || this._isReadyAll) return;
    this._isReadyAll = true;
    guard(this.afterAllReady, this);
    this._asyncHelper?.readyNow();
  }

  /** Hides the screen after a failed download. The next request loads it again. */
  private loadFailed(): void {
    this.clearReadyExecute();
    this.lastUseTime = Global.now;
    const cfg = facade.mm?.getCfg(this.name as number);
    if (cfg) cfg.showState = ModuleState.HIDDEN;
    showClientTips('界面加载失败，请重试');
  }

  // ---- while the screen is open: errors in its code must not disable the close button

  private enterStage(): void {
    this.lastUseTime = NOT_IDLE;
    on(Events.RELOGIN_DATA_READY, this.reconnected, this);
    startListening(this);
    this.showMoney();
    guard(this.awake, this);
    // Stop if `awake` has closed the screen, for example because it has nothing to show.
    if (!this._view.stage) return;
    timerUtil.add(1000, this.eachSecond, this);
    this._view.awake();
    this.moduleHelp?.awaken();
  }

  private leaveStage(): void {
    off(Events.RELOGIN_DATA_READY, this.reconnected, this);
    timerUtil.remove(1000, this.eachSecond, this);
    stopListening(this);
    guard(this.sleep, this);
    this._view.sleep();
    this.panelTop?.recycle();
    this.panelTop = undefined;
    this.lastUseTime = Global.now;
    singleton(CheckPanelSkinUseAndRecycle).check();
  }

  private showMoney(): void {
    const { m_panelTop } = this.skin as { m_panelTop?: UIComponent };
    if (!m_panelTop) return;
    this.panelTop = upperLayers.getPanelTop();
    this.panelTop?.setSkin(m_panelTop);
  }

  // ---- releasing closed screens

  /** Returns whether the screen is closed, has not been used since the given time, and may be released. */
  isIdleSince(time: number): boolean {
    const { showState } = facade.mm?.getCfg(this.name as number) ?? {};
    const isOpen = showState === ModuleState.OPENING || showState === ModuleState.SHOWN;
    return !this.neverRecycle && !this._view.isLoading && !isOpen && this.lastUseTime <= time;
  }

  /** Releases the screen's component. `afterAllReady` runs again after the next load. */
  destroyResSkin(): void {
    this.moduleHelp?.dispose();
    this.moduleHelp = undefined;
    this._view.destroyResSkin();
    this._asyncHelper?.reset();
    this.skin = undefined as Skin;
    this._preViewReady = false;
    this._isReadyAll = false;
    for (const badge of this.badgeList) badge.dispose();
    this.badgeList = [];
    this.badgeDic = {};
    this._btnArr = [];
  }

  // ---- badges and tabs

  /**
   * Adds a red dot to a corner of a button or another element. The dot is visible while at least one of the badges
   * reports that the player can do something.
   */
  registBadgeIcon(
    target: UIObject,
    badgeIds: readonly number[],
    right = true,
    dx = 10,
    dy = -10,
    onParent = false,
    key = '',
  ): BadgeIcon {
    const icon = upperLayers.createBadgeIcon(badgeIds);
    icon.addParent(target, right, dx, dy, onParent);
    this.badgeList.push(icon);
    if (key) this.badgeDic[key] = icon;
    return icon;
  }

  /** Closes the gaps that hidden tabs leave. Tabs in a `row` of the layout need no call. */
  layoutTabBtn(): void {
    const [first, second] = this._btnArr;
    if (!first || first.box?.place.flow) return;
    const start = first.x;
    const gap = (second ? second.x - start : 0) || this.gapBtn;
    const visible = this._btnArr.filter((button) => button.visible);
    for (const [place, button] of visible.entries()) button.x = start + gap * place;
  }

  /** Returns the index of the first page whose tab is visible and unlocked. Returns 0 if there is none. */
  getTabFirstPage(): number {
    const page = this._btnArr.findIndex(
      (button, index) =>
        button.visible && upperLayers.checkModuleOpenByPanelID(this.name as number, index),
    );
    return Math.max(0, page);
  }
}
