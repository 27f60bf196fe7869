import type {
  MoreRechargeDTO,
  MoreRechargeGetInfo_S2C_Msg,
} from '#framework/net/messages.generated';
import { RewardState } from '#tables/event/RewardState';

/** State of the rewards for days with top-ups, in tiers by the daily sum. */
export class MoreChargeModel {
  /** Sum in yuan that the player has paid today. */
  money = 0;
  /** Start time of the event; 0 without one. */
  start = 0;
  end = 0;
  /** Tiers, each with the sum in yuan that the player has to pay on a day. */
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

  /** Updates the total of today's payments. Today then counts for each tier whose sum the player has just reached. */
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

  /** Returns whether one more day with top-ups completes a reward of the tier. */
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
