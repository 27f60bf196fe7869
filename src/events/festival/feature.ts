import { Core } from '#framework/core/Core';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { alarmClock } from '#framework/time/AlarmClock';
import type { Feature } from '#ui/Feature';
import { Fights } from '#ui/instance/Fights';
import { eventData } from '#ui/main/eventIcons';
import { FestivalFight } from './FestivalFight';
import { VQFestivalModel } from './VQFestivalModel';
import { VQFestivalService } from './VQFestivalService';

const SUNDAY = 0;

/** Ends the present fight when the festival is over. */
function endFight(): void {
  if (Core.getServerDate.getDay() === SUNDAY) singleton(Fights).find(FestivalFight)?.timeOut();
}

export const festival: Feature = {
  services: { [ServiceId.VQ_FESTIVAL]: VQFestivalService },
  screens: { [ScreenId.VQ_FESTIVAL]: 'VQFestivalMeidator' },

  firstConnection() {
    eventData.set(ScreenId.VQ_FESTIVAL, () => singleton(VQFestivalModel).activityId);
    alarmClock.addClock(23, 59, 0, endFight);
  },
};
