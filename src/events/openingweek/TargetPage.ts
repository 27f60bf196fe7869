import { showClientTips } from '#framework/tips/SystemTips';
import { substitute } from '#framework/values/texts';
import { RewardState } from '#tables/event/RewardState';
import { goalPages, showRewards } from '../frame/rewards';
import type { RaceHost, RaceSkin } from './RaceTabs';

/** Page with the targets of a race, which do not depend on other players. */
export class TargetPage {
  constructor(
    private readonly skin: RaceSkin,
    private readonly host: RaceHost,
  ) {
    const { m_targetList } = skin;
    m_targetList.itemRenderer = (index, row) => {
      const { dtos, instructions, val } = host.model.curMubiao!;
      const { conditions = 0, state = 0, reward } = dtos[index]!;
      const caption = host.isCanDo ? '领取' : '已过期';
      row.m_state.page = goalPages[state] ?? 'open';
      row.m_txtName.text = substitute(instructions, conditions);
      row.m_txtProgress.text = `${Math.min(val, conditions)}/${conditions}`;
      row.m_btnGo.title = caption;
      row.m_btnGo.grayed = true;
      row.m_btnGet.title = caption;
      row.m_btnGet.grayed = !host.isCanDo;
      row.m_btnGet.isShowRedPoint(host.isCanDo && state === RewardState.READY);
      showRewards(row.m_list, reward);
    };
    for (const button of ['m_btnGo', 'm_btnGet'] as const) {
      m_targetList.onPartTap(button, (index) => this.clickReward(index));
    }
  }

  private clickReward(index: number): void {
    const { host } = this;
    const { id = 0, state } = host.model.curMubiao!.dtos[index]!;
    if (!host.isCanDo) showClientTips('已过期');
    else if (state === RewardState.READY) host.claim(id);
    else showClientTips('领取条件未满足');
  }

  show(): void {
    this.skin.m_targetList.count = this.host.model.curMubiao!.dtos.length;
  }

  get progress(): string {
    const { dtos = [] } = this.host.model.curMubiao ?? {};
    const claimed = dtos.filter(({ state }) => state === RewardState.CLAIMED);
    return `我的进度:${claimed.length}/${dtos.length}`;
  }
}
