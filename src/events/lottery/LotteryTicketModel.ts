import type { LotteryGroup } from './LotteryGroup';

const POOL_GROUP = '1';

export class LotteryTicketModel {
  /** In the server's order; none while there is no lottery. */
  groups: readonly LotteryGroup[] = [];
  /** Of the last ten draws. */
  curGroupId = '';

  group(id: string | undefined): LotteryGroup | undefined {
    return this.groups.find(({ groupId }) => groupId === id);
  }

  hasPool({ groupId }: LotteryGroup): boolean {
    return groupId === POOL_GROUP;
  }
}
