import type { FunctionCfg } from '#tables/screens/FunctionCfg';
import { Global } from '../clock/Global';
import { Core } from '../core/Core';
import { Events } from '../core/Events';
import { dispatch, facade } from '../core/Facade';
import { showClientTips } from '../tips/SystemTips';
import { upperLayers } from '../upperLayers';
import { staysOpen } from './coexistence';
import type { Mediator } from './Mediator';
import type { ModuleManager } from './ModuleManager';
import { ModuleState } from './ModuleState';

/**
 * Value of `from` when the player goes back: the reopened screen keeps the target that its own back button had before.
 */
export const SAME_WAY_BACK = -10_000;

/**
 * Opens and closes screens. While a screen opens or closes, it may open and close others, so each step updates the
 * state before it calls any screen.
 */
export class ModuleHandler {
  constructor(private readonly manager: ModuleManager) {}

  /** Opens a screen. Its back button leads to the screen `from`, by default with the tab that is open there. */
  show(cfg: FunctionCfg, from?: number, page = tabOf(from)): void {
    const { id } = cfg;
    if (Core.isLogin && !upperLayers.checkModuleOpenByPanelID(id)) {
      showClientTips(upperLayers.getUnlockText(id));
      return;
    }
    // Screens that the new one opens itself must stay open.
    const others = this.manager.open.filter((other) => other !== cfg && !staysOpen(other.id, id));
    cfg.showState = ModuleState.OPENING;
    cfg.askedAt = Global.now;
    this.whenReady(id, (mediator) => this.showMediator(mediator, cfg, from, page));
    for (const other of others) this.hide(other);
  }

  hide(cfg: FunctionCfg): void {
    const { showState = ModuleState.HIDDEN, id } = cfg;
    if (showState === ModuleState.HIDDEN) {
      // Cancel the calls that still wait for the screen, because they would load and show it.
      facade.getMediatorSync<Mediator>(id)?.clearReadyExecute();
      return;
    }
    if (showState === ModuleState.CLOSING) return;
    cfg.showState = ModuleState.CLOSING;
    this.whenReady(id, (mediator) => this.hideMediator(mediator, cfg));
  }

  /**
   * Calls back when the screen is ready. Use a new callback for each call, because waiting calls with the same callback
   * are merged and lose their order.
   */
  private whenReady(id: number, callback: (mediator: Mediator) => void): void {
    facade.getMediator(id, callback);
  }

  private showMediator({ view }: Mediator, cfg: FunctionCfg, from?: number, page?: number): void {
    if (from !== SAME_WAY_BACK) {
      const before = viewOf(from);
      // If the previous screen leads back to this one, let it lead to this one's earlier target instead. Otherwise, the
      // two back buttons would lead back and forth without end.
      if (before?.preModuleId === cfg.id) {
        before.preModuleId = view.preModuleId;
        before.modulePageIndex = view.modulePageIndex;
      }
      view.preModuleId = from;
      view.modulePageIndex = page;
    }
    view.data = cfg;
    cfg.showState = ModuleState.OPENING;
    const isShown = view.show();
    // Stop if the screen has closed itself while it appeared.
    if (cfg.showState !== ModuleState.OPENING) return;
    cfg.showState = isShown ? ModuleState.SHOWN : ModuleState.HIDDEN;
    if (isShown) dispatch(Events.MODULE_OPENED, cfg.id);
  }

  private hideMediator({ view }: Mediator, cfg: FunctionCfg): void {
    cfg.showState = ModuleState.HIDDEN;
    view.hide();
    if (cfg.showState === ModuleState.HIDDEN) dispatch(Events.MODULE_CLOSED, cfg.id);
  }
}

const viewOf = (id?: number): Mediator['view'] | undefined =>
  id === undefined ? undefined : facade.getMediatorSync<Mediator>(id)?.view;
const tabOf = (id?: number): number | undefined => viewOf(id)?.panelIndex;
