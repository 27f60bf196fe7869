import { afterEach, expect, test, vi } from 'vitest';
import { resetPlatformFlags } from '#framework/core/platform';
import { NetBase } from '#framework/net/NetBase';
import { channelId } from '../start/channelId';
import { advertId, followMiniGameHost, getLaunchChannelID } from './miniGameHost';

function playOn(name: string, host?: object): void {
  vi.stubGlobal('platform', { name, isDev: false });
  vi.stubGlobal('wx', host);
  resetPlatformFlags();
}

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  resetPlatformFlags();
});

test.each([
  ['native', 'web'],
  ['web_kfo', 'webKFO'],
  ['7106', '7106'],
  ['7016', '7016'],
  ['baidu', 'baidugame'],
])('assigns players on the platform "%s" to the distribution channel "%s"', (name, id) => {
  playOn(name);
  expect(channelId()).toBe(id);
});

test('reconnects only after a long absence, and reports the advertisement that led to the game', () => {
  const rules: Record<string, () => void> = {};
  let microseconds = 1;
  playOn('wxgame', {
    onShow: (rule: () => void) => Object.assign(rules, { show: rule }),
    onHide: (rule: () => void) => Object.assign(rules, { hide: rule }),
    getPerformance: () => ({ now: () => microseconds }),
    getLaunchOptionsSync: () => ({ query: { weixinadinfo: 'spring' } }),
  });
  const net = { close: vi.fn(), connect: vi.fn() };
  vi.spyOn(NetBase, 'getInstance').mockReturnValue(net as never);
  followMiniGameHost();
  for (const absence of [4_999_999, 5_000_000]) {
    rules.hide!();
    microseconds += absence;
    rules.show!();
  }
  expect(net.connect).toHaveBeenCalledTimes(1);
  getLaunchChannelID();
  expect(advertId).toBe('spring');
});
