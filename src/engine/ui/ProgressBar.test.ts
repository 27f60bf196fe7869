/*
 * Checks the mask that cuts the fill of a progress bar and the title beside it, first for fixed
 * values, then halfway through and at the end of a tween.
 */
import { expect, it, vi } from 'vitest';
import { stepFrames, useSteppedClock } from '../../../test/frames';
import { type BarProps, bar, shape, textStyle } from './layout';
import { make } from './make';
import './ui';

/**
 * The fill is 110 - 5 - 5 = 100 pixels wide, so its visible width equals the percentage.
 */
const barOf = (props: BarProps) =>
  make(
    bar({ w: 110, h: 20, ...props })({
      m_bar: shape({ x: 5, y: 0, right: 5, h: 20 }),
      m_barV: shape({ x: 0, y: 0, w: 4, bottom: 0 }),
      title: textStyle({ size: 10 })('', { center: true }),
    }),
  );

it.each<[string, BarProps, string, number, number]>([
  ['with a percentage', { value: 30 }, '30%', 30, 0],
  ['with a value above the maximum', { value: 150, titleType: 'both' }, '150/100', 100, 0],
  ['with a maximum of zero', { value: 30, max: 0, titleType: 'value' }, '30', 0, 0],
  ['from right to left', { value: 25, max: 50, titleType: 'max', reverse: true }, '50', 50, 50],
])('fills a progress bar and writes its text: %s', (_, props, title, width, x) => {
  const made = barOf(props);
  made.settleLayout();
  // A full bar has no mask, so null counts as width 100 at x 0.
  const area = made.m_bar.display.mask as { x: number; width: number } | null;
  expect([made.title, area?.width ?? 100, area?.x ?? 0]).toEqual([title, width, x]);
});

it('animates a progress bar to a new value, and lets the screen provide the text', () => {
  useSteppedClock();
  stepFrames(16);
  const made = barOf({ titleType: 'value' });
  made.tweenTo(50, 1);
  stepFrames(500, 100);
  // `value` is the target from the start, while the title follows the moving value.
  expect([made.title, made.value]).toEqual(['25', 50]);
  made.showDes = vi.fn();
  stepFrames(500, 100);
  expect(made.showDes).toHaveBeenLastCalledWith(50, 100);
  // Once `showDes` is set, tween steps no longer write the title, so it keeps its halfway text.
  expect(made.title).toBe('25');
  vi.useRealTimers();
});
