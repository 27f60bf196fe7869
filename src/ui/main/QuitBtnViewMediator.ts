import type { GameEvent } from '#engine/EventDispatcher';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { LayerId } from '#framework/layers/LayerId';
import { openPanel2 } from '#framework/modules/openPanel';
import { screen } from '#framework/modules/screen';
import { upperLayers } from '#framework/upperLayers';
import type { ActivityTimeCfg } from '#tables/event/ActivityTimeCfg';
import { isOnField } from '#world/map/isOnField';
import { isPageOpen } from '#world/overlayQueue';
import { upperFeatures } from '#world/upperFeatures';
import { badgeManage } from '../badges/BadgeManage';
import { Badge } from '../badges/badges';
import { GuideModel } from '../guide/GuideModel';
import { ModuleStateHelp } from '../unlocking/ModuleStateHelp';
import { eventData } from './eventIcons';
import { eventRows } from './eventRows';
import { FeatureMenu } from './FeatureMenu';
import { FirstChargeOffer } from './FirstChargeOffer';
import { Hint } from './Hint';
import { Bar, IconBar } from './IconBar';
import { offerFirstCharge } from './offerFirstCharge';
import { openScreen } from './openScreen';
import { PreViewPanel } from './PreViewPanel';
import { StageButton } from './StageButton';
import { TimedActivityIcon } from './TimedActivityIcon';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.QUIT_BTN_VIEW]: QuitBtnViewMediator;
  }
}

const COLUMN = { across: 1, dx: 0, dy: 87 };
/** Vertical distance between the buttons of the left column. */
const LEFT_STEP = 80;
const BOSS_CHECK_MS = 2000;
const RUNNING = 1;
const MULTI_BOSSES = 1;
const DAILY_GOALS = 1;

/** Buttons at the edges of the main screen, around the fight, and the hints beside them. */
export class QuitBtnViewMediator extends screen('mainui', 'QuitViewBtn') {
  override neverRecycle = true;
  private column!: IconBar<'QuitBtn'>;
  private stageButton!: StageButton;
  private preview!: PreViewPanel;
  private timedActivity!: TimedActivityIcon;
  private offer!: FirstChargeOffer;
  private menu!: FeatureMenu;
  private bossHint!: Hint;
  private targetHint!: Hint;
  private isBossNear = false;
  private isTargetReached = false;

  override afterAllReady(): void {
    const { skin } = this;
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.preview = new PreViewPanel(skin.m_preView);
    this.timedActivity = new TimedActivityIcon(skin.m_activityIcon);
    this.offer = new FirstChargeOffer(skin.m_firstcharge, skin.m_btn_charge);
    this.column = new IconBar(this, Bar.COLUMN, 'QuitBtn', skin.m_activityContainer, COLUMN);
    this.makeHints();
    this.registerButtons();
    this.listenToButtons();
    this.menu = new FeatureMenu(this, skin);
  }

  private registerButtons(): void {
    const { m_btn_charge, m_btn_second, m_btn_other, m_btn_custom, m_preView } = this.skin;
    const help = this.moduleHelp!;
    help.vavezReg('m_target', m_btn_second, this.stackLeft, this);
    help.vavezReg('btn_custom', m_btn_custom, this.stackLeft, this);
    this.stageButton = new StageButton(m_btn_custom, help, () => this.stepStage());
    help.vavezReg('m_dailycharge', m_btn_other, this.stackLeft, this);
    help.vavezReg('m_firstcharge', m_btn_charge, this.refreshOffer, this);
    help.vavezReg('btn_getskill', m_preView.m_btn_btn);
    this.registBadgeIcon(m_btn_second, [Badge.VITALITY], true, 0, 0);
    this.registBadgeIcon(m_btn_other, [Badge.EVERY_CHARGE], true, 0, 0);
  }

