import type { FriendsDTO } from '#framework/net/messages.generated';

type ById = Partial<Record<number, FriendsDTO>>;
const byId = (players: readonly FriendsDTO[]): ById =>
  Object.fromEntries(players.map((player) => [player.id, player]));

/** Friends of the hero, requests for friendship and blocked players. */
export class FriendModel {
  friends: readonly FriendsDTO[] = [];
  friendDic: ById = {};
  applyList: readonly FriendsDTO[] = [];
  /** Whether a request for friendship has arrived since the player last looked at the requests. */
  isChange = false;
  blackList: readonly FriendsDTO[] = [];
  blackDic: ById = {};
  recommendList: readonly FriendsDTO[] = [];
  /** Ids of friends with unread messages. */
  ChatList: readonly number[] = [];
  /** The friend in the open private chat. */
  chatTarget: FriendsDTO | undefined;

  /** Replaces the list of friends. Unread messages of former friends are dropped, because no screen could show them. */
  setFriends(friends: readonly FriendsDTO[]): void {
    this.friends = friends;
    this.friendDic = byId(friends);
    this.ChatList = this.ChatList.filter((id) => this.friendDic[id]);
  }

  setBlackList(players: readonly FriendsDTO[]): void {
    this.blackList = players;
    this.blackDic = byId(players);
  }

  removeFriend(id: number): void {
    this.setFriends(this.friends.filter((friend) => friend.id !== id));
  }

  removeApplicant(id: number): void {
    this.applyList = this.applyList.filter((player) => player.id !== id);
  }

  applySteak(): boolean {
    return this.isChange;
  }

  // ---- unread messages

  chatSteak(id: number): boolean {
    return this.ChatList.includes(id);
  }

  privateChatSteak(): boolean {
    return this.ChatList.length > 0;
  }

  markUnread(id: number): void {
    if (!this.chatSteak(id)) this.ChatList = [...this.ChatList, id];
  }

  /** Marks the messages of a friend as read. Returns whether there were unread ones. */
  markRead(id: number): boolean {
    const isUnread = this.chatSteak(id);
    this.ChatList = this.ChatList.filter((each) => each !== id);
    return isUnread;
  }
}
