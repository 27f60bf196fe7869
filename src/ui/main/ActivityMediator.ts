import type { GameEvent } from '#engine/EventDispatcher';
import { Events } from '#framework/core/Events';
import { dispatch, facade, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { platformFlags } from '#framework/core/platform';
import { ScreenId } from '#framework/core/ScreenId';
import { traceRelease } from '#framework/log/log';
import { screen } from '#framework/modules/screen';
import { CountDownUtils } from '#framework/time/CountDownUtils';
import { CLOCK_FORMAT, DateUtils } from '#framework/time/DateUtils';
import { upperLayers } from '#framework/upperLayers';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';
import { AniRender } from '#world/render/AniRender';
import { ModuleStateHelp } from '../unlocking/ModuleStateHelp';
import { type EventIcon, eventData, eventIcons } from './eventIcons';
import { Bar, type BarIcon, IconBar } from './IconBar';
import { Tray } from './Tray';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.ACTIVITY]: ActivityMediator;
  }
}

const GRID = { across: 8, dx: 73, dy: 74 };
/** The player can fold the rows of icons only if there are more icons than this. */
const MAX_UNFOLDED = 2;
/** Number of icons in the last row that leave enough space for the menu beside them. */
const MAX_BESIDE_MENU = 2;
const rowCounts = ['two', 'three', 'four'] as const;
export type RowCount = (typeof rowCounts)[number];

type Icon = BarIcon<'ActivityBtn'>;

/** Bar with the icons of events and gifts, and of rewards for following or sharing the game. */
export class ActivityMediator extends screen('mainui', 'Activity') {
  override neverRecycle = true;
  /**
   * Number of rows that the icons and the menu need together. More than two move the menu and the parts below it down.
   */
  rows: RowCount = 'two';
  bar!: IconBar<'ActivityBtn'>;
  private readonly countdown = CountDownUtils.get();

  override afterAllReady(): void {
    const { m_list, m_btn_hide, m_btn_show } = this.skin;
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.bar = new IconBar(this, Bar.EVENTS, 'ActivityBtn', m_list, GRID);
    this.bar.tapped = (icon) => this.openEvent(icon);
    for (const icon of this.bar.icons) prepare(icon);
    this.addClock();
    const buttons = { fold: m_btn_hide, unfold: m_btn_show };
    new Tray(
      [this.bar],
      buttons,
      (isFolded) => {
        m_list.visible = !isFolded;
        this.updateRows();
      },
      MAX_UNFOLDED,
    );
    this.bar.layOut();
    this.askChannel();
    this.refreshScreen(ScreenId.VQ_SINGLE_CHARGE);
    this.refreshScreen(ScreenId.VQ_FESTIVAL);
  }

  override awake(): void {
    this.giveWay();
  }

  /** Hides the icons in fights, where the leave button takes their place. They are still updated. */
  @d_interest(Events.MAP_ENTERED)
  protected giveWay(): void {
    this.view.visible = (MapManager.mapType ?? 0) <= MapType.FIELD;
    this.updateRows();
  }

  private updateRows(): void {
    const isVisible = this.view.visible && this.skin.m_list.visible;
    const full = Math.ceil((this.bar.length - MAX_BESIDE_MENU) / GRID.across);
    const rows = (isVisible && rowCounts[full - 1]) || 'two';
    if (rows === this.rows) return;
    this.rows = rows;
    dispatch(Events.EVENT_ROWS_CHANGED);
  }

  private openEvent({ row, button }: Icon): void {
    if (row.isred) button.hideRedPoint();
    toggle(Number(row.panel));
  }

  // ---- visible icons

  /** Updates the icons that may have to appear or disappear after this event. */
  eventChanged({ type }: GameEvent): void {
    for (const icon of eventIcons) if (icon.events.includes(Number(type))) this.refresh(icon);
  }

  private refreshScreen(screen: number): void {
    this.refresh(eventIcons.find((icon) => icon.screen === screen)!);
  }

