import { $DD } from '#tables/DD';
import type { FirstChargeCfg } from '#tables/shop/FirstChargeCfg';

const OFFER = 10_001;

/** What the first purchase brings, whatever it is. */
export const firstCharge = (): FirstChargeCfg | undefined => $DD.FirstCharge[OFFER];
