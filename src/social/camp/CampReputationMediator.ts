import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { formatCNNumber } from '#framework/values/numberTexts';
import { CampModel } from './CampModel';
import { officeName, showMember } from './showMember';

const RULE = 3067;

/** Popup with the members' prestige. The first three lead the camp after the next election. */
export class CampReputationMediator extends screen('campreputation', 'CampReputation', {
  hasMaskShape: true,
}) {
  override afterAllReady(): void {
    this.skin.m_txt_rankRule.text = CodeUtil.getMsg(RULE);
    this.skin.m_list.itemRenderer = (index, row) => {
      const member = singleton(CampModel).reputionList![index]!;
      showMember(row, member, member.prestige);
    };
  }

  override awake(): void {
    this.refresh();
    this.askAnew();
  }

  @d_interest(Events.CAMP_LEADERS_CHANGED)
  protected askAnew(): void {
    singleton(CampModel).reputationlist();
  }

  @d_interest(Events.CAMP_PRESTIGE_RANK_RECEIVED)
  protected refresh(): void {
    const { m_list, m_txt_job, m_txt_prestige } = this.skin;
    const { reputionList = [], own } = singleton(CampModel);
    const { prestige = 0 } = reputionList.find(({ roleId }) => roleId === Core.hero!.id) ?? {};
    m_list.count = reputionList.length;
    m_txt_job.text = `我的职位:${officeName(own?.position)}`;
    m_txt_prestige.text = `我的声望:${formatCNNumber(prestige)}`;
  }
}
