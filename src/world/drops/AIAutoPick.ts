import { Global } from '#framework/clock/Global';
import { timerUtil } from '#framework/clock/timerUtil';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import { DropItemHelper } from './DropItemHelper';

const MIN_PAUSE_MS = 4000;
const PICK_ALL_MS = 10_000;
const SUMMARY_MS = 500;

/** Lets the hero pick up its loot automatically, at intervals */
export class AIAutoPick {
  private lastTime = 0;

  init(): void {
    timerUtil.add(PICK_ALL_MS, this.pickAll, this);
  }

  /**
   * Picks up the loot that the hero can carry, at most once in four seconds. With `forced`, it doesn't wait, and
   * includes what has only just dropped.
   */
  start(forced = false): void {
    if (!forced && Global.now < this.lastTime + MIN_PAUSE_MS) return;
    this.lastTime = Global.now;
    const registry = singleton(DropItemHelper);
    registry.isForcePickup = forced;
    const drops = registry.getItemBySort();
    if (drops.length === 0) dispatch(Events.PICKUP_STOPPED);
    else registry.tryPickupItems(drops.map(({ goods }) => goods.guid));
  }

  /** Picks up everything on the ground, and shows a summary a little later. Returns false if there is nothing. */
  pickAll(): boolean {
    if (!this.hasNext()) return false;
    this.start(true);
    const registry = singleton(DropItemHelper);
    Global.callLater(registry.showMonsterAllDropItem, SUMMARY_MS, registry);
    return true;
  }

  hasNext(): boolean {
    return singleton(DropItemHelper).hasItem();
  }
}
