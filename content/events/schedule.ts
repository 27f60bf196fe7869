/*
 * Turns the opening hours in four source tables into rows of one table, `ActivityTime`. Each loop
 * converts its table's own time format into `Window` objects and passes them with the activity's
 * fixed details to `add`, which writes one row per window. The rows share one running id, so the
 * order of the loops and of their source rows decides the ids.
 */
import { ScreenId } from '#framework/core/ScreenId';
import { minutesOf } from '#framework/time/isWithin';
import { NoticeId } from '#tables/texts/NoticeId';
import type { activities } from '#tools/art/icons/activities';
import { linkTo, type Place } from '../linkTo';
import { levelFrom } from '../openings';
import { BEAST_MINUTES } from '../settings';
import type { World } from '../World';

interface Activity extends Place {
  name: string;
  icon: keyof typeof activities;
  notice: number;
}
interface Window {
  time: string;
  /**
   * Length in seconds, so values given in minutes are multiplied by 60 first.
   */
  lastTime: number;
  startDay1?: readonly number[];
  startDay2?: readonly number[];
}

/**
 * Adds the calendar of activities that are open at certain hours. The hours come from the tables of these activities.
 */
export function addSchedule(world: World): void {
  let id = 0;
  const add = ({ name, icon, notice, ...place }: Activity, windows: readonly Window[]) => {
    // The default of -1 reaches only `levelFrom` and `functionOpen`; `linkTo` gets the place
    // without a tab.
    const { screen, tab = -1 } = place;
    for (const window of windows) {
      world.add('ActivityTime', {
        id: ++id,
        name,
        icon,
        notice,
        linkPanel: linkTo(place),
        level: levelFrom(screen, tab),
        functionOpen: [screen, tab],
        ...window,
      });
    }
  };

  for (const { bossTime, mapTime } of world.of('Timeboss')) {
    const boss = { name: '世界首领', icon: 'boss', notice: NoticeId.WORLD_BOSS } as const;
    const windows = bossTime.map(([hour, minute]) => {
      return { time: `${hour}:${minute}`, lastTime: mapTime };
    });
    add({ ...boss, screen: ScreenId.BOSS, tab: 2 }, windows);
  }
  for (const { time } of world.of('FactionsBoss')) {
    const beast = { name: '宗门神兽', icon: 'beast', notice: NoticeId.CAMP_BEAST } as const;
    add({ ...beast, screen: ScreenId.CAMP_CALL_BOSS }, [{ time, lastTime: 60 * BEAST_MINUTES }]);
  }
  for (const { time, lastTime, startDay1, startDay2 } of world.of('TribeBattle')) {
    const war = { name: '宗门战争', icon: 'war', notice: NoticeId.CAMP_WAR } as const;
    add({ ...war, screen: ScreenId.CAMP_BATTLE }, [{ time, lastTime, startDay1, startDay2 }]);
  }
  for (const { time } of world.of('SanQian')) {
    const duels = { name: '跨服对决', icon: 'arena', notice: NoticeId.DUELS } as const;
    // One row may hold several windows: "12:00-14:00|20:00-21:00" becomes two entries with the
    // same name and link.
    add({ ...duels, screen: ScreenId.ARENA, tab: 1 }, time.split('|').map(readWindow));
  }
}

/** Parses hours such as "12:00-14:00". */
function readWindow(text: string): Window {
  const [time = '', end = ''] = text.split('-');
  // For "12:00-14:00" this is 60 * (840 - 720) = 7200.
  return { time, lastTime: 60 * (minutesOf(end) - minutesOf(time)) };
}
