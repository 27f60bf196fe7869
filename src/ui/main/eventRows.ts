import { facade } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import type { ActivityMediator, RowCount } from './ActivityMediator';

/** Returns how many rows the icons of events and the menu take on the main screen. */
export const eventRows = (): RowCount =>
  facade.getMediatorSync<ActivityMediator>(ScreenId.ACTIVITY)?.rows ?? 'two';
