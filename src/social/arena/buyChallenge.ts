import { offerVip } from '#events/vip/offerVip';
import { getProxySync } from '#framework/core/Facade';
import { platformFlags } from '#framework/core/platform';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showClientTips } from '#framework/tips/SystemTips';
import { ArenaDB } from '#tables/arena/ArenaDB';
import { priceOfChallenge } from '#tables/arena/priceOfChallenge';
import { VIPDB } from '#tables/shop/VIPDB';
import { confirm } from '#ui/alert/confirm';
import { ArenaProxy } from './ArenaProxy';

const Text = { BOUGHT_UP: 8004, QUESTION: 8051 } as const;

/** Offers another challenge for today, or names the VIP level that could buy one. */
export function buyChallenge(): void {
  const { buyCount, purchases, purchasesLeft } = singleton(ArenaProxy);
  if (purchasesLeft <= 0) {
    offerMore();
    return;
  }
  const price = priceOfChallenge(singleton(ArenaDB).arenaCfg!, buyCount);
  const question = CodeUtil.getMsg(Text.QUESTION, price, purchasesLeft, purchases);
  confirm(question, () => getProxySync(ServiceId.ARENA)?.buyChallengeCount_C2S());
}

/** Tells the player that today's purchases are used up and which VIP level has more. */
function offerMore(): void {
  const { vipList } = singleton(VIPDB);
  const { id: level = 0, arenBuyCount = 0 } = singleton(VIPDB).getCfg() ?? {};
  const better = vipList.find((vip) => vip.id > level && vip.arenBuyCount > arenBuyCount);
  if (!better || platformFlags().isWxIOS) showClientTips(Text.BOUGHT_UP);
  else offerVip(better, '可额外增加购买次数,', ScreenId.ARENA);
}
