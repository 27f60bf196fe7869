import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { DateUtils } from '#framework/time/DateUtils';
import { showServerTips } from '#framework/tips/SystemTips';
import type { Fight } from './Fight';

const TOO_FEW_DIAMONDS = 1002;

/** Common part of both revival panels: the hero is revived after the waiting time, or at once for diamonds. */
export class Revival {
  fight: Fight | undefined;
  private cost = 0;
  private time = 0;

  constructor(private readonly showSeconds: (seconds: number) => void) {}

  /** Starts the countdown. `time` is the server's time of the free revival, in milliseconds. */
  start(fight: Fight, cost: number, time: number): void {
    this.stop();
    Object.assign(this, { fight, cost, time });
    timerUtil.add(1000, this.tick, this);
    this.tick();
  }

  pay(): void {
    if (Core.hero!.diamond < this.cost) showServerTips(TOO_FEW_DIAMONDS);
    else this.fight?.revive?.(true);
  }

  stop(): void {
    timerUtil.remove(1000, this.tick, this);
    this.fight = undefined;
  }

  /** Counts down. Afterwards it requests the revival each second, until the reply closes the panel. */
  private tick(): void {
    const left = this.time - DateUtils.serverTime;
    if (left > 0) this.showSeconds(Math.trunc(left / 1000));
    else this.fight?.revive?.(false);
  }
}
