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
  /** Number of times that an active player performs the action in a day. */
  aDay: number;
}

/**
 * Actions that the breakthroughs after the last stage require, because the hero has reached all levels and stages by
 * then.
 */
export const dailyDeeds = {
  dungeon: {
    name: '通关秘境',
    event: TaskEvent.MATERIAL_DUNGEON,
    screen: ScreenId.FUBEN_MATERIALS,
    // This is the maximum number of attempts a day, so nobody can meet the condition much earlier than planned.
    aDay: MATERIAL_TRIES * materialGroups.length,
  },
  boss: {
    name: '击败个人首领',
    event: TaskEvent.PERSONAL_BOSS,
    screen: ScreenId.BOSS,
    tab: 0,
    aDay: 18,
  },
  kill: { name: '击败怪物', event: TaskEvent.KILL_ANY, screen: ScreenId.CUSTOMS, aDay: 5000 },
  star: { name: '装备升星次数', event: TaskEvent.STAR, screen: ScreenId.EQUIP, tab: 2, aDay: 3 },
} satisfies Record<string, DailyDeed>;

/**
 * Returns how many times a breakthrough after the last stage requires an action. Active players reach this number by
 * the day on which the breakthrough is planned.
 */
export const timesUntil = (late: number, { aDay }: DailyDeed): number =>
  roundOff(aDay * (dayOfLate(late) - 1));
