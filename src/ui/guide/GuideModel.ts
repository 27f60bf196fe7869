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

/** Under this name the role keeps the step that was shown last. */
const SETTING = 'guide';
/** The setting that names the step with which the first encounter shows. */
const ENCOUNTER_STEP = 56;
/** Before the button's own action, which may close its screen; after what a locked button says. */
const FIRST = 1;

/** What a group's condition asks of the main task that it names, and the task's state then. */
const stateOfLimit: Partial<Record<number, number>> = { 1: 1, 2: 2 };

/**
 * Leads a new player: an arrow at a button, and after the tap one at the next. Each group of steps begins with a task of
 * the main chain. A step whose screen is closed waits until that opens.
 */
export class GuideModel {
  private group: GuideGroup | undefined;
  /** The step that shows, or waits for its screen. */
  private step: GuideCfg | undefined;
  private target: UIObject | undefined;
  /** The step ends with the frame. */
  private isTapped = false;
  private _tips: GuideTips | undefined;
  private isTaskCalling = false;

  /** Whether an arrow shows. */
  get isLeading(): boolean {
    return this.target !== undefined;
  }

  /** The task has an arrow of its own, for players who don't go on. */
  callToTask(isCalling: boolean): void {
    if (isCalling === this.isTaskCalling) return;
    this.isTaskCalling = isCalling;
    dispatch(Events.GUIDE_HINT_CHANGED);
  }

  /** Whether an arrow points at a part of this screen. */
  pointsInto(screen: number): boolean {
    if (this.isTaskCalling && screen === ScreenId.MAIN_TASK) return true;
    return this.isLeading && screenOf(this.step!) === screen;
  }

  private get tips(): GuideTips {
    this._tips ??= new GuideTips();
    return this._tips;
  }

  /** With the first login. What the role has seen comes with its settings. */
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
    // A new player's first task may run before the settings have come.
    if (!$getSet(SETTING)) this.taskChanged();
  }

  // ---- which group leads

  /** A group that was not finished goes on, from the step to which its last one leads back. */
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

  /** Nobody needs to be led to a task that is done. */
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

  // ---- one step

  showGuildeArrow(step: GuideCfg): void {
    const id = String(step.id);
    $saveSet(SETTING, id);
    if (id === ConfigDB.getValue(ENCOUNTER_STEP)) toggle(ScreenId.ADVENTURE_TIPS, 1);
    Global.clearCallLater(this.doAction, this);
    if (step.delay) Global.callLater(this.doAction, step.delay, this, step);
    else this.doAction(step);
  }

  /** Puts the arrow on its button, if that is there. */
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
    this.giveWay();
    target.on('tap', this.tapped, this, FIRST);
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

  /** Meanwhile a task may have begun the next group. */
  private endStep(step: GuideCfg): void {
    this.isTapped = false;
    if (this.step && this.step !== step) return;
    this.remove();
    dispatch(Events.GUIDE_STEP_DONE);
  }

  /** Some maps only hide the screen: it comes back, and the arrow with it. */
  private targetLeft(): void {
    if (!isShown(screenOf(this.step!))) this.remove();
  }

  private screenReady({ data }: GameEvent<number | string>): void {
    const { step } = this;
    if (!step) return;
    if (screenOf(step) === Number(data)) this.doAction(step);
    else if (!this.isTapped && this.isAhead(Number(data))) this.endStep(step);
  }

  /** Whoever has come to the next step's screen by another way, mostly by the task, goes on from there. */
  private isAhead(screen: number): boolean {
    const { group } = this;
    if (!group || group.getGuide() !== this.step || mainScreen.includes(screen)) return false;
    const next = group.getGuide(group.step + 1);
    return next !== undefined && screenOf(next) === screen;
  }

  /** To the welcome, to what the hero has just won, and round the fight to what is there to be worn or used. */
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
/** These come by themselves with each map. */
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

/** Whether the main task is where the group begins. */
function isDue({ limit1, value1, limit2, value2 }: GuideGroup): boolean {
  return holds(limit1, value1) && holds(limit2, value2);
}

function holds(limit: number, value: number): boolean {
  const state = stateOfLimit[limit];
  const task = upperLayers.getMainTask();
  return state === undefined || (task?.id === value && task.state === state);
}
