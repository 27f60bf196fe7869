import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { eventData } from '#ui/main/eventIcons';
import { FourteenLoginService } from './FourteenLoginService';

const gifts = () => getProxySync(ServiceId.FOURTEEN_LOGIN);

export const sevenLogin: Feature = {
  services: { [ServiceId.FOURTEEN_LOGIN]: FourteenLoginService },
  screens: { [ScreenId.SEVEN_LOGIN]: 'SevenLoginMediator' },
  badges: { [Badge.FOURTEEN_LOGIN]: () => gifts()?.hasRedPoint() },
  firstConnection: () => eventData.set(ScreenId.SEVEN_LOGIN, () => gifts()?.isShowIcon()),
};
