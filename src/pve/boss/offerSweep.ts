import { offerVip } from '#events/vip/offerVip';
import { singleton } from '#framework/core/singleton';
import { VIPDB } from '#tables/shop/VIPDB';

/** Says which VIP level may beat all personal bosses at once, and what it takes to get there. */
export function offerSweep(): void {
  const { vipList, minPersonSweepLevel } = singleton(VIPDB);
  offerVip(
    vipList.find(({ id }) => id === minPersonSweepLevel),
    '可激活一键扫荡，',
  );
}
