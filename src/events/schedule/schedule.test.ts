import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, on, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServerInfoVO } from '#framework/core/ServerInfoVO';
import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import { TimeVO } from '#framework/time/TimeVO';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import type { ActivityTimeCfg } from '#tables/event/ActivityTimeCfg';
import { line } from '../../../test/field';
import { stepFrame, stepFrames } from '../../../test/frames';
import { register, startPlaying } from '../../../test/playing';
import { openScreen } from '../../../test/screens';
import type { ActivityTimeMediator } from './ActivityTimeMediator';
import { ActivityTimeModel } from './ActivityTimeModel';
import { schedule } from './feature';
import { describeNextRun } from './nextRun';

const { ACTIVITY_TIME } = ScreenId;
await register(schedule);

const heard: (number | undefined)[] = [];
on(Events.NEXT_TIMED_ACTIVITY_CHANGED, ({ data }) => heard.push(data?.id));
const announced = vi.fn();

/** Opening day of the server, 1 May 2026. The 20th of this month is a Wednesday. */
const opening = new Date(2026, 4, 1, 9);
const at = (day: number, hour: number, minute = 0, second = 0) =>
  DateUtils.setServerTime(new Date(2026, 4, day, hour, minute, second).getTime());

const row = (id: number, time: string, lastTime: number, more: object = {}): ActivityTimeCfg =>
  Object.assign(Object.create(Object.getPrototypeOf(Object.values($DD.ActivityTime)[0]!)), {
    ...{ id, name: `${id}`, icon: 'boss', linkPanel: '12', level: 1, notice: 1 },
    ...{ startDay1: [], startDay2: [], functionOpen: [id, -1], time: new TimeVO(time), lastTime },
    ...more,
  });

function start(...rows: ActivityTimeCfg[]): void {
  const table = Object.fromEntries(rows.map((each) => [each.id, each]));
  vi.spyOn($DD, 'ActivityTime', 'get').mockReturnValue(table);
  singleton(ActivityTimeModel).initData();
}

beforeEach(() => {
  startPlaying([]);
  toggle(ACTIVITY_TIME, -1);
  heard.length = 0;
  announced.mockClear();
  vi.spyOn(ActivityTimeModel.prototype, 'announce').mockImplementation(announced);
  upperLayers.checkModuleOpenByPanelID = () => true;
  Core.serverInfoVO = new ServerInfoVO();
  Core.serverInfoVO.kaifuTime = opening.getTime();
});
afterEach(() => {
  Core.serverInfoVO = undefined;
  DateUtils.setServerTime(Date.now());
});

it('announces each activity of the day at its start, and names the next one until the last is over', () => {
  at(20, 11, 59, 50);
  start(row(1, '12:00', 60), row(2, '12:02', 60), row(3, '10:00', 60));
  stepFrames(5000);
  expect([heard, announced.mock.calls.length]).toEqual([[1], 0]);
  stepFrames(10_000);
  expect([heard, announced.mock.calls.length]).toEqual([[1, 1], 1]);
  line.push(2541, { id: 1, over: true });
  stepFrames(2000);
  expect(heard).toEqual([1, 1, 2]);
  at(20, 12, 3, 1);
  stepFrames(3000);
  expect(heard).toEqual([1, 1, 2, undefined]);
  stepFrames(3000);
  expect(heard).toHaveLength(4);
});

it('announces an activity that is already running at the login, if the server reports it as open', () => {
  at(20, 12);
  start(row(1, '12:00', 600));
  line.push(2541, { id: 1, over: false });
  stepFrame();
  expect(announced).toHaveBeenCalledTimes(1);
  stepFrames(2000);
  line.push(2541, { id: 1, over: false });
  stepFrame();
  expect([heard, announced.mock.calls.length]).toEqual([[1], 1]);
});

it.each([
  ['a daily one, before its start', 20, 19, {}, '开启时间:20:5-22:05'],
  ['a daily one, while it is open', 20, 21, {}, '活动开启中:20:5-22:05'],
  ['a daily one, after its end', 20, 23, {}, '周四开启:20:5-22:05'],
  ['one on some weekdays only', 22, 9, { startDay2: [2, 4] }, '周二开启:20:5-22:05'],
  [
    'one that opens at this hour, but on another weekday',
    20,
    21,
    { startDay2: [0] },
    '周日开启:20:5-22:05',
  ],
  [
    'one on certain days after the opening of a new server',
    3,
    9,
    { startDay1: [1, 5] },
    '周二开启:20:5-22:05',
  ],
])('describes when an activity is open next: %s', (_, day, hour, days, text) => {
  at(day, hour);
  const activity = row(1, '20:05', 7200, days);
  start(activity);
  expect(describeNextRun(activity)).toBe(text);
});

it('lists open activities first, then those that start next, and last those that the player has not unlocked', async () => {
  at(20, 12);
  upperLayers.checkModuleOpenByPanelID = (screen) => screen !== 4;
  upperLayers.getUnlockText = () => '通关第5关';
  start(
    row(4, '12:00', 600),
    row(1, '20:00', 600),
    row(2, '15:00', 600, { startDay2: [4] }),
    row(3, '12:00', 600),
  );
  const { m_list } = (await openScreen<ActivityTimeMediator>(ACTIVITY_TIME)).skin;
  const rows = [0, 1, 2, 3].map((index) => m_list.itemAt(index)!);
  expect(rows.map(({ m_txtName }) => m_txtName.text)).toEqual(['3', '1', '2', '4']);
  expect([rows[0]!.m_state.page, rows[3]!.m_lock.page, rows[3]!.m_txtTime.text]).toEqual([
    'open',
    'locked',
    '通关第5关',
  ]);
});

it("fills the list of the day's activities again at midnight", () => {
  at(20, 23, 50);
  start(row(1, '12:00', 60));
  on(Events.DAILY_REFRESH, singleton(ActivityTimeModel).initData, singleton(ActivityTimeModel));
  at(21, 0, 0, 10);
  dispatch(Events.DAILY_REFRESH);
  stepFrames(2000);
  expect(heard.at(-1)).toBe(1);
});
