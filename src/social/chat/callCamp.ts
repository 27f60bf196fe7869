import { Core } from '#framework/core/Core';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { PlayerCall_C2S_Msg } from '#framework/net/messages.generated';
import { DateUtils } from '#framework/time/DateUtils';
import { showServerTips } from '#framework/tips/SystemTips';
import { Fights } from '#ui/instance/Fights';

const TOO_FEW_DIAMONDS = 1002;

/**
 * Offers to call the hero's camp to a fight for diamonds. Does not charge the player if another call was sent while the
 * question was open.
 */
export function callCamp(request: PlayerCall_C2S_Msg, price: number, lastsUntil: () => number) {
  if (Core.hero!.diamond < price) {
    showServerTips(TOO_FEW_DIAMONDS);
    return;
  }
  singleton(Fights).askInFight(`是否消耗${price}元宝进行召唤宗门成员`, () => {
    if (DateUtils.serverTime >= lastsUntil()) getProxySync(ServiceId.CHAT)?.playerCall_C2S(request);
  });
}
