import { VipProxy } from '#events/vip/VipProxy';
import { Core } from '#framework/core/Core';
import { platformFlags } from '#framework/core/platform';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { UBB } from '#framework/text/UBB';
import { showClientTips } from '#framework/tips/SystemTips';
import { VIPDB } from '#tables/shop/VIPDB';
import { showAlert } from '#ui/alert/alert';

const YES = 1;
const mark = (text: string) => UBB.color(text, 0xd82d0c);

/** Says which VIP level may beat all personal bosses at once, and what it takes to get there. */
export function offerSweep(): void {
  const { vipList, minPersonSweepLevel } = singleton(VIPDB);
  const vip = vipList.find(({ id }) => id === minPersonSweepLevel);
  if (!vip || platformFlags().isWxIOS) {
    showClientTips('条件不符');
    return;
  }
  const level = mark(`VIP${vip.id}`);
  const missing = mark(`${vip.rmb - singleton(VipProxy).vipExp}元`);
  showAlert({
    message: `${level}可激活一键扫荡，再充值${missing}可成为${level},是否前往充值?`,
    okLabel: '确定',
    callback: (answer: number) => {
      if (answer === YES) Core.charge(ScreenId.BOSS);
    },
  });
}
