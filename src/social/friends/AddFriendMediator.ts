import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { FriendsDTO } from '#framework/net/messages.generated';
import { getRealName } from '#framework/text/getRealName';
import { WordFilter } from '#framework/text/WordFilter';
import { getResUrl } from '#tables/getResUrl';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';
import { LONGEST_LINE } from '../chat/ChatProxy';
import { FriendModel } from './FriendModel';
import type { FriendService } from './FriendService';

/** Popup with recommended players, and a field for the name of a player whom the hero knows. */
export class AddFriendMediator extends screen('addfriend', 'AddFriend', { hasMaskShape: true }) {
  @d_dependProxy(ServiceId.FRIEND) service!: FriendService;

  private get strangers(): readonly FriendsDTO[] {
    return singleton(FriendModel).recommendList;
  }

  override afterAllReady(): void {
    const { m_list, m_txtInput, m_btnAdd, m_btnChange, m_btnApply } = this.skin;
    m_txtInput.maxLength = LONGEST_LINE;
    m_list.itemRenderer = (index, row) => {
      const { name = '', serverId = 0, level = 1, sex = 0 } = this.strangers[index]!;
      row.m_head.url = getResUrl(getRoleHeadUrl(level, sex, name));
      row.m_txtName.text = getRealName(name);
      row.m_txtLevel.text = `${level}级`;
      row.m_txtServer.text = `s${serverId}`;
    };
    m_btnAdd.onClick(this.applyByName, this);
    m_btnChange.onClick(() => this.service.friendsRecommend_C2S());
    m_btnApply.onClick(() =>
      this.service.friendsOneKeyApply_C2S(this.strangers.map(({ id }) => id)),
    );
  }

  override awake(): void {
    this.refresh();
    this.service.friendsRecommend_C2S();
  }

  @d_interest(Events.FRIEND_RECOMMENDATIONS_CHANGED)
  protected refresh(): void {
    const { m_list, m_btnApply } = this.skin;
    m_list.count = this.strangers.length;
    m_btnApply.enabled = this.strangers.length > 0;
  }

  private applyByName(): void {
    const { m_txtInput } = this.skin;
    const name = m_txtInput.text.trim();
    if (name && this.service.friendsApply_C2S(WordFilter.wordCensor(name))) m_txtInput.text = '';
  }
}
