import { beforeEach, describe, expect, it, vi } from 'vitest';
import { BaseModel } from '#framework/conditions/BaseModel';
import type { Condition } from '#framework/conditions/TaskStateParser';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, facade } from '#framework/core/Facade';
import type { ServerInfoVO } from '#framework/core/ServerInfoVO';
import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { upperLayers } from '#framework/upperLayers';
import type { CustomsCfg } from '#tables/dungeon/CustomsCfg';
import { purse } from '#tables/purse';
import type { MainTaskCfg } from '#tables/task/MainTaskCfg';
import type { HeroVO } from '#world/HeroVO';
import { stepFrame, useSteppedClock } from '../../../test/frames';
import { fillTables } from '../../../test/tables';
import { CClanParser } from './CClanParser';
import { CCustomParser } from './CCustomParser';
import { CLevelParser } from './CLevelParser';
import { CRankParser } from './CRankParser';
import { CServiceTimeParser } from './CServiceTimeParser';
import { CTitleItemParser } from './CTitleItemParser';
import { CTitleLevelParser } from './CTitleLevelParser';
import { CXiuxianLevelParser } from './CXiuxianLevelParser';
import { MaintaskParser } from './MaintaskParser';

const parsers = [
  CLevelParser,
  MaintaskParser,
  CServiceTimeParser,
  CCustomParser,
  CXiuxianLevelParser,
  CTitleLevelParser,
  CTitleItemParser,
  CClanParser,
  CRankParser,
];

/** Test model with some goals. A goal is completed as soon as its condition is met. */
class Goals extends BaseModel {
  readonly completed: number[] = [];

  override init(): void {
    super.init();
    for (const [type, Parser] of parsers.entries()) {
      this.parser.regParser(new Parser(type, this));
    }
  }

  override requestCompleteTask(id: number): void {
    if (!this.parser.parserComplete(this.task[id])) return;
    this.completeTask(id);
    this.completed.push(id);
  }
}

let goals: Goals;
const row = (
  Parser: (typeof parsers)[number],
  value: Condition['value'],
  more = {},
): Condition => ({
  id: 1,
  limit: parsers.indexOf(Parser),
  value,
  state: 0,
  ...more,
});
const stage = (id: number, state: number) => ({ id, state }) as CustomsCfg;
const task = (id: number, id2: number) => ({ id, id2 }) as MainTaskCfg;

beforeEach(() => {
  fillTables((rows) => {
    rows.add('MainTask', { id: 7, id2: 3 });
    rows.add('TransmigrateGoals', { id: 1, id2: 2, name2: '炼气' });
  });
  goals = singleton(Goals);
  Core.hero = { level: 10, camp: '4' } as HeroVO;
  Core.serverInfoVO = { getKaifuDay: () => 3 } as ServerInfoVO;
  CodeUtil.regMsgDict({ 3501: '{0}级达成', 3502: '通关第{0}章' });
  vi.restoreAllMocks();
});

describe('a condition', () => {
  const title = { titleActivate: 3502 };
  it.each<[string, Condition, boolean]>([
    ['level reached', row(CLevelParser, 10), true],
    ['level not reached', row(CLevelParser, [11]), false],
    ['task that has to be started', row(MaintaskParser, 7), true],
    ['running task that has to be finished', row(MaintaskParser, 7, title), false],
    ['days since the server opened', row(CServiceTimeParser, 3), true],
    ['stage that is not cleared yet', row(CCustomParser, 5), false],
    ['cleared stage', row(CCustomParser, 4), true],
    ['rank of the hero', row(CXiuxianLevelParser, 2), true],
    ['enough of an item', row(CTitleItemParser, [10201, 5]), true],
    ["position in the hero's camp", row(CClanParser, [4, 1]), true],
    ['position in another camp', row(CClanParser, [3, 1]), false],
    ['unknown type of condition', { id: 1, limit: 99, value: 0, state: 0 }, false],
  ])('checks whether a condition is met: %s', (_, condition, met) => {
    vi.spyOn(upperLayers, 'getMainTask').mockReturnValue(task(7, 3));
    vi.spyOn(upperLayers, 'getNextStage').mockReturnValue(stage(5, 0));
    vi.spyOn(upperLayers, 'getBreakLevel').mockReturnValue(2);
    vi.spyOn(purse, 'count').mockReturnValue(5);
    vi.spyOn(upperLayers, 'getCampPosition').mockReturnValue(1);
    expect(goals.parser.parserComplete(condition)).toBe(met);
  });

  it('counts the last stage as cleared after a victory, and no stage before the server has sent the progress', () => {
    const condition = row(CCustomParser, 5);
    expect(goals.parser.parserComplete(condition)).toBe(false);
    vi.spyOn(upperLayers, 'getNextStage').mockReturnValue(stage(5, 1));
    expect(goals.parser.parserComplete(condition)).toBe(true);
  });

  it.each<[Condition, string]>([
    [row(CLevelParser, 30), '功能30级开启'],
    [row(MaintaskParser, 7), '完成第3章任务开启'],
    [row(MaintaskParser, 7, { titleActivate: 3502 }), '通关第3章'],
    [row(CServiceTimeParser, 2), '开服第2天开启'],
    [row(CCustomParser, 5), '完成第5关卡开启'],
    [row(CXiuxianLevelParser, 2), '转生炼气开启'],
    [row(CTitleLevelParser, 2, { titleActivate: 3501 }), '10级达成'],
    [row(CClanParser, [1, 1], { titleActivate: '担任门主' }), '担任门主'],
    [{ id: 1, limit: 99, value: 0, state: 0 }, ''],
  ])('case %#: describes a condition for the player as %s', (condition, text) => {
    vi.spyOn(upperLayers, 'getMainTask').mockReturnValue(task(8, 4));
    expect(goals.parser.getCompeteDes(condition)).toBe(text);
  });

  it('requests the ranking that a condition depends on at most once in 20 seconds', () => {
    useSteppedClock();
    stepFrame();
    const request = vi.spyOn(facade, 'getProxy');
    for (const _ of [1, 2])
      expect(goals.parser.parserComplete(row(CRankParser, [6, 1]))).toBe(false);
    expect(request).toHaveBeenCalledTimes(1);
    vi.spyOn(upperLayers, 'getSelfRank').mockReturnValue(1);
    expect(goals.parser.parserComplete(row(CRankParser, [6, 1]))).toBe(true);
  });
});

it('reports each reached goal once, and does not report the goals of other features', () => {
  const other = new Goals();
  other.init();
  goals.setTasks({ 1: row(CLevelParser, 12), 2: { ...row(CTitleItemParser, [88, 5]), id: 2 } }, 0);
  dispatch(Events.HERO_LEVEL_CHANGED);
  expect(goals.check.getCheckItemByid(0, 1)!.count).toBe(10);
  Core.hero!.level = 12;
  dispatch(Events.HERO_LEVEL_CHANGED);
  dispatch(Events.HERO_LEVEL_CHANGED);
  expect(goals.completed).toEqual([1]);
  expect(goals.task[1]!.state).toBe(2);
  vi.spyOn(purse, 'count').mockImplementation((item) => (item === 88 ? 200 : 0));
  dispatch(Events.BAG_CHANGED);
  expect(goals.completed).toEqual([1, 2]);
  expect(other.completed).toEqual([]);
});
