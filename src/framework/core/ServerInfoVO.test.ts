import { beforeEach, describe, expect, it, vi } from 'vitest';
import { ServerInfoVO } from '#framework/core/ServerInfoVO';

const opening = new Date(2026, 4, 20, 9);
const info = new ServerInfoVO();

/** Sets the server's clock to a time of a day, counted from the opening. */
function set(day: number, hour: number, minute = 0, second = 0): void {
  const curTime = new Date(2026, 4, 19 + day, hour, minute, second).getTime();
  info.decode({ curTime, startTime: opening.getTime() });
}

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'] });
});

it.each([
  [1, 23, 59, 0, 1, true],
  [2, 0, 0, 1, 2, true],
  [3, 0, 0, 1, 3, false],
])(
  "counts the days since the server's opening: day %i at %i:%i:%i",
  (day, hour, minute, second, kaifuDay, isInFirstTwo) => {
    set(day, hour, minute, second);
    expect([info.getKaifuDay(), info.getInKaifuDay(2)]).toEqual([kaifuDay, isInFirstTwo]);
  },
);

describe('the next date', () => {
  it.each([
    ['days 2 and 5, asked on day 2 before noon', [2, 5], 11, 21],
    ['days 2 and 5, asked on day 2 after noon', [2, 5], 13, 24],
    ['day 1, which is over', [1], 11, undefined],
  ])('finds the next noon on given days since the server opened: %s', (_, days, hour, date) => {
    set(2, hour);
    expect(info.getNextTimerByNaturalDay(0, days, 12, 0)?.getDate()).toBe(date);
  });

  // The 21st is a Thursday.
  it.each([
    ['Thursday or Saturday, asked on Thursday before noon', [4, 6], 11, 21],
    ['Thursday or Saturday, asked on Thursday after noon', [4, 6], 13, 23],
    ['Monday, asked on Thursday', [1], 13, 25],
  ])('finds the next noon on one of the given weekdays: %s', (_, weekdays, hour, date) => {
    set(2, hour);
    expect(info.getNextTimerByWeekDay(0, weekdays, 12, 0).getDate()).toBe(date);
  });
});

it.each([
  [12, 0, true],
  [13, 29, true],
  [13, 30, false],
  [20, 30, true],
])('checks whether a daily time window is open at %i:%i: %s', (hour, minute, isOpen) => {
  set(2, hour, minute);
  expect(info.checkIsInTime('12:00-13:30|20:00-21:00')).toBe(isOpen);
});
