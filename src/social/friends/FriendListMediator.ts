import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { FriendsDTO } from '#framework/net/messages.generated';
import { FriendModel } from './FriendModel';
import type { FriendService } from './FriendService';
import { showPerson } from './showPerson';

/** Screen with the requests for friendship. */
export class FriendListMediator extends screen('friendlist', 'FriendList') {
  @d_dependProxy(ServiceId.FRIEND) service!: FriendService;

  private get applicants(): readonly FriendsDTO[] {
    return singleton(FriendModel).applyList;
  }

  override afterAllReady(): void {
    const { m_list, m_btnPass, m_btnRefuse } = this.skin;
    const all = () => this.applicants.map(({ id }) => id);
    m_list.itemRenderer = (index, row) => showPerson(row, this.applicants[index]!);
    m_list.onPartTap('m_btnPass', (i) => this.service.friendsApplyAgree_C2S([all()[i]!]));
    m_list.onPartTap('m_btnRefuse', (i) => this.service.friendsApplyRefuse_C2S([all()[i]!]));
    m_btnPass.onClick(() => this.service.friendsApplyAgree_C2S(all()));
    m_btnRefuse.onClick(() => this.service.friendsApplyRefuse_C2S(all()));
  }

  override awake(): void {
    this.refresh();
    this.askAnew();
  }

  /** Refreshes the list, also when another request arrives. */
  @d_interest(Events.FRIEND_APPLICATION_ARRIVED)
  protected askAnew(): void {
    this.service.friendsApplyInfo_C2S();
  }

  @d_interest(Events.FRIEND_APPLICATIONS_CHANGED)
  protected refresh(): void {
    const { m_list, m_txtEmpty, m_btnPass, m_btnRefuse } = this.skin;
    const isEmpty = this.applicants.length === 0;
    m_list.count = this.applicants.length;
    m_txtEmpty.visible = isEmpty;
    m_btnPass.enabled = m_btnRefuse.enabled = !isEmpty;
  }
}
