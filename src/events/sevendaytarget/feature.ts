import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { eventData } from '#ui/main/eventIcons';
import { SevenDayTargetModel } from './SevenDayTargetModel';
import { SevenDayTargetService } from './SevenDayTargetService';

const model = () => singleton(SevenDayTargetModel);

export const sevenDayTarget: Feature = {
  services: { [ServiceId.SEVEN_DAY_TARGET]: SevenDayTargetService },
  screens: {
    [ScreenId.SEVEN_DAY_TARGET]: 'SevenDayTargetMediator',
    [ScreenId.SEVEN_DAY_TARGET_REWARD]: 'SevenDayTargetRewardMediator',
  },
  badges: { [Badge.SEVEN_DAY_TARGET]: () => model().updateSteak() },
  firstConnection: () => eventData.set(ScreenId.SEVEN_DAY_TARGET, () => model().box.length > 0),
};
