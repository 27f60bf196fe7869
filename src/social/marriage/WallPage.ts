import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getProxySync, mediatorExec, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { MarriageSeekingDTO } from '#framework/net/messages.generated';
import { getRealName } from '#framework/text/getRealName';
import { clamp } from '#framework/values/numbers';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';
import type { Page } from '#ui/tabbedScreen';
import { MarriageProxy } from './MarriageProxy';

const ON_A_PAGE = 8;

/** Page with the wishes of players who look for a partner. */
export class WallPage implements Page {
  private turned = 0;

  constructor(private readonly skin: Live<'marriage', 'Marriage'>) {
    const { m_list, m_btnLeft, m_btnRight, m_btnSeeking } = skin;
    m_list.itemRenderer = (index, lantern) => {
      const { id, name = '', level = 1, sex = 0, context = '' } = this.shown[index]!;
      lantern.m_head.url = getResUrl(getRoleHeadUrl(level, sex, name));
      lantern.m_txtName.text = getRealName(name);
      lantern.m_txtContext.text = context;
      lantern.m_txtPrice.text = String($DD.Marry[1]!.expend2);
      lantern.m_btnPropose.enabled = id !== Core.hero!.id;
    };
    m_list.onPartTap('m_btnPropose', (index) => {
      mediatorExec(ScreenId.MARRIAGE_PROPOSAL, true, 'updateProposal', true, this.shown[index]!);
    });
    m_btnLeft.onClick(() => this.turn(-1));
    m_btnRight.onClick(() => this.turn(1));
    m_btnSeeking.onClick(() => toggle(ScreenId.MARRIAGE_SEEKING, 1));
  }

  private get wishes(): readonly MarriageSeekingDTO[] {
    return singleton(MarriageProxy).marriageSeekingList;
  }

  private get shown(): readonly MarriageSeekingDTO[] {
    return this.wishes.slice(ON_A_PAGE * this.turned, ON_A_PAGE * (this.turned + 1));
  }

  show(): void {
    this.turned = 0;
    this.refresh();
    getProxySync(ServiceId.MARRIAGE)?.marriageWallList_C2S();
  }

  private turn(pages: number): void {
    this.turned += pages;
    this.refresh();
  }

  @d_interest(Events.MARRIAGE_WALL_LOADED)
  protected refresh(): void {
    const last = Math.max(0, Math.ceil(this.wishes.length / ON_A_PAGE) - 1);
    this.turned = clamp(this.turned, 0, last);
    const { m_txtPage, m_btnLeft, m_btnRight, m_list } = this.skin;
    m_txtPage.text = `${this.turned + 1}/${last + 1}`;
    m_btnLeft.enabled = this.turned > 0;
    m_btnRight.enabled = this.turned < last;
    m_list.count = this.shown.length;
  }
}
