import type { FriendsDTO } from '#framework/net/messages.generated';

/** Whom the hero likes, and whom not. */
export class FriendModel {
  friends: readonly FriendsDTO[] = [];
  /** Those whom the player does not want to hear from, by their ids. */
  blackDic: Partial<Record<number, FriendsDTO>> = {};
}
