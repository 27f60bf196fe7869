import type { FunctionCfg } from '#tables/screens/FunctionCfg';
import { Core } from '../core/Core';
import { facade } from '../core/Facade';
import { ScreenId } from '../core/ScreenId';
import { throwError } from '../log/log';
import { showClientTips } from '../tips/SystemTips';
import { ModuleState } from './ModuleState';

/** Opens and closes the screens of one type. The type is a column of the `Function` table. */
interface Handler {
  show(cfg: FunctionCfg, from?: number, page?: number): void;
  hide(cfg: FunctionCfg): void;
}

/** Decides whether a screen can open or close, by its row of the `Function` table. */
export class ModuleManager {
  private allById: Partial<Record<string, FunctionCfg>> = {};
  private readonly handlersByType = new Map<number, Handler>();

  init(): void {
    this.allById = {};
    this.handlersByType.clear();
  }

  setCfgs(cfgs: Partial<Record<string, FunctionCfg>>): void {
    this.allById = cfgs;
  }

  registerHandler(type: number, handler: Handler): void {
    this.handlersByType.set(type, handler);
  }

  getCfg(id: number): FunctionCfg | undefined {
    return this.allById[id];
  }

  get shown(): FunctionCfg[] {
    return this.all.filter(({ showState }) => showState === ModuleState.SHOWN);
  }

  /** Rows of the `Function` table for all screens that are open, or still loading and about to open. */
  get open(): FunctionCfg[] {
    return this.all.filter(
      ({ id, showState }) =>
        showState === ModuleState.SHOWN ||
        (showState === ModuleState.OPENING && !facade.getMediatorSync(id)?.isReady),
    );
  }

  private get all(): FunctionCfg[] {
    return Object.values(this.allById) as FunctionCfg[];
  }

  isModuleOpened(id: number, tip = false): boolean {
    const isOpen = this.getCfg(id)?.close === 0;
    if (!isOpen && tip) showClientTips('功能未开启');
    return isOpen;
  }

  isModuleShow(id: number): boolean {
    const cfg = this.getCfg(id);
    return cfg !== undefined && cfg.close !== 2;
  }

  /**
   * Opens (`mode` 1), closes (-1) or toggles (0) a screen. `from` and `page` determine where its back button leads.
   * Returns whether the request was accepted. On a slow connection, a second tap does not undo the first.
   */
  toggle(id: number, mode = 0, checkOpen = true, from?: number, page?: number): boolean {
    if (id === ScreenId.CAMP && Core.hero?.camp === '0')
      return this.toggle(ScreenId.CAMP_CREATE, mode, checkOpen, from, page);
    const cfg = this.getCfg(id);
    if (!cfg) {
      throwError(`ModuleManager execute时，无法找到对应模块配置,ModuleID为:${id}`);
      return false;
    }
    if (!facade.hasMediator(id) || !this.isModuleOpened(id, checkOpen)) return false;
    const handler = this.handlersByType.get(cfg.type);
    if (!handler) return false;
    const isShown = cfg.showState === ModuleState.SHOWN;
    const isComing = cfg.showState === ModuleState.OPENING;
    if (mode === -1 || (mode === 0 && isShown)) handler.hide(cfg);
    else if (mode === 0 && isComing) showClientTips('正在加载，请稍候');
    else if ((mode === 0 || mode === 1) && !isShown && !isComing) handler.show(cfg, from, page);
    return true;
  }
}
