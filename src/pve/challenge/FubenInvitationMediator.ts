import { timerUtil } from '#framework/clock/timerUtil';
import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { FriendsDTO } from '#framework/net/messages.generated';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { FriendModel } from '#social/friends/FriendModel';
import { ChallengeFubenProxy } from './ChallengeFubenProxy';
import { chosenDungeon } from './enterParty';
import { showMember } from './showMember';

const REFRESH_MS = 5000;
const INVITED_MS = 20_000;

/** Friends who are online and can be invited to the party. */
export class FubenInvitationMediator extends screen('fubeninvitation', 'FubenInvitation', {
  hasMaskShape: true,
}) {
  private friends: readonly FriendsDTO[] = [];

  private get party(): ChallengeFubenProxy {
    return singleton(ChallengeFubenProxy);
  }

  override afterAllReady(): void {
    const { m_list } = this.skin;
    m_list.itemRenderer = (index, item) => {
      const friend = this.friends[index]!;
      const wait = this.waitFor(friend.id);
      showMember(item, { ...friend, gender: friend.sex });
      item.m_txtVip.text = `VIP${friend.vipLevel ?? 0}`;
      item.m_txtTime.text = wait > 0 ? formatCountDownTime(wait) : '';
      item.m_btnInvite.enabled = wait <= 0;
    };
    m_list.onPartTap('m_btnInvite', (index) => this.toInvitation(this.friends[index]!));
  }

  override awake(): void {
    this.updateAllFriendList();
    this.askForFriends();
    timerUtil.add(REFRESH_MS, this.askForFriends, this);
  }

  override sleep(): void {
    timerUtil.remove(REFRESH_MS, this.askForFriends, this);
  }

  private askForFriends(): void {
    getProxySync(ServiceId.FRIEND)?.getFriendsInfo_C2S();
  }

  @d_interest(Events.FRIEND_LIST_CHANGED)
  protected updateAllFriendList(): void {
    this.friends = singleton(FriendModel).friends.filter(({ isOnline }) => isOnline);
    this.eachSecond();
  }

  override eachSecond(): void {
    this.skin.m_list.count = this.friends.length;
    this.skin.m_txtEmpty.visible = this.friends.length === 0;
  }

  /** Returns the milliseconds until a friend can be invited again. Zero or less means now. */
  private waitFor(id: number): number {
    return (this.party.invitingPlayerCD[id] ?? 0) - DateUtils.serverTime;
  }

  private toInvitation({ id }: FriendsDTO): void {
    if (this.waitFor(id) > 0) return;
    this.party.invitingPlayerCD[id] = DateUtils.serverTime + INVITED_MS;
    this.party.isInvitation = true;
    getProxySync(ServiceId.CHALLENGE_FUBEN)?.invitingFriend_C2S({ ...chosenDungeon(), id });
    this.eachSecond();
  }
}
