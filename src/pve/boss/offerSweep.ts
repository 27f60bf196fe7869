import { offerVip } from '#events/vip/offerVip';
import { singleton } from '#framework/core/singleton';
import { VIPDB } from '#tables/shop/VIPDB';

/** Shows which VIP level allows beating all personal bosses at once, and how to reach it. */
export function offerSweep(): void {
  const { vipList, minPersonSweepLevel } = singleton(VIPDB);
  offerVip(
    vipList.find(({ id }) => id === minPersonSweepLevel),
    '可激活一键扫荡，',
  );
}
