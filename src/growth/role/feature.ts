import type { Feature } from '#boot/Feature';
import { ScreenId } from '#framework/core/ScreenId';

export const role: Feature = {
  screens: { [ScreenId.ROLE]: 'RoleMediator' },
};
