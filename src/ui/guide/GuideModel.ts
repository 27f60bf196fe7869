import type { GameEvent } from '#engine/EventDispatcher';
import { ticker } from '#engine/time/ticker';
import type { UIObject } from '#engine/ui/UIObject';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, on, once, toggle } from '#framework/core/Facade';
import { platformFlags } from '#framework/core/platform';
import { ScreenId } from '#framework/core/ScreenId';
import { $getSet, $saveSet } from '#framework/core/savedSettings';
import { singleton } from '#framework/core/singleton';
import { traceRelease } from '#framework/log/log';
import { isShown } from '#framework/modules/isShown';
import { upperLayers } from '#framework/upperLayers';
import { MapType } from '#tables/map/MapType';
import type { GuideCfg } from '#tables/screens/GuideCfg';
import { GuideDB } from '#tables/screens/GuideDB';
import type { GuideGroup } from '#tables/screens/GuideGroup';
import { ConfigDB } from '#tables/texts/ConfigDB';
import { MapManager } from '#world/map/MapManager';
import { BagProxy } from '../bag/BagProxy';
import { ModuleStateHelp } from '../unlocking/ModuleStateHelp';
import { GuideTips } from './GuideTips';

/** Key of the role's setting that stores the id of the last tutorial step shown. */
const SETTING = 'guide';
/**
 * Id of the game setting that names a tutorial step. At this step, the icon that invites the hero to an encounter
 * appears.
 */
const ENCOUNTER_STEP = 56;
/**
 * Priority with which the tutorial listens to taps on the marked button. It has to run before the button's own action,
 * which may close the screen, but after the message that a locked button shows.
 */
const TAP_PRIORITY = 1;

/** State that the main task must have for a group of tutorial steps to start, by the type of the group's condition. */
const stateOfLimit: Partial<Record<number, number>> = { 1: 1, 2: 2 };

/**
 * Tutorial for new players: an arrow points at a button, and after the tap at the next one. The steps are in groups,
 * and each group starts with a certain main task. If the screen of a step is closed, the step waits until it opens.
 */
export class GuideModel {
  private group: GuideGroup | undefined;
  /** Tutorial step whose arrow is visible, or that waits until its screen opens. */
  private step: GuideCfg | undefined;
  private target: UIObject | undefined;
  /** Whether the player has just tapped the button. The step ends at the end of the same frame. */
  private isTapped = false;
  private _tips: GuideTips | undefined;
  private isTaskCalling = false;

  /** Whether an arrow is visible. */
  get isLeading(): boolean {
    return this.target !== undefined;
  }

  /** Tells the tutorial whether the main task is showing an arrow of its own, which it does when the player is idle. */
  callToTask(isCalling: boolean): void {
    if (isCalling === this.isTaskCalling) return;
    this.isTaskCalling = isCalling;
    dispatch(Events.GUIDE_HINT_CHANGED);
  }

  /** Returns whether the arrow points at a button on the given screen. */
  pointsInto(screen: number): boolean {
    if (this.isTaskCalling && screen === ScreenId.MAIN_TASK) return true;
    return this.isLeading && screenOf(this.step!) === screen;
  }

  private get tips(): GuideTips {
    this._tips ??= new GuideTips();
    return this._tips;
  }

  /**
   * Starts the tutorial after the first login. The role's saved settings contain the step that the player has seen
   * last.
   */
  start(): void {
    if (Core.isSettingReady) this.begin();
    else once(Events.SETTINGS_READY, this.begin, this);
  }

  private begin(): void {
    this.recall();
    if (upperLayers.getMainTask()) this.resume();
    else on(Events.MAIN_TASK_SYNCED, this.resume, this);
    on(Events.MAIN_TASK_ACCEPTED, this.taskChanged, this);
    on(Events.MAIN_TASK_FINISHED, this.taskChanged, this);
    on(Events.GUIDE_STEP_DONE, this.goOn, this);
    on(Events.MODULE_OPENED, this.screenReady, this);
    on(Events.GUIDE_TARGETS_READY, this.screenReady, this);
    on(Events.MAP_ENTERED, this.mapEntered, this);
    for (const event of [Events.MODULE_OPENED, Events.MODULE_CLOSED, Events.ITEM_OFFER_CHANGED]) {
      on(event, this.giveWay, this);
    }
    // Called at once for new players, whose first task may have started before the settings arrived.
    if (!$getSet(SETTING)) this.taskChanged();
  }

  // ---- choice of the tutorial steps for the present task

  /**
   * Continues the group of steps that the player left unfinished before this login. The table names the step from which
   * the group starts again.
   */
  private recall(): void {
    const { guideDic, guideGroup } = singleton(GuideDB);
    const last = guideDic[$getSet(SETTING) ?? ''];
    const group = last && guideGroup[last.group];
    if (!group || last.step === group.groups.length) return;
    group.step = guideDic[last.back]?.step ?? 1;
    this.group = group;
  }

  private resume(): void {
    const { group } = this;
    if (!group) return;
    const task = upperLayers.getMainTask()?.id;
    if (group.limit1 && group.value1 !== task) return;
    if (group.limit2 && group.value2 !== task) return;
    if (group.step > 1 || isDue(group)) this.showGuildeArrow(group.getGuide()!);
  }

  private taskChanged(): void {
    const { group } = this;
    const isWaiting = group?.step === 1;
    if (isWaiting && isDue(group)) this.showGuildeArrow(group.getGuide()!);
    else if (!isWaiting || !group.getGuide()!.force) this.beginNext(isWaiting);
  }

