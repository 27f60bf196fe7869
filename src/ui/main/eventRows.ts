import { facade } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import type { ActivityMediator } from './ActivityMediator';

/** Returns how many rows the icons of events and the menu take on the main screen. */
export const eventRows = (): 'two' | 'three' =>
  facade.getMediatorSync<ActivityMediator>(ScreenId.ACTIVITY)?.rows ?? 'two';
