import { ScreenId } from '#framework/core/ScreenId';
import type { Feature } from '#ui/Feature';

export const master: Feature = { screens: { [ScreenId.MASTER]: 'MasterMediator' } };
