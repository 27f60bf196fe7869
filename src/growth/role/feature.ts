import type { Feature } from '#boot/Feature';
import { ScreenId } from '#framework/core/ScreenId';
import { RoleMediator } from './RoleMediator';

export const role: Feature = {
  screens: { [ScreenId.ROLE]: RoleMediator },
};
