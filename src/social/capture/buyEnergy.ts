import { offerVip } from '#events/vip/offerVip';
import { getProxySync } from '#framework/core/Facade';
import { platformFlags } from '#framework/core/platform';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showClientTips } from '#framework/tips/SystemTips';
import { priceOfEnergy } from '#tables/rune/priceOfEnergy';
import { VIPDB } from '#tables/shop/VIPDB';
import { ConfigDB } from '#tables/texts/ConfigDB';
import { confirm } from '#ui/alert/confirm';
import { TreasureModel } from './TreasureModel';

const PRICES = 75;
const QUESTION = 4502;

/** Offers more energy for today, or names the VIP level that could buy some. */
export function buyEnergy(): void {
  const { buyCount } = singleton(TreasureModel);
  const { energyBuy = 0 } = singleton(VIPDB).getCfg() ?? {};
  if (buyCount >= energyBuy) {
    offerMore(energyBuy);
    return;
  }
  const price = priceOfEnergy(ConfigDB.getValue(PRICES) ?? '', buyCount);
  const question = CodeUtil.getMsg(QUESTION, price, energyBuy - buyCount, energyBuy);
  confirm(question, () => getProxySync(ServiceId.RUNE)?.runeCaptureBuyItem_C2S());
}

function offerMore(energyBuy: number): void {
  const better = singleton(VIPDB).vipList.find((vip) => vip.energyBuy > energyBuy);
  if (!better || platformFlags().isWxIOS) showClientTips('当日购买次数已用完');
  else offerVip(better, '可额外增加购买次数,', ScreenId.TREASURE_TARGET);
}
