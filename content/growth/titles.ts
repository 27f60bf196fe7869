/*
 * Builds the `Title` table from three sources: fixed lists of earned titles, two titles tied to
 * main tasks, and titles made from tokens. Small helper functions turn a picture and a condition
 * into a `Title`, and the lists call them while the module loads. `addTitles` then numbers the
 * entries by position and adds attributes. It reads `MainTask` from the world, so those rows must
 * exist before it runs.
 */
import { RankList } from '#tables/arena/RankList';
import { gainsAt } from '#tables/balance/gains';
import { growthLines, titleTokens } from '#tables/balance/growth';
import { TitleAsks } from '#tables/role/TitleAsks';
import { TaskEvent } from '#tables/task/TaskEvent';
import type { TitlePicture } from '#tools/art/effects/titles';
import type { World } from '../World';
import { type DailyDeed, dailyDeeds, timesUntil } from './dailyDeeds';

const Tab = { RANKS: 1, DEEDS: 2, SPECIAL: 3, CAMPS: 4 } as const;
const { POWER, LEVEL } = RankList;
/**
 * Second part of the value of an office title, after the camp.
 */
const MASTER = 1;
const FIRST_LEVEL = 10;

interface Title {
  effect: TitlePicture;
  /**
   * One of the values of `Tab`.
   */
  sort: number;
  /**
   * Kind of condition, from `TitleAsks`. It decides how `value` is to be read.
   */
  limit: number;
  /**
   * Arguments of the condition, laid out according to `limit`: [level], [list, rank], [rebirth
   * stage], [event, count], [camp, office], [task id] or [item, pieces].
   */
  value: (string | number)[];
  /** Condition of the title. `{0}` is the hero's progress. */
  titleActivate: string;
  timeLimit?: number;
  /** Whether the title is claimed and worn automatically. */
  special?: boolean;
}

/**
 * The helpers below are function declarations, so they can be called here before their definition.
 * The constants they use, such as `Tab`, have to stay above this list, or loading the module would
 * throw.
 */
const earned: Title[] = [
  level('title_hero1', FIRST_LEVEL),
  level('title_hero2', 25),
  level('title_hero3', 45),
  level('title_hero4', 70),
  level('title_hero5', 95),
  place('title_power1', POWER, 1, '战力榜'),
  place('title_power2', POWER, 2, '战力榜'),
  place('title_power3', POWER, 3, '战力榜'),
  place('title_level1', LEVEL, 1, '等级榜'),
  place('title_level2', LEVEL, 2, '等级榜'),
  place('title_level3', LEVEL, 3, '等级榜'),
  rebirth('title_rebirth1', 1),
  rebirth('title_rebirth2', 5),
  rebirth('title_rebirth3', 10),
  deed('title_goals', '累计完成#项成就', TaskEvent.ACHIEVEMENT, 50),
  office('title_camp1', 1, '青云宗'),
  office('title_camp2', 2, '天剑门'),
  office('title_camp3', 3, '逍遥谷'),
];

/** Titles for the weeks after the last stage, one for each breakthrough in that time. */
const late: Title[] = [
  lateDeed('title_bosses', '累计击败个人首领#次', 1, dailyDeeds.boss),
  rebirth('title_rebirth4', 12),
  lateDeed('title_dungeons', '累计通关秘境#次', 3, dailyDeeds.dungeon),
  rebirth('title_rebirth5', 14),
  lateDeed('title_kills', '累计击败#只怪物', 5, dailyDeeds.kill),
  rebirth('title_rebirth6', 16),
  lateDeed('title_stars', '累计装备升星#次', 7, dailyDeeds.star),
];

/**
 * One price for all made titles, used both for the condition and for the text.
 */
const PIECES = growthLines.madeTitle.price();
/** Items for the two titles that are sold only for points of the arena and of a camp. */
export const titlesForPoints = { arena: ['12045', PIECES], camp: ['12046', PIECES] } as const;

/** Titles made from tokens, with the track of `madeTitle` whose attributes they add. */
const made: readonly (readonly [
  effect: TitlePicture,
  token: string,
  name: string,
  track: number,
])[] = [
  ['title_moon', titleTokens[0]!, '月华令', 1],
  ['title_flower', titleTokens[1]!, '百花令', 2],
  ['title_dragon', titleTokens[2]!, '龙纹令', 3],
  ['title_sword', titleTokens[3]!, '剑心令', 4],
  ['title_duels', titlesForPoints.arena[0], '论剑令', 4],
  ['title_pillar', titlesForPoints.camp[0], '砥柱令', 3],
];

