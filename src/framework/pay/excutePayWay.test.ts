/*
 * Runs `excutePayWay` against a stubbed `platform` whose `pay` only records the request, so a test
 * can settle the purchase itself and check which tips appear. `start` sets up the globals for one
 * case and then buys, while the hooks fill `Core` before each test and clear it afterwards.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { PayRequest } from '#boot/adapter/GamePlatform';
import { Core } from '../core/Core';
import { resetPlatformFlags } from '../core/platform';
import * as tips from '../tips/SystemTips';
import { excutePayWay } from './excutePayWay';

const tip = vi.spyOn(tips, 'showClientTips');
const pay = vi.fn((_request: PayRequest) => {});

beforeEach(() => {
  tip.mockReset();
  pay.mockReset();
  Object.assign(Core, { hero: { id: 7 }, serverVO: { id: 1 } });
});
afterEach(() => {
  vi.unstubAllGlobals();
  resetPlatformFlags();
  Object.assign(Core, { hero: undefined, serverVO: undefined });
});

function start(openPay: number | undefined, isDev = false, vqChannelId = 7103): void {
  vi.stubGlobal('platform', { name: 'native', isDev, vqChannelId, pay });
  // Without `openPay` there is no `vq` at all, which counts as open, whereas 0 yields settings
  // that close payments.
  vi.stubGlobal('vq', openPay === undefined ? undefined : { gg: { basecfg: { openPay } } });
  // Must come between the stubs and the purchase, so that the flags reflect this case's platform.
  resetPlatformFlags();
  excutePayWay(6, 1001, '60元宝', 5);
}

it.each([
  ['enabled', 1, false, true],
  ['no setting', undefined, false, true],
  ['disabled', 0, false, false],
  ['disabled, which does not apply to developers', 0, true, true],
])('allows purchases unless the server settings disable them: %s', (_, openPay, isDev, isPaid) => {
  start(openPay, isDev);
  expect(pay).toHaveBeenCalledTimes(isPaid ? 1 : 0);
  expect(tip.mock.calls).toEqual(isPaid ? [] : [['充值服务维护中， 请稍候再试.']]);
});

it('passes a purchase to the payment service of the platform, and tells the player the result', () => {
  start(1);
  const [{ data, success, fail }] = pay.mock.lastCall!;
  // `start` passes no `subType`, so the 1 is the default.
  const goods = { goodsId: 1001, rmb: 6, type: 5, name: '60元宝', subType: 1 };
  expect(data).toEqual({ ...goods, uid: 7, sid: 1 });
  success();
  fail({ tipMessage: '已取消' });
  expect(tip.mock.calls).toEqual([['支付成功'], ['已取消']]);
});

it('shows no message about the result of a purchase on platforms that show one themselves', () => {
  // 7110 equals `REPORTING_CHANNEL`, unlike the default 7103, so `success` skips its tip.
  start(1, false, 7110);
  pay.mock.lastCall![0].success();
  expect(tip).not.toHaveBeenCalled();
});

it('asks the player to wait while another purchase begins', () => {
  start(1);
  // Changes the stub after the first purchase, so only the second call is turned away.
  Object.assign(globalThis.platform!, { isOrdering: true });
  excutePayWay(6, 1001, '60元宝');
  expect(pay).toHaveBeenCalledOnce();
  expect(tip.mock.calls).toEqual([['正在发起支付，请稍候']]);
});
