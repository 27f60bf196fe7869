import { BEFORE_ALL_OTHERS, type GameEvent } from '#engine/EventDispatcher';
import type { UIObject } from '#engine/ui/UIObject';
import { Events } from '#framework/core/Events';
import { off, on } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { upperLayers } from '#framework/upperLayers';
import { FunctionOpenDB } from '#tables/screens/FunctionOpenDB';
import type { OModuleChildren } from '#tables/screens/OModuleVO';
import { flyIn } from './FlyIn';
import { FunctionOpenModel } from './FunctionOpenModel';
import { ModuleStateVO } from './ModuleStateVO';

/** Ways to show a locked part of a screen: not at all, or visible, with a message about its condition after a tap */
const Locked = { HIDDEN: 1, SHOWN: 2 } as const;
const NO_FLY_IN = 1;

/**
 * Parts of a screen that unlock one by one: tabs, buttons, icons. A screen creates it in `afterAllReady`; screens with
 * tabs have it as `this.unlocking`:
 *
 * ```ts
 * this.moduleHelp = new ModuleStateHelp(this.name as number);
 * this.moduleHelp.vavezReg('btn_close', this.skin.m_btnClose);
 * ```
 *
 * A key that starts with a number is the tab of that number. The tutorial finds parts by the same keys.
 */
export class ModuleStateHelp {
  /** Instances by screen id. */
  static readonly helps = new Map<number, ModuleStateHelp>();

  private readonly keys = new Map<string, ModuleStateVO>();
  /** Keys of the buttons and tabs that were unlocked before, whose icons do not fly in again. */
  private readonly _kaiqiID = new Set<string>();
  private readonly model = singleton(FunctionOpenModel);
  private readonly rules: readonly OModuleChildren[];

  constructor(readonly name: number) {
    this.rules = singleton(FunctionOpenDB).openobj[name]?.childrens ?? [];
    ModuleStateHelp.helps.set(name, this);
    on(Events.FUNCTION_OPEN_CHANGED, this.refreshModule, this);
  }

  /**
   * Registers a part of the screen, such as a button. The callback runs without arguments whenever the part was locked
   * or unlocked.
   */
  vavezReg(key: string, view: UIObject, callback?: Function, receiver?: unknown): ModuleStateVO {
    const state = this.keys.get(key) ?? new ModuleStateVO(key, view);
    unlock(state);
    state.view = view;
    if (callback) {
      state.openFunc = callback;
      state.closeFunc = callback;
      state.callbackThisObj = receiver;
    }
    this.keys.set(key, state);
    this.regModuleState(state);
    return state;
  }

  getModuleStateVO(key: string): ModuleStateVO | undefined {
    return this.keys.get(key);
  }

  isUnlocked(key: string): boolean {
    const rule = this.rules.find(({ module }) => module === key);
    return !rule || this.model.checkFunctionIsOpen(rule.id);
  }

  /**
   * Shows or hides the screen's tabs, buttons and icons according to the hero's progress. To be called each time the
   * screen opens; no icon flies in then.
   */
  awaken(): void {
    this.refreshModule();
  }

  refreshModule(event?: GameEvent<boolean | undefined>): void {
    const animate = event?.data ?? false;
    for (const { id, module } of this.rules) {
      if (this.model.checkFunctionIsOpen(id)) this.openModule(module, animate);
      else this.closeModule(module);
    }
  }

  /**
   * Unlocks a tab, button or icon of the screen and returns it. Returns undefined if the key is unknown, or if the
   * screen has locked it for good.
   */
  openModule(key: string, animate = false): UIObject | undefined {
    const state = this.keys.get(key);
    if (!state || state.realClose) return undefined;
    if (state.type === Locked.SHOWN) unlock(state);
    else state.view.visible = !state.hotLoading || state.serviceData;
    const isNew = !this._kaiqiID.has(key);
    this._kaiqiID.add(key);
    const mayFly = isNew && animate && state.view.visible && this.hasFlyIn(state);
    const flies = mayFly && flyIn.start(state);
    if (!flies) state.openFunc?.call(state.callbackThisObj);
    return state.view;
  }

  /** Locks a tab, button or icon of the screen. With `real` it stays locked until the screen resets `realClose`. */
  closeModule(key: string, real = false): UIObject | undefined {
    const state = this.keys.get(key);
    if (!state) return undefined;
    if (state.type === Locked.SHOWN) lock(state);
    else state.view.visible = false;
    state.closeFunc?.call(state.callbackThisObj);
    if (real) state.realClose = true;
    return state.view;
  }

  dispose(): void {
    off(Events.FUNCTION_OPEN_CHANGED, this.refreshModule, this);
    if (ModuleStateHelp.helps.get(this.name) === this) ModuleStateHelp.helps.delete(this.name);
    for (const state of this.keys.values()) {
      unlock(state);
      // An icon may still be flying to this part, and must not call the closed screen when it arrives.
      state.openFunc = undefined;
    }
    this.keys.clear();
  }

  private regModuleState(state: ModuleStateVO): void {
    const { name, model } = this;
    const { view, id: key } = state;
    const tab = Number.parseInt(key, 10);
    const page = Number.isNaN(tab) ? undefined : tab;
    const screenRow = model.getFunctionCfg(name, page);
    if (screenRow?.close !== Locked.HIDDEN) view.visible = true;
    else if (screenRow.hotLoading || !upperLayers.checkModuleOpenByPanelID(name, page))
      view.visible = false;

    const rule = this.rules.find(({ module }) => module === key);
    if (!rule) return;
    state.type = rule.type;
    state.yindaoid = rule.id;
    state.hotLoading = rule.hotLoading;
    if (rule.hotLoading) view.visible = false;
  }

  private hasFlyIn({ yindaoid }: ModuleStateVO): boolean {
    const row = singleton(FunctionOpenDB).taskObj[yindaoid];
    return row !== undefined && row.appearType !== NO_FLY_IN;
  }
}

function lock(state: ModuleStateVO): void {
  state.view.grayed = true;
  state.view.display.on('tap', tellHowToUnlock, state, BEFORE_ALL_OTHERS, true);
}

function unlock(state: ModuleStateVO): void {
  if (state.type === Locked.SHOWN) state.view.grayed = false;
  state.view.display.off('tap', tellHowToUnlock, state, true);
}

function tellHowToUnlock(this: ModuleStateVO, event: GameEvent): void {
  event.stop();
  const row = singleton(FunctionOpenDB).taskObj[this.yindaoid];
  showClientTips(singleton(FunctionOpenModel).parser.getCompeteDes(row));
}
