import { getProxySync } from '#framework/core/Facade';
import type { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { IntegralCfg } from '#tables/arena/IntegralCfg';
import { showPreview } from '#ui/instance/showPreview';
import { DuelModel } from './DuelModel';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.KUAFU_PK_DAY_REWARD]: KuafuPkDayRewardMediator;
  }
}

/** Popup with the contents of a chest for the daily score in the duels. */
export class KuafuPkDayRewardMediator extends screen('kuafupkdayreward', 'KuafuPkDayReward', {
  hasMaskShape: true,
}) {
  private chest: IntegralCfg | undefined;

  override afterAllReady(): void {
    this.skin.m_btnLingqu.onClick(() => {
      getProxySync(ServiceId.KUAFU_PK)?.kuafuPkGetReward_C2S(this.chest!.id);
    });
  }

  updateReward(chest: IntegralCfg): void {
    const { m_txtDesc, m_list, m_btnLingqu } = this.skin;
    const model = singleton(DuelModel);
    this.chest = chest;
    m_txtDesc.text = `今日积分 ${model.score}/${chest.integral}`;
    showPreview(m_list, chest.reward);
    m_btnLingqu.enabled = model.canClaim(chest);
    m_btnLingqu.title = model.isClaimed(chest) ? '已领取' : '领取';
  }
}
