import { afterEach, describe, expect, it, vi } from 'vitest';
import { clock } from '../clock';
import * as dates from './PlatformDateUtils';
import { formatMoney, getDotNumber, getLittleNumber, randomInt } from './PlatformStrUtils';

const at = (iso: string): number => new Date(iso).getTime();
const setNow = (iso: string): void => {
  vi.spyOn(clock, 'now').mockReturnValue(at(iso));
};

afterEach(() => {
  vi.restoreAllMocks();
});

describe('numbers', () => {
  it.each([
    [999.9, 999, '999'],
    [1_234_567, '1.2M', '1,234,567(1.2M)'],
    [1000, '1.0K', '1,000(1.0K)'],
    [2.5e15, '2.5aa', '2,500,000,000,000,000(2500.0T)'],
  ])('formats the number %d in short and in full', (value, short, full) => {
    expect(getLittleNumber(value)).toBe(short);
    expect(getDotNumber(value)).toBe(full);
  });

  it('includes both ends of the range in random numbers', () => {
    vi.spyOn(Math, 'random').mockReturnValueOnce(0).mockReturnValueOnce(0.99);
    expect([randomInt(5, 2), randomInt(5, 2)]).toEqual([2, 5]);
  });

  it('converts cents to an amount with two decimals', () => {
    expect(formatMoney(1205)).toBe('12.05');
  });
});

describe('days and weeks', () => {
  // Times without a zone are local, so the results don't depend on the time zone.
  it.each([
    ['Sunday belongs to the week before', '2024-03-10T23:59:00', '2024-03-04T00:00:00'],
    ['Monday begins its week', '2024-03-11T00:00:00', '2024-03-11T00:00:00'],
  ])('finds the first day of a week: %s', (_, time, monday) => {
    expect(dates.getFirstDay(at(time))).toBe(at(monday));
    expect(dates.isSameWeek(at(time), at(monday))).toBe(true);
  });

  it('distinguishes today from yesterday', () => {
    setNow('2024-03-10T00:01:00');
    expect(dates.isNowDay(at('2024-03-10T23:00:00'))).toBe(true);
    expect(dates.isSerialDay(at('2024-03-09T23:59:00'))).toBe(true);
    expect(dates.isSerialDay(at('2024-03-08T23:59:00'))).toBe(false);
  });

  it('formats dates', () => {
    const time = at('2024-03-09T05:06:07');
    expect(dates.dateFormatter('YYYY/yy-MM-DD hh:mm:ss', time)).toBe('2024/24-03-09 05:06:07');
    expect(dates.formatDateStr(new Date(time))).toBe('2024-3-9');
  });

  it.each([
    [90_061, 4, '01:01:01:01'],
    [90_061, 3, '25:01:01'],
    [90_061, 2, '1501:01'],
    [-5, 2, '00:00'],
  ])(
    'formats a duration of %d seconds with %d parts, such as hours and minutes',
    (seconds, fields, text) => {
      expect(dates.formatSeconds(seconds, fields)).toBe(text);
    },
  );
});

describe('lifetime of stored values', () => {
  it.each([
    ['from the moment of writing', 1, 60, '2024-12-11T10:00:00', '2024-12-11T10:01:00'],
    ['from the start of the UTC day', 2, 86_400, '2024-12-11T10:00:00Z', '2024-12-12T00:00:00Z'],
    ['from the start of the local week', 3, 3600, '2024-12-11T10:00:00', '2024-12-09T01:00:00'],
    ['from the start of the local month', 4, 86_400, '2024-12-11T10:00:00', '2024-12-02T00:00:00'],
    ['from the start of the next month', 5, 3600, '2024-12-11T10:00:00', '2025-01-01T01:00:00'],
  ])('counts the lifetime of a stored value %s', (_, kind, amount, written, end) => {
    setNow(end);
    expect(dates.expiredSeconds(kind, amount, at(written) / 1000)).toBe(0);
  });

  it('a stored value with an unknown kind of lifetime never expires', () => {
    expect(dates.expiredSeconds(9, 100, 0)).toBe(100);
  });
});
