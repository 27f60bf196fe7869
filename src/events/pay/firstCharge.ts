import { $DD } from '#tables/DD';
import type { FirstChargeCfg } from '#tables/shop/FirstChargeCfg';

const OFFER = 10_001;

/** Returns the rewards of the first purchase, which do not depend on its price. */
export const firstCharge = (): FirstChargeCfg | undefined => $DD.FirstCharge[OFFER];