  private listenToButtons(): void {
    const { skin } = this;
    const opens = [
      [skin.m_btn_second, ScreenId.VITALITY],
      [skin.m_btn_charge, ScreenId.FIRST_CHARGE],
      [skin.m_firstcharge.m_load, ScreenId.FIRST_CHARGE],
      [skin.m_btn_other, ScreenId.EVERY_CHARGE],
      [skin.m_btn_timeLimitBag, ScreenId.TIMELIMITBAG],
      [skin.m_activityIcon, ScreenId.ACTIVITY_TIME],
    ] as const;
    for (const [button, id] of opens) button.onClick(() => openScreen(id));
    for (const part of [skin.m_btn_second, skin.m_targetTip.m_plate]) {
      part.onClick(() => this.showTargetShow(false));
    }
    for (const part of [skin.m_btn_charge, skin.m_firstcharge.m_load]) {
      part.onClick(() => this.offer.close());
    }
    skin.m_bossTips.onClick(() => openPanel2(ScreenId.BOSS, 'setTab', MULTI_BOSSES));
    skin.m_targetTip.m_plate.onClick(() => openPanel2(ScreenId.VITALITY, 'setTab', DAILY_GOALS));
  }

  override awake(): void {
    this.stageButton.hideSwitch();
    // Reads the next activity now, because its event may have been sent before this screen existed.
    const nextActivity = eventData.get(ScreenId.ACTIVITY_TIME);
    if (nextActivity) this.timedActivity.activity = nextActivity() as ActivityTimeCfg | undefined;
    this.showStage();
    this.mapChanged();
    this.eventRowsChanged();
    this.refreshBag();
    this.bossHint.place();
    Global.callLater(checkBosses, BOSS_CHECK_MS);
  }

  override sleep(): void {
    this.timedActivity.stop();
    this.bossHint.place();
    this.targetHint.place();
  }

  override onPanelSizeChanged(): void {
    this.stackLeft();
    this.bossHint.place();
  }

  // ---- buttons that are hidden in fights

  @d_interest(Events.MAP_ENTERED)
  protected mapChanged(): void {
    const { m_activityContainer, m_quitGroup } = this.skin;
    const isShown = isOnField();
    m_activityContainer.visible = m_quitGroup.visible = isShown;
    this.stageButton.mapChanged();
    this.timedActivity.refresh(isShown);
    this.showBossHint();
    this.showTargetHint();
    if (isShown) this.stepStage();
  }

  @d_interest(Events.HERO_LEVEL_CHANGED)
  protected levelChanged(): void {
    this.timedActivity.refresh(isOnField());
  }

  @d_interest(Events.NEXT_TIMED_ACTIVITY_CHANGED)
  protected activityChanged({ data }: GameEvent<ActivityTimeCfg | undefined>): void {
    this.timedActivity.activity = data;
    this.timedActivity.refresh(isOnField());
  }

  // ---- button of the next stage

  /** Continues with the next stage automatically if the player has switched that on. */
  @d_interest(Events.NEXT_STAGE_UPDATED)
  protected stepStage(): void {
    const { taskProxy } = upperFeatures;
    const task = upperLayers.getMainTask();
    this.showStage();
    if (taskProxy?.isAutoGuanKa) taskProxy.autoGuanka();
    else if (task && !(task.state === RUNNING && task.autoAction))
      toggle(ScreenId.ENTER_CUSTOM, -1);
    this.showPreview();
  }

  @d_interest(Events.AUTO_STAGE_STOPPED)
  protected showStage(): void {
    this.stageButton.refresh();
  }

  @d_interest(Events.STAGE_REWARD_CLAIMED)
  @d_interest(Events.BREAKTHROUGH_CHANGED)
  @d_interest(Events.ACHIEVE_GOALS_CHANGED)
  @d_interest(Events.SETTINGS_READY)
  protected showPreview(): void {
    this.preview.refresh();
    this.offer.taskChanged();
  }

  @d_interest(Events.GUIDE_HINT_CHANGED)
  @d_interest(Events.ITEM_OFFER_CHANGED)
  protected hintsChanged(): void {
    this.preview.makeRoom();
    this.showTargetHint();
  }

  @d_interest(Events.MAIN_TASK_CHANGED)
  protected taskChanged(): void {
    this.showPreview();
  }

  // ---- buttons in the left column

  private stackLeft(): void {
    const { skin } = this;
    const { m_btn_custom, m_btn_second, m_btn_other, m_btn_charge, m_btn_timeLimitBag } = skin;
    let foot = m_btn_custom.y + m_btn_custom.height;
    if (m_btn_custom.visible) foot -= LEFT_STEP;
    for (const button of [m_btn_second, m_btn_other, m_btn_charge, m_btn_timeLimitBag]) {
      if (!button.visible) continue;
      button.y = foot - button.height;
      foot -= LEFT_STEP;
    }
    skin.m_firstcharge.y = m_btn_charge.y + (m_btn_charge.height - skin.m_firstcharge.height) / 2;
    this.targetHint.place();
  }

