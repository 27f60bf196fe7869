import type { FunctionCfg } from '#tables/screens/FunctionCfg';
import { facade } from '../core/Facade';
import { ModuleHandler } from './ModuleHandler';
import { ModuleManager } from './ModuleManager';

/** From here on screens open and close. Called once at start-up, when the `Function` table is there. */
export function startModules(cfgs: Partial<Record<string, FunctionCfg>>): void {
  const manager = new ModuleManager();
  facade.bindModuleManager(manager);
  manager.setCfgs(cfgs);
  manager.registerHandler(0, new ModuleHandler(manager));
}
