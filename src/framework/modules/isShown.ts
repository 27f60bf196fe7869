import { facade } from '../core/Facade';
import { ModuleState } from './ModuleState';

/** Whether a screen is open and all there. */
export const isShown = (id: number): boolean =>
  facade.mm?.getCfg(id)?.showState === ModuleState.SHOWN;