  private refreshOffer(): void {
    this.offer.refresh();
    this.stackLeft();
  }

  @d_interest(Events.FIRST_CHARGE_STATE_CHANGED)
  protected firstChargeChanged(): void {
    const help = this.moduleHelp!;
    const state = help.getModuleStateVO('m_firstcharge')!;
    state.serviceData = true;
    if (Core.firstChargeState !== 0) {
      help.closeModule('m_firstcharge', true);
      return;
    }
    this.offer.isClose = false;
    state.realClose = false;
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.FIRST_CHARGE)) {
      help.closeModule('m_firstcharge');
      return;
    }
    help.openModule('m_firstcharge');
    offerFirstCharge();
  }

  @d_interest(Events.EVERY_CHARGE_LOADED)
  @d_interest(Events.EVERY_CHARGE_CHANGED)
  protected everyChargeChanged(): void {
    const help = this.moduleHelp!;
    const state = help.getModuleStateVO('m_dailycharge')!;
    state.serviceData = true;
    if (!eventData.get(ScreenId.EVERY_CHARGE)?.()) help.closeModule('m_dailycharge', true);
    else if (!upperLayers.checkModuleOpenByPanelID(ScreenId.EVERY_CHARGE)) {
      help.closeModule('m_dailycharge');
    } else {
      state.realClose = false;
      help.openModule('m_dailycharge');
    }
  }

  @d_interest(Events.TIME_LIMIT_BAGS_CHANGED)
  @d_interest(Events.CURRENT_TIME_LIMIT_BAG_CHANGED)
  protected refreshBag(): void {
    this.skin.m_btn_timeLimitBag.visible = Boolean(eventData.get(ScreenId.TIMELIMITBAG)?.());
    this.stackLeft();
  }

  // ---- buttons in the menu

  /** Closes the menu when the player goes on to a screen. It would still cover the hero after that. */
  @d_interest(Events.MODULE_OPENED)
  protected screenOpened(): void {
    if (isPageOpen()) this.menu.close();
  }

  @d_interest(Events.EVENT_ROWS_CHANGED)
  protected eventRowsChanged(): void {
    this.skin.m_eventRows.page = eventRows();
  }

  // ---- hints beside the buttons

  private makeHints(): void {
    const { m_bossTips, m_targetTip, m_activityContainer, m_btn_second } = this.skin;
    const below = (distance: number) => ({
      x: m_activityContainer.x + m_activityContainer.width - m_bossTips.width,
      y:
        m_activityContainer.y +
        (this.column.find(ScreenId.BOSS)?.button.y ?? 0) +
        COLUMN.dy +
        distance,
    });
    this.bossHint = new Hint(this, m_bossTips, () => [below(0), below(10)]);
    const next = (distance: number) => ({ x: m_btn_second.x + distance, y: m_btn_second.y - 90 });
    this.targetHint = new Hint(this, m_targetTip, () => [next(8), next(38)], LayerId.TIPS);
  }

  /** Shows the hint that bosses for several players are available. */
  @d_interest(Events.MULTI_BOSS_TIP_CHANGED)
  protected bossesChanged({ data: [isNear, tier] }: GameEvent<[boolean, number]>): void {
    this.isBossNear = isNear;
    const { m_rebirth, m_txtBossLevel } = this.skin.m_bossTips;
    if (isNear) m_txtBossLevel.text = String(tier);
    m_rebirth.visible = tier > 0;
    this.showBossHint();
  }

  private showBossHint(): void {
    this.bossHint.show(this.isBossNear && isOnField());
  }

  /** Shows or hides the hint that the reward of a goal can be claimed. */
  showTargetShow(show: boolean): void {
    if (!this.skin.m_btn_second.visible || show === this.isTargetReached) return;
    this.isTargetReached = show;
    this.showTargetHint();
    if (show) this.offer.close();
  }

  private showTargetHint(): void {
    const isLed = singleton(GuideModel).pointsInto(ScreenId.QUIT_BTN_VIEW);
    this.targetHint.show(this.isTargetReached && isOnField() && !isLed);
  }
}

/**
 * Checks whether bosses for several players are available. The result is ignored, because this check itself sends the
 * event that shows or hides the hint.
 */
function checkBosses(): void {
  badgeManage.getBadgeUpdate(Badge.MULTI_BOSS)?.isDue();
}
