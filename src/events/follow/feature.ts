import { ScreenId } from '#framework/core/ScreenId';
import type { Feature } from '#ui/Feature';

export const follow: Feature = {
  screens: { [ScreenId.FOLLOW]: 'FollowMeidator', [ScreenId.INVITE]: 'InviteMeidator' },
};
