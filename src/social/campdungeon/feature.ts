import { Core } from '#framework/core/Core';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { alarmClock } from '#framework/time/AlarmClock';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { Fights } from '#ui/instance/Fights';
import { CampDungeonFight } from './CampDungeonFight';
import { CampDungeonModel } from './CampDungeonModel';

const SUNDAY = 0;

/** Ends the present fight when the camp's dungeon is reset at the end of the week. */
function settleWeek(): void {
  if (Core.getServerDate.getDay() === SUNDAY) singleton(Fights).find(CampDungeonFight)?.timeOut();
}

export const campDungeon: Feature = {
  screens: {
    [ScreenId.CAMP_FUBEN]: 'CampFubenMediator',
    [ScreenId.CAMP_FUBEN_RANK]: 'CampFubenRankMediator',
  },
  badges: { [Badge.CAMP_FUBEN]: () => singleton(CampDungeonModel).campfubenSteak() },

  firstConnection: () => alarmClock.addClock(23, 59, 0, settleWeek),
};
