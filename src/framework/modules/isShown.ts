import { facade } from '../core/Facade';
import { ModuleState } from './ModuleState';

/** Returns whether a screen is open and ready. */
export const isShown = (id: number): boolean =>
  facade.mm?.getCfg(id)?.showState === ModuleState.SHOWN;
