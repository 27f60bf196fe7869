import type { FriendsDTO } from '#framework/net/messages.generated';

type ById = Partial<Record<number, FriendsDTO>>;
const byId = (players: readonly FriendsDTO[]): ById =>
  Object.fromEntries(players.map((player) => [player.id, player]));

/** Whom the hero likes, who would like to know it, and from whom it wants to hear no more. */
export class FriendModel {
  friends: readonly FriendsDTO[] = [];
  friendDic: ById = {};
  applyList: readonly FriendsDTO[] = [];
  /** Somebody has applied since the player last looked. */
  isChange = false;
  blackList: readonly FriendsDTO[] = [];
  blackDic: ById = {};
  recommendList: readonly FriendsDTO[] = [];
  /** Friends with lines that the player has not read yet. */
  ChatList: readonly number[] = [];
  /** With whom the player talks. */
  chatTarget: FriendsDTO | undefined;

  /** Whoever is no friend any more has no screen on which its lines could be read. */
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

  // ---- lines of friends

  chatSteak(id: number): boolean {
    return this.ChatList.includes(id);
  }

  privateChatSteak(): boolean {
    return this.ChatList.length > 0;
  }

  markUnread(id: number): void {
    if (!this.chatSteak(id)) this.ChatList = [...this.ChatList, id];
  }

  /** Whether there was something to read. */
  markRead(id: number): boolean {
    const isUnread = this.chatSteak(id);
    this.ChatList = this.ChatList.filter((each) => each !== id);
    return isUnread;
  }
}
