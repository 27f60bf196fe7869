import { mediatorExec, toggle } from '#framework/core/Facade';
import { onField } from '#world/map/onField';
import { isScreenInUse } from '#world/overlayQueue';

let latest: (() => void) | undefined;

/**
 * Reopens the screen from which the player went to a fight, as soon as the hero is back on its field. Does nothing if
 * the hero went to another fight from there, or if the player is busy with another screen, which would close.
 */
export function reopen(screen: number, tab?: number): void {
  const open = () => {
    if (open !== latest || isScreenInUse()) return;
    if (tab === undefined) toggle(screen, 1);
    else mediatorExec<number, string>(screen, false, 'setTab', true, tab);
  };
  latest = open;
  onField(open);
}
