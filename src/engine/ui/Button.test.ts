/*
 * Builds a small screen with a push button, two tab buttons and a checkbox, and operates it
 * through `Touches` as a finger would. The clock is stepped by hand, so the animation of a press
 * can be checked at its end. The screen is made anew for each test, since the tests change its
 * pages, scales and selection.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { stepFrames, useSteppedClock } from '../../../test/frames';
import { Stage } from '../display/Stage';
import { Touches } from '../touch/Touches';
import { button, component, pages, textStyle } from './layout';
import { make } from './make';
import './ui';

const state = pages('up', 'down', 'on', 'off');
const text = textStyle({ size: 20 });
const Push = button({ w: 100, h: 50 })({ title: text('', { center: true }) });
const Tab = button({ w: 100, h: 50, mode: 'radio' })({ m_state: state });
const tab = pages('a', 'b');
const Screen = component({ w: 300, h: 100 })({
  m_tab: tab,
  m_push: Push('挑战', { x: 0, y: 0 }),
  m_a: Tab({ x: 100, y: 0, turns: tab.is('a') }),
  m_b: Tab({ x: 200, y: 0, turns: tab.is('b') }),
  m_check: Tab({ x: 0, y: 50, mode: 'check' }),
});

let screen: ReturnType<typeof make<typeof Screen>>;
let touches: Touches;
beforeEach(() => {
  useSteppedClock();
  stepFrames(16);
  const stage = new Stage();
  touches = new Touches(stage);
  screen = make(Screen);
  stage.addChild(screen.display);
  stepFrames(16);
});
afterEach(() => {
  vi.useRealTimers();
});

function tap(x: number, y: number): void {
  touches.begin(0, x, y);
  touches.end(0, x, y);
}

it('enlarges a button while it is pressed, and restores its normal scale afterwards, even if that has changed', () => {
  const { m_push } = screen;
  const scales = () => [m_push.tweenScaleX, m_push.tweenScaleY, m_push.x, m_push.display.x];
  touches.begin(0, 50, 25);
  stepFrames(100, 25);
  // The button grows around its centre: 20 more units of width move the left edge of the display
  // by -10, while `x` stays 0. At twice the width, below, the edge moves by -50.
  expect(scales()).toEqual([1.2, 1.2, 0, -10]);
  // Setting `scaleX` during the press also replaces the scale to which the button returns, so the
  // release leads to 2 and not to 1.
  m_push.scaleX = 2;
  touches.end(0, 50, 25);
  stepFrames(100, 25);
  expect(scales()).toEqual([2, 1, 0, -50]);
  expect([m_push.originalScaleX, m_push.titleObject?.text]).toEqual([2, '挑战']);
});

it('a tap on a tab button opens its page, and only the tab button of the open page looks selected', () => {
  const seen = () => [screen.m_tab.page, screen.m_a.m_state.page, screen.m_b.m_state.page];
  expect(seen()).toEqual(['a', 'on', 'up']);
  tap(250, 25);
  expect(seen()).toEqual(['b', 'up', 'on']);
  screen.m_tab.index = -1;
  expect(seen()).toEqual([undefined, 'up', 'up']);
});

it('a checkbox sends "change" when the player changes it, but not when code does', () => {
  const changed = vi.fn();
  const { m_check } = screen;
  m_check.on('change', () => changed(m_check.selected));
  // This selects the box without an event. The two taps then turn it off and on again, which gives
  // the calls `false` and `true`.
  m_check.selected = true;
  tap(50, 75);
  tap(50, 75);
  expect(changed.mock.calls).toEqual([[false], [true]]);
});

it('a disabled button ignores taps and shows its design for this state, or turns grey if it has none', () => {
  const tapped = vi.fn();
  const { m_check, m_push } = screen;
  for (const each of [m_check, m_push]) {
    each.onClick(tapped);
    each.enabled = false;
  }
  tap(50, 75);
  tap(50, 25);
  expect(tapped).not.toHaveBeenCalled();
  // The checkbox has a page `off`, so it gets no filter. The push button has no pages for its
  // states and is turned grey by a filter.
  expect([m_check.m_state.page, m_check.display.filters?.length]).toEqual(['off', 0]);
  expect(m_push.display.filters?.length).toBe(1);
  m_check.enabled = true;
  expect(m_check.m_state.page).toBe('up');
});
