import { facade } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import type { ActivityMediator } from './ActivityMediator';

/** Returns how many rows the icons of events take on the main screen. A third row moves the parts below it down. */
export const eventRows = (): 'two' | 'three' =>
  facade.getMediatorSync<ActivityMediator>(ScreenId.ACTIVITY)?.rows ?? 'two';
