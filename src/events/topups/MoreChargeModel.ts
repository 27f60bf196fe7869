import type {
  MoreRechargeDTO,
  MoreRechargeGetInfo_S2C_Msg,
} from '#framework/net/messages.generated';
import { RewardState } from '#tables/event/RewardState';

/** Rewards for days on which enough was topped up, in tiers of so much a day. */
export class MoreChargeModel {
  /** All that was paid today, in yuan. */
  money = 0;
  /** 0 without an event. */
  start = 0;
  end = 0;
  /** The tiers, and the rows of each by its amount. */
  tabData: { value: number }[] = [];
  data: Partial<Record<number, MoreRechargeDTO[]>> = {};
  dataDic: Partial<Record<number, MoreRechargeDTO>> = {};

  take({ money, start, end, config = [] }: MoreRechargeGetInfo_S2C_Msg): void {
    Object.assign(this, { money, start, end, tabData: [], data: {}, dataDic: {} });
    for (const row of config) {
      this.dataDic[row.id] = row;
      const rows = this.data[row.money];
      if (rows) rows.push(row);
      else {
        this.data[row.money] = [row];
        this.tabData.push({ value: row.money });
      }
    }
  }

  /** Today's sum has grown: each tier that it has just reached counts one more day. */
  paid(money: number): void {
    for (const { value } of this.tabData) {
      if (value <= this.money || money < value) continue;
      for (const row of this.data[value]!) {
        if (isNext(row)) row.state = RewardState.READY;
        row.curDay++;
      }
    }
    this.money = money;
  }

  /** One more day brings a reward of this tier. */
  checkAdd(tier: number): boolean {
    return this.data[tier]?.some(isNext) ?? false;
  }

  updateTabSteak(tier: number): boolean {
    return this.data[tier]?.some(isDue) ?? false;
  }

  updateSteak(): boolean {
    return this.tabData.some(({ value }) => this.updateTabSteak(value));
  }
}

const isNext = ({ state, curDay, day }: MoreRechargeDTO): boolean =>
  state === RewardState.OPEN && curDay === day - 1;

export const isDue = ({ state, curDay, day }: MoreRechargeDTO): boolean =>
  state !== RewardState.CLAIMED && curDay >= day;
