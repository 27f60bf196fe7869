import { timerUtil } from '#framework/clock/timerUtil';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { DateUtils } from '#framework/time/DateUtils';
import { $DD } from '#tables/DD';
import type { MoneyTreeCfg } from '#tables/event/MoneyTreeCfg';
import { stepPrice } from '#tables/stepPrice';

const SECOND = 1000;

/** State of the money tree. */
export class MoneyTreeProxy {
  /** Number of shakes today. */
  count = 0;
  /** Time of the next free shake on the server's clock; 0 when it is available. */
  shakeCD = 0;
  /** Multiplier of the coins from the last shake. Reset once the screen has shown it. */
  baoji = 0;

  get cfg(): MoneyTreeCfg {
    return $DD.MoneyTree[1]!;
  }

  get left(): number {
    return Math.max(0, this.cfg.buyNumber - this.count);
  }

  get price(): number {
    return stepPrice(this.cfg.buyCost, this.count + 1);
  }

  get isCooling(): boolean {
    return this.shakeCD > DateUtils.serverTime;
  }

  getMoneyTreeSteak(): boolean {
    return this.left > 0 && !this.isCooling;
  }

  /** Calculates the time of the next free shake from the time of the last one. */
  coolFrom(lastShake: number): void {
    this.shakeCD = lastShake + SECOND * this.cfg.cd;
    if (this.isCooling) this.addTimer();
  }

  addTimer(): void {
    timerUtil.add(SECOND, this.tick, this);
  }

  removeTimer(): void {
    timerUtil.remove(SECOND, this.tick, this);
  }

  private tick(): void {
    if (this.isCooling) return;
    this.removeTimer();
    getProxySync(ServiceId.MONEY_TREE)?.moneyTreeGetInfo_C2S();
  }
}
