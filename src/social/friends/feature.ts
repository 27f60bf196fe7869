import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { FriendModel } from './FriendModel';
import { FriendService } from './FriendService';

export const friends: Feature = {
  services: { [ServiceId.FRIEND]: FriendService },
  screens: {
    [ScreenId.FRIEND]: 'FriendMediator',
    [ScreenId.FRIEND_LIST]: 'FriendListMediator',
    [ScreenId.FRIEND_BLASCK]: 'FriendBlasckMediator',
    [ScreenId.PRIVATE_CHAT]: 'PrivateChatMediator',
    [ScreenId.ADD_FRIEND]: 'AddFriendMediator',
  },
  badges: {
    [Badge.FRIEND_APPLY]: () => singleton(FriendModel).applySteak(),
    [Badge.PRIVATE_CHAT]: () => singleton(FriendModel).privateChatSteak(),
  },
};