  /**
   * Starts the group of tutorial steps that belongs to the present main task. If there is no such group, the current
   * one ends if `isOver` is true, and otherwise continues.
   */
  private beginNext(isOver: boolean): void {
    const groups = Object.values(singleton(GuideDB).guideGroup);
    const next = groups.find((group) => group !== this.group && isDue(group!));
    if (!next) {
      if (isOver) this.end();
      return;
    }
    next.step = 1;
    this.group = next;
    this.showGuildeArrow(next.getGuide()!);
  }

  private end(): void {
    this.group = undefined;
    Global.clearCallLater(this.doAction, this);
    this.remove();
  }

  private goOn(): void {
    const { group } = this;
    if (!group) return;
    if (group.isComplete()) {
      this.group = undefined;
      return;
    }
    group.step++;
    this.showGuildeArrow(group.getGuide()!);
  }

  // ---- steps of the tutorial

  showGuildeArrow(step: GuideCfg): void {
    const id = String(step.id);
    $saveSet(SETTING, id);
    if (id === ConfigDB.getValue(ENCOUNTER_STEP)) toggle(ScreenId.ADVENTURE_TIPS, 1);
    Global.clearCallLater(this.doAction, this);
    if (step.delay) Global.callLater(this.doAction, step.delay, this, step);
    else this.doAction(step);
  }

  /** Points the arrow at the step's button if that is visible. */
  doAction(step: GuideCfg): void {
    this.remove();
    this.step = step;
    traceRelease(`${step.id}-------${step.target}`);
    const target = findTarget(step);
    if (!target) return;
    const { iswx, isqq } = platformFlags();
    const side = ((iswx || isqq) && step.direction1) || step.direction;
    this.target = target;
    this.tips.render(step, target, step.message, side, step.force);
    // The victory in a stage often starts the next step, which waits until the hero is back on its field.
    if (MapManager.mapType === MapType.STAGE && !Core.isPveScene) this.tips.visible = false;
    this.giveWay();
    target.on('tap', this.tapped, this, TAP_PRIORITY);
    target.on('removedFromStage', this.targetLeft, this);
    dispatch(Events.GUIDE_HINT_CHANGED);
  }

  remove(): void {
    this.target?.off('tap', this.tapped, this);
    this.target?.off('removedFromStage', this.targetLeft, this);
    this._tips?.dispose();
    this.step = this.target = undefined;
    dispatch(Events.GUIDE_HINT_CHANGED);
  }

  private tapped(): void {
    this.isTapped = true;
    ticker.callAtFrameEnd(this.endStep, this, this.step);
  }

  /** Ends a step, unless the tap on its button has already started another group of steps. */
  private endStep(step: GuideCfg): void {
    this.isTapped = false;
    if (this.step && this.step !== step) return;
    this.remove();
    dispatch(Events.GUIDE_STEP_DONE);
  }

  /**
   * Removes the arrow when its screen closes. If a map only hides the screen for a while, the arrow stays and returns
   * with the screen.
   */
  private targetLeft(): void {
    if (!isShown(screenOf(this.step!))) this.remove();
  }

  private screenReady({ data }: GameEvent<number | string>): void {
    const { step } = this;
    if (!step) return;
    if (screenOf(step) === Number(data)) this.doAction(step);
    else if (!this.isTapped && this.isAhead(Number(data))) this.endStep(step);
  }

  /**
   * Returns whether the player has opened the screen of the next step without tapping the marked button, mostly through
   * the main task.
   */
  private isAhead(screen: number): boolean {
    const { group } = this;
    if (!group || group.getGuide() !== this.step || mainScreen.includes(screen)) return false;
    const next = group.getGuide(group.step + 1);
    return next !== undefined && screenOf(next) === screen;
  }

  /**
   * Hides the arrow while the welcome screen or a popup about something new is open. An arrow on the main screen is
   * also hidden while an item is being offered to the player.
   */
  private giveWay(): void {
    if (!this._tips || !this.step) return;
    const isOffered = singleton(BagProxy).isOffering && roundTheFight.includes(screenOf(this.step));
    this._tips.isCovered = isOffered || news.some(isShown);
  }

  private mapEntered(): void {
    if (this._tips) this._tips.visible = MapManager.mapType === MapType.FIELD;
  }
}

const roundTheFight: readonly number[] = [
  ScreenId.MAIN_TASK,
  ScreenId.QUIT_BTN_VIEW,
  ScreenId.CENTER,
];
/** Screens that open by themselves with each map. */
const mainScreen: readonly number[] = [...roundTheFight, ScreenId.MINI_HERO];
const news = [
  ScreenId.WELCOME,
  ScreenId.PETACTIVATION,
  ScreenId.FUNCTION_OPEN,
  ScreenId.CUSTOMS_RESULT,
];

const screenOf = ({ target }: GuideCfg): number => Number.parseInt(target, 10);

function findTarget(step: GuideCfg): UIObject | undefined {
  const screen = screenOf(step);
  const [, key = ''] = step.target.split(':');
  if (!isShown(screen)) return undefined;
  return ModuleStateHelp.helps.get(screen)?.getModuleStateVO(key)?.view;
}

/** Returns whether the main task is in the state that starts a group of steps. */
function isDue({ limit1, value1, limit2, value2 }: GuideGroup): boolean {
  return holds(limit1, value1) && holds(limit2, value2);
}

function holds(limit: number, value: number): boolean {
  const state = stateOfLimit[limit];
  const task = upperLayers.getMainTask();
  return state === undefined || (task?.id === value && task.state === state);
}
