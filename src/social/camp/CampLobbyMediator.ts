import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { getResUrl } from '#tables/getResUrl';
import { tabbedScreen } from '#ui/tabbedScreen';
import { CampModel } from './CampModel';
import { DonationPage } from './DonationPage';
import { MembersPage } from './MembersPage';
import type { TribeService } from './TribeService';

const tabs = ['成员', '捐献'];

/** Screen of the camp's hall, with tabs for members and donations. */
export class CampLobbyMediator extends tabbedScreen('camplobby', 'CampLobby') {
  @d_dependProxy(ServiceId.TRIBE) service!: TribeService;

  override afterAllReady(): void {
    const { skin } = this;
    const { m_tab, m_TabList, m_btn_yb, m_btn_jb, m_panelTop } = skin;
    m_TabList.itemRenderer = (index, button) => {
      button.title = tabs[index]!;
    };
    m_TabList.onItemTap((index) => this.setTab(index));
    m_TabList.count = tabs.length;
    this.setPages(m_tab, m_TabList.children, [new MembersPage(skin), new DonationPage(skin)]);
    this.unlocking.vavezReg('tab_1', m_TabList.children[1]!);
    this.unlocking.vavezReg('btn_yb', m_btn_yb);
    this.unlocking.vavezReg('btn_jb', m_btn_jb);
    this.unlocking.vavezReg('btn_close', m_panelTop.m_btnClose);
  }

  override awake(): void {
    this.skin.m_bg.url = getResUrl(`p/camp/beijing_${Core.hero!.camp}.jpg`);
    super.awake();
    this.service.tribeGetInfo_C2S();
  }

  protected override showPage(): void {
    const { m_tab, m_TabList, m_txt_leader } = this.skin;
    super.showPage();
    m_TabList.selectedIndex = m_tab.index;
    m_txt_leader.text = `宗主:${singleton(CampModel).leader[1]?.name ?? '虚位以待'}`;
  }

  @d_interest(Events.CAMP_INFO_CHANGED)
  @d_interest(Events.CAMP_DONATION_CHANGED)
  protected changed(): void {
    this.showPage();
  }
}
