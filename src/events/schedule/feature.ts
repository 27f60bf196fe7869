import { Events } from '#framework/core/Events';
import { on } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { Feature } from '#ui/Feature';
import { eventData } from '#ui/main/eventIcons';
import { ActivityTime } from './ActivityTime';
import { ActivityTimeModel } from './ActivityTimeModel';

export const schedule: Feature = {
  services: { [ServiceId.ACTIVITY_TIME]: ActivityTime },
  screens: { [ScreenId.ACTIVITY_TIME]: 'ActivityTimeMediator' },
  firstConnection: () =>
    eventData.set(ScreenId.ACTIVITY_TIME, () => singleton(ActivityTimeModel).activitys[0]),
  firstLogin() {
    const model = singleton(ActivityTimeModel);
    model.initData();
    on(Events.DAILY_REFRESH, model.initData, model);
  },
};
