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

/** Screen with the blocked players. */
export class FriendBlasckMediator extends screen('friendblasck', 'FriendBlasck') {
  @d_dependProxy(ServiceId.FRIEND) service!: FriendService;

  private get people(): readonly FriendsDTO[] {
    return singleton(FriendModel).blackList;
  }

  override afterAllReady(): void {
    const { m_list } = this.skin;
    m_list.itemRenderer = (index, row) => showPerson(row, this.people[index]!);
    m_list.onPartTap('m_btnRemove', (index) =>
      this.service.friendsRemoveBlackList_C2S(this.people[index]!.id),
    );
  }

  override awake(): void {
    this.refresh();
    this.service.friendsBlackListInfo_C2S();
  }

  @d_interest(Events.BLACK_LIST_CHANGED)
  protected refresh(): void {
    this.skin.m_list.count = this.people.length;
    this.skin.m_txtEmpty.visible = this.people.length === 0;
  }
}
