import type { Feature } from '#boot/Feature';
import { ScreenId } from '#framework/core/ScreenId';

export const master: Feature = { screens: { [ScreenId.MASTER]: 'MasterMediator' } };
