import { Core } from '#framework/core/Core';
import { platformFlags } from '#framework/core/platform';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { UBB } from '#framework/text/UBB';
import { showClientTips } from '#framework/tips/SystemTips';
import type { VIPCfg } from '#tables/shop/VIPCfg';
import { confirm } from '#ui/alert/confirm';
import { VipProxy } from './VipProxy';

const mark = (text: string) => UBB.color(text, 0xd82d0c);

/**
 * Offers a VIP level: names its benefit, such as "可激活一键扫荡，", and the missing payment. From the top-up page the player
 * returns to the screen that made the offer.
 */
export function offerVip(
  vip: VIPCfg | undefined,
  gain: string,
  from: number = ScreenId.BOSS,
): void {
  if (!vip || platformFlags().isWxIOS) {
    showClientTips('条件不符');
    return;
  }
  const level = mark(`VIP${vip.id}`);
  const missing = mark(`${vip.rmb - singleton(VipProxy).vipExp}元`);
  confirm(`${level}${gain}再充值${missing}可成为${level},是否前往充值?`, () => Core.charge(from));
}
