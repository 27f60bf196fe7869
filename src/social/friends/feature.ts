import { ServiceId } from '#framework/core/ServiceId';
import type { Feature } from '#ui/Feature';
import { FriendService } from './FriendService';

export const friends: Feature = {
  services: { [ServiceId.FRIEND]: FriendService },
};
