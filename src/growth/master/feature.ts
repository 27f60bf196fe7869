import type { Feature } from '#boot/Feature';
import { ScreenId } from '#framework/core/ScreenId';
import { MasterMediator } from './MasterMediator';

export const master: Feature = { screens: { [ScreenId.MASTER]: MasterMediator } };
