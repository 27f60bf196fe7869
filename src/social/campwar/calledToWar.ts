import { escapeMarkup } from '#engine/text/markup';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import { isFreeToFollow } from '#pve/challenge/isFreeToFollow';
import { CampBattleDB } from '#tables/camp/CampBattleDB';
import { warSettings } from '#tables/camp/warSettings';
import { queueInvitation } from '#ui/alert/queueInvitation';
import { FunctionOpenModel } from '#ui/unlocking/FunctionOpenModel';
import { CampBattleProxy } from './CampBattleProxy';

const OPENING = 129;

/**
 * Asks the player to follow the call of the camp's head. If another screen is open, the question waits until it closes
 * or the war ends.
 */
export function calledToWar(name: string): void {
  const { callSeconds: seconds } = warSettings;
  singleton(CampBattleProxy).zhaohuanTimer = DateUtils.serverTime + 1000 * seconds;
  if (!singleton(FunctionOpenModel).checkFunctionIsOpen(OPENING) || !isFreeToFollow()) return;
  const { time, lastTime } = singleton(CampBattleDB).tribeBattleCfg!;
  queueInvitation({
    message: `玩家${escapeMarkup(name)}召唤你参与宗门战争活动，是否接受？`,
    seconds,
    until: time.todayTime + 1000 * lastTime,
    isWelcome: true,
    makesSense: isFreeToFollow,
    accept: () => getProxySync(ServiceId.CAMP_BATTLE)?.tribeBattleEnter_C2S(),
  });
}
