import type { LotteryGroup } from './LotteryGroup';

const POOL_GROUP = '1';

export class LotteryTicketModel {
  /** Lotteries in the server's order; empty while there are none. */
  groups: readonly LotteryGroup[] = [];
  /** Id of the lottery from which the player last drew ten times. */
  curGroupId = '';

  group(id: string | undefined): LotteryGroup | undefined {
    return this.groups.find(({ groupId }) => groupId === id);
  }

  hasPool({ groupId }: LotteryGroup): boolean {
    return groupId === POOL_GROUP;
  }
}
