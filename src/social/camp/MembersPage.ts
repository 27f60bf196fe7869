import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { formatCNNumber } from '#framework/values/numberTexts';
import type { Page } from '#ui/tabbedScreen';
import { CampModel } from './CampModel';
import { officeName, showMember } from './showMember';

/** Page with all members of the camp. */
export class MembersPage implements Page {
  constructor(private readonly skin: Live<'camplobby', 'CampLobby'>) {
    skin.m_memberlist.itemRenderer = (index, row) => {
      const member = singleton(CampModel).dtoList[index]!;
      showMember(row, member, member.zhanli);
    };
  }

  show(): void {
    const { m_memberlist, m_txt_job, m_txt_zdl } = this.skin;
    const { dtoList, own } = singleton(CampModel);
    m_memberlist.count = dtoList.length;
    m_txt_job.text = `我的职位:${officeName(own?.position)}`;
    m_txt_zdl.text = `我的战斗力:${formatCNNumber(Core.hero!.power)}`;
  }
}
