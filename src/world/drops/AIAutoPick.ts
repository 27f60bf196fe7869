import { Global } from '#framework/clock/Global';
import { timerUtil } from '#framework/clock/timerUtil';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import { DropItemHelper } from './DropItemHelper';

const PAUSE_MS = 4000;
const ROUND_MS = 10_000;
const SUMMARY_MS = 500;

/** Lets the hero pick up its loot by itself, now and then. */
export class AIAutoPick {
  private lastTime = 0;

  init(): void {
    timerUtil.add(ROUND_MS, this.pickAll, this);
  }

  /** Forced, it does not wait, and also takes what has only just dropped. */
  start(forced = false): void {
    if (!forced && Global.now < this.lastTime + PAUSE_MS) return;
    this.lastTime = Global.now;
    const registry = singleton(DropItemHelper);
    registry.isForcePickup = forced;
    const drops = registry.getItemBySort();
    if (drops.length === 0) dispatch(Events.PICKUP_STOPPED);
    else registry.tryPickupItems(drops.map(({ goods }) => goods.guid));
  }

  /** Takes all that lies there, and tells a little later what it was; false when there is nothing. */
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
