import { Global } from '../clock/Global';
import { facade, toggle } from '../core/Facade';

/** Closes a requested screen and calls `goOn` if the screen has not loaded after the given time. */
export function continueWithoutScreen(id: number, goOn: () => void, ms: number): void {
  Global.callLater(() => {
    if (facade.getMediatorSync(id)?.isReady) return;
    toggle(id, -1);
    goOn();
  }, ms);
}
