/*
 * Checks which size ResizeMgr reports to its callbacks and which top offset it takes from
 * different hosts. Each test gets a new stage and creates its manager with `started`, which first
 * stubs the globals that the offset depends on.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Stage } from '#engine/display/Stage';
import { platformFlags, resetPlatformFlags } from '../core/platform';
import { upperLayers } from '../upperLayers';
import { ResizeMgr } from './ResizeMgr';

let stage: Stage;

beforeEach(() => {
  stage = new Stage();
  vi.spyOn(upperLayers, 'getLiuHaiHeight').mockReturnValue(50);
  vi.spyOn(console, 'info').mockImplementation(() => {});
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  resetPlatformFlags();
});

/**
 * The stubs have to exist before `init`, which calculates the offset once and doesn't update it on
 * a resize.
 */
function started(name: string, host?: string, info?: unknown): ResizeMgr {
  vi.stubGlobal('platform', { name, isDev: false });
  if (host) vi.stubGlobal(host, { getSystemInfoSync: () => info });
  resetPlatformFlags();
  const manager = new ResizeMgr();
  manager.init(stage);
  return manager;
}

it("tells each screen the size of the area below the phone's notch, immediately and after every change", () => {
  const manager = started('native');
  const screen = vi.fn();
  manager.add(screen, stage);
  manager.add(screen, stage);
  manager.add(screen, stage, false);
  // The height is 1136 - 50 = 1086. The second `add` stores nothing new but still calls back, and
  // the third doesn't call because `callNow` is false.
  expect(screen.mock.calls).toEqual([
    [640, 1086],
    [640, 1086],
  ]);
  stage.setWindowSize(320, 600);
  // Only one more call, because the three additions left a single entry.
  expect(screen).toHaveBeenCalledTimes(3);
  // The window is scaled by 640 / 320 = 2, so its height of 600 becomes 1200, less the offset of
  // 50.
  expect(screen).toHaveBeenLastCalledWith(640, 1150);
  expect([manager.remove(screen, stage), manager.remove(screen, stage)]).toEqual([true, false]);
  stage.setWindowSize(320, 700);
  expect(screen).toHaveBeenCalledTimes(3);
});

describe('the top offset', () => {
  // The stage is 1136 high, twice the 568 of these hosts, so a notch of 20 becomes 40, plus the
  // fixed 35.
  it.each([
    ['inside a chat app', 'wxgame', 'wx', { system: 'iOS 14' }, 50],
    ['a safe area as JSON text', 'xiaomi', 'qg', '{"safeArea":{"top":30,"height":568}}', 60],
    ['a given notch height', 'oppo', 'qg', { notchHeight: 20, screenHeight: 568 }, 75],
    ['no notch', 'oppo', 'qg', { notchHeight: 0, screenHeight: 568 }, 0],
  ])("leaves room for the phone's notch at the top: %s", (_, name, host, info, offset) => {
    expect(started(name, host, info).offsetY).toBe(offset);
    expect(platformFlags().isWxIOS).toBe(name === 'wxgame');
  });
});
