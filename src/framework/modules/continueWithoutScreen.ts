import { Global } from '../clock/Global';
import { facade, toggle } from '../core/Facade';

/** Whatever waits for a screen that has been asked for goes on after this time if it has not loaded. Then it stays away. */
export function continueWithoutScreen(id: number, goOn: () => void, ms: number): void {
  Global.callLater(() => {
    if (facade.getMediatorSync(id)?.isReady) return;
    toggle(id, -1);
    goOn();
  }, ms);
}