export function addTitles(world: World): void {
  const tasks = world.of('MainTask').map(({ id }) => id);
  // Picks the task in the middle and the one before the last. With 41 tasks these are indexes 20
  // and 39. There must be at least two tasks, since `at(-2)` finds nothing in a shorter list.
  const onTheRoad = [tasks[Math.floor(tasks.length / 2)]!, tasks.at(-2)!];
  const ofTasks = onTheRoad.map((id, index): Title => {
    // The condition checks the task's id, but the text names its chapter, so the chapter is looked
    // up in the row.
    const chapter = world.get('MainTask', id)!.id2;
    const titleActivate = `完成主线第${chapter}章\n（当前{0}章）`;
    const effect = (['title_task1', 'title_task2'] as const)[index]!;
    return { effect, sort: Tab.DEEDS, limit: TitleAsks.TASK, value: [id], titleActivate };
  });
  // The position sets both the id and the attribute track. The 18 earned titles take 1 to 18, the
  // two task titles 19 and 20, and the late ones 21 to 27. An entry inserted earlier shifts the
  // ids and attributes of all that follow.
  [...earned, ...ofTasks, ...late].forEach((title, index) => {
    world.add('Title', { id: index + 1, ...title, ...gainsAt('title', index + 1, 1) });
  });
  // Ids start at 101 to stay clear of the titles numbered above. Attributes follow the named track
  // instead of the position, so two titles can share a track.
  made.forEach(([effect, token, name, track], index) => {
    world.add('Title', {
      id: 101 + index,
      effect,
      sort: Tab.SPECIAL,
      limit: TitleAsks.ITEM,
      value: [token, PIECES],
      titleActivate: `集齐${PIECES}枚${name}`,
      ...gainsAt('madeTitle', track, 1),
    });
  });
}

function level(effect: TitlePicture, from: number): Title {
  const condition = {
    limit: TitleAsks.LEVEL,
    value: [from],
    titleActivate: `等级达到${from}级\n（当前{0}级）`,
  };
  return { effect, sort: Tab.DEEDS, ...condition, special: true };
}

function place(effect: TitlePicture, list: number, rank: number, name: string): Title {
  const titleActivate = `${name}第${rank}名，限七日`;
  return {
    effect,
    sort: Tab.RANKS,
    limit: TitleAsks.PLACE,
    value: [list, rank],
    titleActivate,
    timeLimit: 1,
  };
}

function rebirth(effect: TitlePicture, stage: number): Title {
  const titleActivate = `${stage}转后自动获得`;
  return { effect, sort: Tab.DEEDS, limit: TitleAsks.REBIRTH, value: [stage], titleActivate };
}

/** Creates a title for performing an action a number of times. In `aim`, "#" stands for that number. */
function deed(effect: TitlePicture, aim: string, event: number, count: number): Title {
  // Counts from 10,000 on are written in units of 万: 25,000 becomes "2.5万". The condition itself
  // keeps the full count.
  const number = count < 10_000 ? String(count) : `${count / 10_000}万`;
  // `replace` with a string changes just the first "#", so `aim` should contain one.
  const titleActivate = `${aim.replace('#', number)}后自动获得`;
  return { effect, sort: Tab.DEEDS, limit: TitleAsks.DEED, value: [event, count], titleActivate };
}

function lateDeed(
  effect: TitlePicture,
  aim: string,
  breakthrough: number,
  daily: DailyDeed,
): Title {
  // The count is not fixed here but computed by `timesUntil` from the breakthrough and the daily
  // deed, so it moves with their balance.
  return deed(effect, aim, daily.event, timesUntil(breakthrough, daily));
}

function office(effect: TitlePicture, camp: number, name: string): Title {
  const value = [camp, MASTER];
  return {
    effect,
    sort: Tab.CAMPS,
    limit: TitleAsks.OFFICE,
    value,
    titleActivate: `成为${name}宗主，任期内有效`,
    timeLimit: 1,
  };
}
