import { ScreenId } from '#framework/core/ScreenId';
import { dayOfLate } from '#tables/balance/levels';
import { MATERIAL_TRIES, materialGroups } from '#tables/balance/materials';
import { TaskEvent } from '#tables/task/TaskEvent';
import type { Place } from '../linkTo';
import { roundOff } from '../roundOff';

/** A daily action with the screen where it is done. */
export interface DailyDeed extends Place {
  name: string;
  event: number;
  /** Number of times that an active player does it in a day. */
  aDay: number;
}

/** Conditions of late breakthroughs, when there are no more levels and stages to reach. */
export const dailyDeeds = {
  dungeon: {
    name: '通关秘境',
    event: TaskEvent.MATERIAL_DUNGEON,
    screen: ScreenId.FUBEN_MATERIALS,
    // The maximum number of attempts, which therefore determines the pace.
    aDay: MATERIAL_TRIES * materialGroups.length,
  },
  boss: {
    name: '击败个人首领',
    event: TaskEvent.PERSONAL_BOSS,
    screen: ScreenId.BOSS,
    aDay: 18,
  },
  kill: { name: '击败怪物', event: TaskEvent.KILL_ANY, screen: ScreenId.CUSTOMS, aDay: 5000 },
  star: { name: '装备升星次数', event: TaskEvent.STAR, screen: ScreenId.EQUIP, tab: 2, aDay: 3 },
} satisfies Record<string, DailyDeed>;

/** Returns how often a player has performed an action by the time a late breakthrough is due, with some days missed. */
export const timesUntil = (late: number, { aDay }: DailyDeed): number =>
  roundOff(aDay * (dayOfLate(late) - 1));
