import { escapeMarkup } from '#engine/markup';
import { Core } from '#framework/core/Core';
import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { PlayerCall_C2S_Msg, PlayerCall_S2C_Msg } from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { DateUtils } from '#framework/time/DateUtils';
import { upperLayers } from '#framework/upperLayers';
import { BossProxy } from '#pve/boss/BossProxy';
import { ChallengeFubenProxy } from '#pve/challenge/ChallengeFubenProxy';
import { bossSettings } from '#tables/boss/bossSettings';
import { $DD } from '#tables/DD';
import { isReached } from '#tables/isReached';
import { askInTurn } from '#ui/alert/askInTurn';
import { checkMapType } from '#world/map/checkMapType';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.CHAT]: ChatService;
  }
}

const TO_MULTI_BOSS = 2;

export class ChatService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(1358, this.playerCall_S2C);
  }

  /** Calls the members of the camp. */
  playerCall_C2S(request: PlayerCall_C2S_Msg): void {
    this.send(1358, request);
  }

  /** Somebody calls, maybe the hero itself. */
  private playerCall_S2C({ data }: NetData<PlayerCall_S2C_Msg>): void {
    if (!this.checkSuccess(data) || data.type !== TO_MULTI_BOSS) return;
    const { fubenID = 0, originatorName = '' } = data;
    const end = DateUtils.serverTime + 1000 * bossSettings.callSeconds;
    singleton(BossProxy).zhaohuanTimer[fubenID] = end;
    if (mayFollow(fubenID)) askToFollow(fubenID, originatorName);
  }
}

function mayFollow(id: number): boolean {
  const boss = $DD.Multiplayer[id];
  const { times, isFirstMultiBoss } = singleton(BossProxy);
  const isAlone = !Core.isMatching && singleton(ChallengeFubenProxy).teamID === 0;
  const isFree = isAlone && checkMapType() && (Core.unitEntity?.unit?.hp ?? 0) > 0;
  const mayEnter = upperLayers.checkModuleOpenByPanelID(ScreenId.BOSS, 1) && times > 0;
  return (
    isFree &&
    mayEnter &&
    !isFirstMultiBoss &&
    boss !== undefined &&
    isReached(boss.level, boss.rebirth)
  );
}

function askToFollow(id: number, name: string): void {
  const { rebirth, level } = $DD.Multiplayer[id]!;
  const rank = rebirth > 0 ? `${rebirth}阶` : `${level}级`;
  askInTurn({
    message: `玩家${escapeMarkup(name)}召唤你参与${rank}多人BOSS活动，是否接受？`,
    seconds: bossSettings.callSeconds,
    makesSense: () => mayFollow(id),
    accept() {
      singleton(BossProxy).multiBossID = id;
      getProxySync(ServiceId.BOSS)?.multiBossChallenge_C2S(id);
    },
  });
}
