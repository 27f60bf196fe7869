import { mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import type { Values } from './values';

/** What is sold, and events that are on for some days. */
export const events: Values = {
  [ScreenId.VAVEZ_BUY]: () => mediatorExec(ScreenId.VAVEZ_BUY, false, 'buy', true, '11401'),
};
