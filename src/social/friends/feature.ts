import type { Feature } from '#boot/Feature';
import { ServiceId } from '#framework/core/ServiceId';
import { FriendService } from './FriendService';

export const friends: Feature = {
  services: { [ServiceId.FRIEND]: FriendService },
};
