import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { TimeLimitBagDTO } from '#framework/net/messages.generated';
import { DateUtils } from '#framework/time/DateUtils';
import { upperLayers } from '#framework/upperLayers';
import { WelfareModel } from '../welfare/WelfareModel';

const SECOND = 1000;
const LOOK_MS = 10 * SECOND;

/**
 * The hero's values that the conditions of an offer refer to: main task, level, seconds online today and days with a
 * login. Keys are the ids of the conditions in messages. Unknown conditions are never met.
 */
const reached: Readonly<Record<string, () => number>> = {
  1: () => upperLayers.getMainTask()?.id ?? 0,
  2: () => Core.hero?.level ?? 0,
  3: () => singleton(WelfareModel).onlineTime / SECOND,
  4: () => getProxySync(ServiceId.FOURTEEN_LOGIN)?.loginTotalDay ?? 0,
};

/** Returns the end time of the offer for this player. */
export const endOf = ({ duration, buyTime, endTime }: TimeLimitBagDTO): number =>
  Math.min(endTime, duration + SECOND * buyTime);

/** State of the bags that are offered for an hour or two, one after the other, as the hero progresses. */
export class TimeLimitBagProxy {
  /** Bags in the order in which they are offered. */
  timeLimitBagDTO: TimeLimitBagDTO[] | undefined;
  curTimeLimitBag: TimeLimitBagDTO | undefined;

  init(): void {
    timerUtil.add(LOOK_MS, this.checkCurTimeLimitBag, this);
  }

  find(bag: number | undefined): TimeLimitBagDTO | undefined {
    return this.timeLimitBagDTO?.find(({ id }) => id === bag);
  }

  /** Offers the first bag whose condition the hero meets. */
  checkCurTimeLimitBag(): void {
    if (!this.timeLimitBagDTO) return;
    const next = this.timeLimitBagDTO.find(isOnOffer);
    if (next === this.curTimeLimitBag) return;
    this.curTimeLimitBag = next;
    if (next?.duration === 0) {
      next.duration = DateUtils.serverTime;
      getProxySync(ServiceId.TIME_LIMIT_BAG)!.timeLimitBag_Start_C2S({ id: next.id });
    }
    dispatch(Events.CURRENT_TIME_LIMIT_BAG_CHANGED);
  }
}

function isOnOffer(bag: TimeLimitBagDTO): boolean {
  const now = DateUtils.serverTime;
  const { boughtCount, buyNumber, startTime, endTime, duration, condition = [] } = bag;
  if (boughtCount >= buyNumber || now < startTime || now >= endTime) return false;
  if (duration > 0 && now >= endOf(bag)) return false;
  return condition.every((each) => {
    const value = reached[each?.key ?? '']?.();
    return value !== undefined && value >= (each?.value ?? 0);
  });
}
