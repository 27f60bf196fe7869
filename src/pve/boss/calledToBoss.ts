import { escapeMarkup } from '#engine/text/markup';
import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import { upperLayers } from '#framework/upperLayers';
import { bossSettings } from '#tables/boss/bossSettings';
import { $DD } from '#tables/DD';
import { isReached } from '#tables/isReached';
import { queueInvitation } from '#ui/alert/queueInvitation';
import { isFreeToFollow } from '../challenge/isFreeToFollow';
import { BossProxy } from './BossProxy';

/**
 * Handles the message that a camp member has called the camp to a boss. Invites the player to join if the hero is free
 * to go there. Also called if the hero itself is the caller, to start the waiting time until the next call.
 */
export function calledToBoss(id: number, name: string): void {
  const { callSeconds: seconds } = bossSettings;
  singleton(BossProxy).zhaohuanTimer[id] = DateUtils.serverTime + 1000 * seconds;
  if (!mayFollow(id)) return;
  const { rebirth, level } = $DD.Multiplayer[id]!;
  const rank = rebirth > 0 ? `${rebirth}阶` : `${level}级`;
  queueInvitation({
    message: `玩家${escapeMarkup(name)}召唤你参与${rank}多人BOSS活动，是否接受？`,
    seconds,
    makesSense: () => mayFollow(id),
    accept() {
      singleton(BossProxy).multiBossID = id;
      getProxySync(ServiceId.BOSS)?.multiBossChallenge_C2S(id);
    },
  });
}

function mayFollow(id: number): boolean {
  const boss = $DD.Multiplayer[id];
  const { times, isFirstMultiBoss } = singleton(BossProxy);
  const mayEnter = upperLayers.checkModuleOpenByPanelID(ScreenId.BOSS, 1) && times > 0;
  return (
    isFreeToFollow() &&
    mayEnter &&
    !isFirstMultiBoss &&
    boss !== undefined &&
    isReached(boss.level, boss.rebirth)
  );
}
