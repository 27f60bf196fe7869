import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { substitute } from '#framework/values/texts';
import { RewardState } from '#tables/event/RewardState';
import type { Page } from '#ui/tabbedScreen';
import { goalPages, showRewards } from '../frame/rewards';
import type { FestivalSkin } from './BossPage';
import { VQFestivalModel } from './VQFestivalModel';

/** Number of times that each target can be claimed with the festival's card. */
const MAX_CLAIMS = 2;

/** Page with the festival's targets. */
export class TargetPage implements Page {
  constructor(private readonly skin: FestivalSkin) {
    const { m_targetList } = skin;
    m_targetList.itemRenderer = (index, row) => {
      const { isCanDo, hasCard, cardName, targetDatas } = this.model;
      const target = targetDatas[index]!;
      const { conditions = 0, myval = 0, state = 0, curCount = 0 } = target;
      const caption = isCanDo ? '领取' : '已过期';
      row.m_state.page = isCanDo ? (goalPages[state] ?? 'open') : 'open';
      row.m_txtName.text = substitute(target.txt ?? '', conditions);
      row.m_txtProgress.text = `${Math.min(myval, conditions)}/${conditions}`;
      row.m_txtCard.text = `激活${cardName}可再领一次`;
      row.m_txtCard.visible = !hasCard && curCount < MAX_CLAIMS;
      row.m_btnGo.title = row.m_btnGet.title = caption;
      row.m_btnGo.grayed = true;
      row.m_btnGet.isShowRedPoint(isCanDo && state === RewardState.READY);
      showRewards(row.m_list, target.reward);
    };
    for (const button of ['m_btnGo', 'm_btnGet'] as const) {
      m_targetList.onPartTap(button, (index) => this.claim(index));
    }
  }

  private get model(): VQFestivalModel {
    return singleton(VQFestivalModel);
  }

  show(): void {
    this.skin.m_picture.url = this.model.picture('title_target.jpg');
    getProxySync(ServiceId.VQ_FESTIVAL)?.targetInfo_C2S();
  }

  @d_interest(Events.VQ_FESTIVAL_TARGETS_CHANGED)
  protected showTargets(): void {
    this.skin.m_targetList.count = this.model.targetDatas.length;
  }

  private claim(index: number): void {
    const { id = 0, state } = this.model.targetDatas[index]!;
    if (!this.model.isCanDo) showClientTips('已过期');
    else if (state === RewardState.READY) getProxySync(ServiceId.VQ_FESTIVAL)?.getAward_C2S(id);
    else showClientTips('领取条件未满足');
  }
}