  private refresh(rule: EventIcon): void {
    const { screen } = rule;
    const icon = this.bar.find(screen);
    if (!icon) return;
    const hasData = Boolean((rule.hasData ?? eventData.get(screen))?.());
    const isUnlocked = rule.ignoresLock || upperLayers.checkModuleOpenByPanelID(screen);
    // Remembered for an icon that is still locked: when it unlocks, it appears only if its event has something to show.
    icon.state.serviceData = hasData;
    if (!hasData && (isUnlocked || !rule.unlockFirst)) this.hide(icon, !rule.staysReady);
    else if (!isUnlocked) this.hide(icon, false);
    else this.show(icon, rule.returns);
  }

  private hide({ row }: Icon, forGood: boolean): void {
    this.moduleHelp!.closeModule(row.icon, forGood);
    if (Number(row.panel) === ScreenId.CHAOZHI_GIFT) this.countdown.removeTick();
  }

  private show({ row, state }: Icon, returns = false): void {
    if (returns) state.realClose = false;
    this.moduleHelp!.openModule(row.icon);
  }

  /** Makes the icon of the value packs show a countdown whenever it appears. */
  private addClock(): void {
    const icon = this.bar.find(ScreenId.CHAOZHI_GIFT);
    if (!icon) return;
    const { state, button } = icon;
    state.openFunc = () => {
      this.bar.layOut();
      if (button.visible) this.showClock(button);
    };
  }

  private showClock({ m_txtbg, m_txt_time }: Icon['button']): void {
    const end = Number(eventData.get(ScreenId.CHAOZHI_GIFT)?.());
    m_txtbg.visible = m_txt_time.visible = true;
    this.countdown.setParams(null, null, m_txt_time, CLOCK_FORMAT);
    this.countdown.startTick(end - DateUtils.serverTime);
  }

  // ---- rewards for following or sharing the game

  private askChannel(): void {
    const { isWebKFO, isDev, isTovexgame, showFollow, showInvite } = platformFlags();
    const { other } = globalThis.platform!;
    if (isWebKFO || isDev || isTovexgame) {
      this.toggleShowAuthButton(false);
      facade.getMediator(
        ScreenId.WEB_KFO_ICONS,
        ({ canShowAuthButton }: { canShowAuthButton: boolean }) =>
          this.toggleShowAuthButton(canShowAuthButton),
      );
    }
    if (showFollow) this.askReward(ScreenId.FOLLOW, '关注', () => other.checkSubscribeReward?.());
    if (showInvite) this.askReward(ScreenId.INVITE, '分享', () => other.checkShareReward?.());
  }

  /**
   * Shows the icon of the reward for following or sharing the game, if the platform on which the game runs offers it.
   */
  private async askReward(screen: number, name: string, ask: () => unknown): Promise<void> {
    const icon = this.bar.find(screen);
    if (!icon) return;
    try {
      await ask();
      this.refreshScreen(screen);
    } catch (error) {
      traceRelease(`获取${name}状态失败`, error);
      this.hide(icon, true);
    }
  }

  /** Shows or hides the icon for players who must still prove their identity. */
  toggleShowAuthButton(show: boolean): void {
    const { isWebKFO, isDev, isTovexgame } = platformFlags();
    const icon = this.bar.find(ScreenId.AUTHENTICATE_PANEL);
    if (!icon || !(isWebKFO || isDev || isTovexgame)) return;
    if (show) this.show(icon, true);
    else this.hide(icon, true);
  }
}

for (const { events } of eventIcons) {
  for (const event of events) d_interest(event)(ActivityMediator.prototype, 'eventChanged');
}

/** Hides an icon until its event has something to show. */
function prepare({ row, button }: Icon): void {
  button.visible = false;
  if (row.isred) button.showRedPoint();
  if (!row.showEff) return;
  const place = { parent: button.display, x: row.effX, y: row.effY };
  AniRender.getAni(row.showEff, { ...place, play: true, loop: -1 });
}
