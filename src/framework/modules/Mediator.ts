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
 * The base of every screen's code. A feature is a folder with its state, its messages and its screens; `src/social/mail/` is
 * a small one, which these steps follow:
 *
 * 1. What the server last said is a plain class, `MailModel`. It tells of changes with an event, and everybody fetches it
 *    where it is used: `singleton(MailModel)`.
 * 2. A service sends requests and hears replies; the number of a message tells its type. After each login every feature is
 *    asked anew (`afterLogin.ts` lists the methods), and those with something new each day once more after midnight
 *    (`daily.ts`), so a reply replaces what is held, and opens nothing by itself.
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
 *    By its first lines the compiler checks all who use it: a screen declares it with `@d_dependProxy`, everybody else asks
 *    for it with `getProxySync(ServiceId.MAIL)?.oneKeyDelete_C2S()`. An event that carries something says what in
 *    `EventData.ts`, and the compiler checks both ends.
 *
 * 3. Describe the screen in `mail.layout.ts`, which is the UI package "mail". The head of `src/engine/ui/layout.ts`
 *    explains the format.
 * 4. Write its class. `screen` knows the component's `m_` members; the package loads when the screen first opens.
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
 * 5. The folder's `feature.ts` says what there is; the start finds each file of that name. It names the screen's class in
 *    quotes, for that code comes after the first map.
 *
 *    ```ts
 *    export const mail: Feature = {
 *      services: { [ServiceId.MAIL]: MailService },
 *      screens: { [ScreenId.MAIL]: 'MailMediator', [ScreenId.MAIL_GIFT]: 'MailGiftMediator' },
 *      badges: { [Badge.MAIL]: () => singleton(MailModel).getMailSteak() },
 *    };
 *    ```
 *
 *    Red dots: `badgesAfter.ts` says after which events a badge is looked at again, `badgesOfScreen` in `badges.ts` which ones
 *    show on the buttons that open a screen. Within a screen it is `this.registBadgeIcon(m_btn_get, [Badge.MAIL])`.
 *    The icon of an event shows on the main screen while `eventData` has something for it: the feature's `firstConnection`
 *    says `eventData.set(ScreenId.UP_RANK, () => model.tabs.length > 0)`, and `eventIcons.ts` after which events that is
 *    looked at again.
 *
 * 6. The local server answers in `server/game/social/mail/`. `server/game/social/features.ts` lists it: what no feature
 *    answers is refused, and the server's log says so. `ServerFeature` in `server/Game.ts` has
 *    all that a feature can do there, `server/rules/Goods.ts` takes prices and gives goods.
 *
 * Look at it while `npm start` runs: `game('@ unlock')` and `game('@ open 204')` in the browser's console. `npm run preview
 * mail Mail` draws it alone.
 *
 * A unit test opens it with `openScreen` of `test/screens.ts`. What a tap opens loads first, so the test waits for it in the
 * same way: `tap(row)`, then `const dialogue = await openScreen<MailGiftMediator>(ScreenId.MAIL_GIFT)`.
 * In the whole game (`gameBed.ts`) a page takes no tap before its pictures are there, so let a second pass: `bed.live(1000)`.
 *
 * Others open it with `toggle(ScreenId.MAIL, 1)`, or with `mediatorExec(ScreenId.MAIL_GIFT, true, 'showMail', true, mail)` to
 * call a method as well: such screens add themselves to `ScreenClasses`, as services do. It closes itself with `this.close()`.
 *
 * `confirm(message, action)` asks the player first, and acts on a yes.
 *
 * What the bases do by themselves: the buttons `m_btnClose`, `m_btnBack` and `m_btnHelp`, the money in `m_panelTop`,
 * the place (a layout of 640 × 1136 grows with the stage, a smaller one stands in the middle) and the dark sheet beneath.
 * `screen`'s third argument has the rest: `{ hasMaskShape: true, includeOut: [MapType.FIELD] }`.
 * A screen with tabs extends `tabbedScreen` of `src/ui/` in place of `screen`, and `setPages` does the rest. What stands
 * behind a tab is a class of its own, called `…Page`.
 *
 * To keep in mind:
 * - Listeners on parts of the skin belong into `afterAllReady`: they go with the skin, and the next load calls it again.
 * - `awake` may run twice without a `sleep` between: `reconnected` calls it when a reconnect has brought new data.
 * - Events reach a screen only while it is on the stage. `awake` catches up with what it has missed.
 * - A screen that has been closed for 20 seconds may lose its skin. What must survive belongs into the model.
 */
export class Mediator<Skin = UIComponent> extends FHost {
  /** The screen's component with its `m_` members, from `afterAllReady` until the package is released. */
  skin!: Skin;
  /** Keeps the package for the whole run. */
  neverRecycle = false;
  /** Shows, hides and locks the parts that unlock one by one. */
  moduleHelp: ModuleStateHelp | undefined;
  badgeList: BadgeIcon[] = [];
  badgeDic: Record<string, BadgeIcon> = {};
  /** The tab buttons in the order of their pages. */
  _btnArr: Button[] = [];
  /** From one tab to the next, where their places don't tell. */
  protected gapBtn = 133;

  private _view!: AsyncPanel;
  /** The money at the top, while the screen is on the stage: `this.panelTop?.showMoneyType(Currency.ARENA_POINTS)`. */
  protected panelTop: PanelTop | undefined;
  private _preViewReady = false;
  private _isReadyAll = false;
  private lastUseTime = NOT_IDLE;

  // ---- to be overridden

  /** Once after each load: fill what never changes, set up lists, make badges. */
  override afterAllReady(): void {}

  /** Each time the screen comes onto the stage. */
  awake(): void {}

  /** The data is new while the screen is open. One that would undo what the player has chosen or written does less. */
  reconnected(): void {
    this.awake();
  }

  /** Each second while it is there. */
  eachSecond(): void {}

  /** Each time it leaves the stage. */
  sleep(): void {}

  onPanelSizeChanged(_width: number, _height: number): void {}

  /** The back button: true when there was a step to take within the screen. */
  stepBack(): boolean {
    return false;
  }

  protected close(): void {
    toggle(this.name as number, -1);
  }

  // ---- getting ready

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

  /** Requests wait until the services are there, too, so that they run in the order in which they came. */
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

  /** The next request tries again. */
  private loadFailed(): void {
    this.clearReadyExecute();
    this.lastUseTime = Global.now;
    const cfg = facade.mm?.getCfg(this.name as number);
    if (cfg) cfg.showState = ModuleState.HIDDEN;
    showClientTips('界面加载失败，请重试');
  }

  // ---- on the stage: a fault in a screen's own code must not cost the player the button that closes it

  private enterStage(): void {
    this.lastUseTime = NOT_IDLE;
    on(Events.RELOGIN_DATA_READY, this.reconnected, this);
    startListening(this);
    this.showMoney();
    guard(this.awake, this);
    // The screen may have found nothing to show, and closed itself.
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

  // ---- releasing

  /** Whether the screen is closed and has been since then. */
  isIdleSince(time: number): boolean {
    const { showState } = facade.mm?.getCfg(this.name as number) ?? {};
    const isOpen = showState === ModuleState.OPENING || showState === ModuleState.SHOWN;
    return !this.neverRecycle && !this._view.isLoading && !isOpen && this.lastUseTime <= time;
  }

  /** Gives the component back. `afterAllReady` runs again after the next load. */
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

  /** A red dot at a corner of a part, as long as one of the badges is due. */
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

  /** Closes the gaps that hidden tabs leave. A row of the layout does so by itself, and keeps its middle. */
  layoutTabBtn(): void {
    const [first, second] = this._btnArr;
    if (!first || first.box?.place.flow) return;
    const start = first.x;
    const gap = (second ? second.x - start : 0) || this.gapBtn;
    const visible = this._btnArr.filter((button) => button.visible);
    for (const [place, button] of visible.entries()) button.x = start + gap * place;
  }

  /** The first page whose tab shows and is unlocked, or 0. */
  getTabFirstPage(): number {
    const page = this._btnArr.findIndex(
      (button, index) =>
        button.visible && upperLayers.checkModuleOpenByPanelID(this.name as number, index),
    );
    return Math.max(0, page);
  }
}
