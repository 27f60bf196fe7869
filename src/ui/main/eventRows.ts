import { facade } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import type { ActivityMediator } from './ActivityMediator';

/** Returns the rows that the icons of events take on the main screen. Parts below them move down for a third one. */
export const eventRows = (): 'two' | 'three' =>
  facade.getMediatorSync<ActivityMediator>(ScreenId.ACTIVITY)?.rows ?? 'two';
