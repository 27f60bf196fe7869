import { ScreenId } from '#framework/core/ScreenId';
import { dayOfLate } from '#tables/balance/levels';
import { MATERIAL_TRIES, materialGroups } from '#tables/balance/materials';
import { TaskEvent } from '#tables/task/TaskEvent';
import type { Place } from '../linkTo';
import { roundOff } from '../roundOff';

/** With where to go for it. */
export interface DailyDeed extends Place {
  name: string;
  event: number;
  /** How often anybody does it who plays. */
  aDay: number;
}

/** What is left to ask for when there are no more levels and stages. */
export const dailyDeeds = {
  dungeon: {
    name: '通关秘境',
    event: TaskEvent.MATERIAL_DUNGEON,
    screen: ScreenId.FUBEN_MATERIALS,
    // As often as it is allowed, which sets the pace.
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

/** How often a player has done it when one of the late breakthroughs is due, who may miss a day. */
export const timesUntil = (late: number, { aDay }: DailyDeed): number =>
  roundOff(aDay * (dayOfLate(late) - 1));
