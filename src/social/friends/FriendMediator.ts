import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { toggle } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { FriendsDTO } from '#framework/net/messages.generated';
import { Badge } from '#ui/badges/badges';
import { FriendModel } from './FriendModel';
import type { FriendService } from './FriendService';
import { showPerson } from './showPerson';

const ROW = { CLOSED: 112, OPEN: 190 };

/** Screen with the player's friends. Each one has a menu with actions, such as a private chat. */
export class FriendMediator extends screen('friend', 'Friend') {
  @d_dependProxy(ServiceId.FRIEND) service!: FriendService;
  private friends: readonly FriendsDTO[] = [];
  /** Id of the friend whose menu is open. */
  private opened: number | undefined;

  override afterAllReady(): void {
    const { m_list, m_tab_0, m_tab_1, m_tab_2 } = this.skin;
    m_list.itemRenderer = (index, row) => this.render(row, this.friends[index]!);
    m_list.onPartTap('m_btnMenu', (index) => this.turnMenu(this.friends[index]!.id));
    m_list.onPartTap('m_btnGift', (index) => this.act(index, 'friendsGift_C2S'));
    m_list.onPartTap('m_btnBlack', (index) => this.act(index, 'friendsAddBlackList_C2S'));
    m_list.onPartTap('m_btnDelete', (index) => this.act(index, 'friendsDelete_C2S'));
    m_list.onItemTap((index) => this.talkTo(this.friends[index]!));
    m_tab_0.onClick(() => toggle(ScreenId.ADD_FRIEND, 1));
    m_tab_1.onClick(() => toggle(ScreenId.FRIEND_LIST, 1, true, ScreenId.FRIEND));
    m_tab_2.onClick(() => toggle(ScreenId.FRIEND_BLASCK, 1, true, ScreenId.FRIEND));
    this.registBadgeIcon(m_tab_1, [Badge.FRIEND_APPLY]);
  }

  override awake(): void {
    this.opened = undefined;
    this.refresh();
    this.service.getFriendsInfo_C2S();
  }

  /** Refreshes the list: friends with unread messages first, then those who are online. */
  @d_interest(Events.FRIEND_LIST_CHANGED)
  protected refresh(): void {
    const model = singleton(FriendModel);
    const urgency = ({ id, isOnline }: FriendsDTO) =>
      2 * Number(model.chatSteak(id)) + Number(isOnline ?? false);
    this.friends = [...model.friends].sort((one, other) => urgency(other) - urgency(one));
    const online = this.friends.filter(({ isOnline }) => isOnline).length;
    this.skin.m_txtCount.text = `在线好友 ${online}/${this.friends.length}`;
    this.skin.m_txtEmpty.visible = this.friends.length === 0;
    this.skin.m_list.count = this.friends.length;
  }

  private render(row: Live<'friend', 'FriendItem'>, friend: FriendsDTO): void {
    const isOpen = friend.id === this.opened;
    showPerson(row, friend);
    row.m_news.page = singleton(FriendModel).chatSteak(friend.id) ? 'unread' : 'none';
    row.m_menu.visible = isOpen;
    row.height = isOpen ? ROW.OPEN : ROW.CLOSED;
  }

  private turnMenu(id: number): void {
    this.opened = id === this.opened ? undefined : id;
    this.skin.m_list.refresh();
  }

  private act(
    index: number,
    action: 'friendsGift_C2S' | 'friendsAddBlackList_C2S' | 'friendsDelete_C2S',
  ): void {
    this.service[action](this.friends[index]!.id);
    this.turnMenu(this.friends[index]!.id);
  }

  private talkTo(friend: FriendsDTO): void {
    singleton(FriendModel).chatTarget = friend;
    toggle(ScreenId.PRIVATE_CHAT, 1, true, ScreenId.FRIEND);
  }
}
