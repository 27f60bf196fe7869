import { ScreenId } from '#framework/core/ScreenId';
import type { Feature } from '#ui/Feature';

export const role: Feature = {
  screens: { [ScreenId.ROLE]: 'RoleMediator' },
};
