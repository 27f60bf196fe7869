import type { FunctionCfg } from '#tables/screens/FunctionCfg';
import { facade } from '../core/Facade';
import { ModuleHandler } from './ModuleHandler';
import { ModuleManager } from './ModuleManager';

/** Enables opening and closing of screens. Called once at the start, when the `Function` table has loaded. */
export function startModules(cfgs: Partial<Record<string, FunctionCfg>>): void {
  const manager = new ModuleManager();
  facade.bindModuleManager(manager);
  manager.setCfgs(cfgs);
  manager.registerHandler(0, new ModuleHandler(manager));
}
