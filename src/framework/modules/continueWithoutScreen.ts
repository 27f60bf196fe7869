import { Global } from '../clock/Global';
import { facade, toggle } from '../core/Facade';

/** Continues after a time if a requested screen has not loaded. It is closed then. */
export function continueWithoutScreen(id: number, goOn: () => void, ms: number): void {
  Global.callLater(() => {
    if (facade.getMediatorSync(id)?.isReady) return;
    toggle(id, -1);
    goOn();
  }, ms);
}
