import { beforeEach, expect, it, vi } from 'vitest';
import { GameConstant } from './GameConstant';
import { GamePlatform } from './GamePlatform';
import { PlatUserData } from './PlatUserData';

/** Answers of the services, one after the other. An undefined one makes the request fail. */
let answers: unknown[];
let asked: string[];
/** Sessions returned by the framework, one per login. */
let sessions: string[];
let account: object | undefined;
const nativePay = vi.fn();
let platform: GamePlatform;

beforeEach(async () => {
  answers = [];
  asked = [];
  sessions = ['old', 'new'];
  account = undefined;
  nativePay.mockReset().mockResolvedValue({ errcode: 0 });
  vi.stubGlobal('wxUserData', new PlatUserData());
  vi.stubGlobal('constantRes', new GameConstant());
  vi.stubGlobal('gameState', { hero: { name: '云', vipLevel: 2 }, serverVO: { name: '一区' } });
  vi.stubGlobal('vq', {
    init() {},
    logout: () => {
      account = undefined;
    },
    loginUser: ({ success, fail }: any) => {
      account ??= sessions.length > 0 ? { openid: 'ann', session_id: sessions.shift() } : undefined;
      if (account) success(account);
      else fail(0, 1, 'no');
    },
    plat: { pay: nativePay },
    gg: {},
  });
  vi.stubGlobal('fetch', async (url: string) => {
    asked.push(url.replace(/&_d=\d+/, ''));
    const answer = answers.shift();
    if (answer === undefined) throw new Error('offline');
    return new Response(typeof answer === 'string' ? answer : JSON.stringify(answer));
  });
  platform = new GamePlatform();
  await platform.login();
});

const buy = (): Promise<unknown> =>
  new Promise((resolve) => {
    const data = { goodsId: 7, rmb: 6, type: 1, name: '元宝', subType: 1, uid: 9, sid: 1 };
    platform.pay({ data, success: () => resolve('paid'), fail: resolve });
  });

const order = { prepayId: '{"orderId":"1"}' };
const expired = { sessionCheck: 0 };

it.each<[string, unknown[], unknown]>([
  ['an order', [order], 'paid'],
  ['an expired login, then an order', [expired, order], 'paid'],
  ['an expired login twice', [expired, expired], { tipMessage: 'session失效，请重新登录' }],
  ['nothing', [], { tipMessage: '接口访问失败，请重试' }],
  ['no JSON', ['<html>'], { tipMessage: '接口访问失败，请重试' }],
  ['null', [null], { tipMessage: '接口返回有误，请重试' }],
  ['an order that is no JSON', [{ prepayId: 'x' }], { tipMessage: '解析接口数据失败' }],
])('handles a purchase when the payment service answers with %s', async (_, replies, outcome) => {
  answers = replies;
  expect(await buy()).toEqual(outcome);
});

it('repeats a request for a payment with the new session after an expired login', async () => {
  answers = [expired, order];
  await buy();
  expect(asked.map((url) => new URL(url, 'http://a').searchParams.get('session'))).toEqual([
    'old',
    'new',
  ]);
  expect(nativePay).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ orderId: '1', count: 1, vipLevel: 2 }),
  );
});

it.each([
  [{ errcode: 5, errmsg: 'no' }, 'no'],
  [{}, undefined],
])('reports a payment as failed if the app ends it with %j', async (result, err) => {
  answers = [order];
  nativePay.mockRejectedValue(result);
  expect(await buy()).toEqual({ tipMessage: '充值失败', err });
});

it('shows no error message for a payment that a newer one has replaced', async () => {
  answers = [order];
  nativePay.mockRejectedValue({ errcode: 102, errmsg: '已发起新的支付' });
  expect(await buy()).toEqual({ err: '已发起新的支付' });
});

it("blocks other purchases for two seconds after an order, until the app's payment page covers the game", async () => {
  const clock = vi.spyOn(performance, 'now').mockReturnValue(1000);
  answers = [order];
  const bought = buy();
  expect(platform.isOrdering).toBe(true);
  await bought;
  const isOrderingAt = (now: number) => clock.mockReturnValue(now) && platform.isOrdering;
  expect([1000, 2999, 3000].map(isOrderingAt)).toEqual([true, true, false]);
  await buy();
  expect(platform.isOrdering).toBe(false);
});

it.each<[string, unknown[], object]>([
  ['the request for an order', [], { tipMessage: '接口访问失败，请重试' }],
  ['the new login', [expired], { tipMessage: 'session失效，login失败，请重新登录' }],
])(
  'gives up a purchase after ten seconds if %s is not answered, and ignores a late answer',
  async (_, replies, outcome) => {
    vi.useFakeTimers();
    const answer = fetch;
    const late = new Promise((resolve) => setTimeout(resolve, 12_000)).then(
      () => new Response(JSON.stringify(order)),
    );
    answers = replies;
    vi.stubGlobal('fetch', (url: string) => (answers.length > 0 ? answer(url) : late));
    globalThis.vq!.loginUser = () => 1;
    const bought = buy();
    await vi.advanceTimersByTimeAsync(9000);
    expect(platform.isOrdering).toBe(true);
    await vi.advanceTimersByTimeAsync(1000);
    expect([await bought, platform.isOrdering]).toEqual([outcome, false]);
    await vi.advanceTimersByTimeAsync(5000);
    expect(nativePay).not.toHaveBeenCalled();
    vi.useRealTimers();
  },
);

it.each([
  ['cannot be reached', []],
  ['answers without JSON', ['<html>']],
  ['answers null', [null]],
])(
  'returns an empty list of game servers if the service that provides the list %s',
  async (_, replies) => {
    answers = replies;
    expect(await platform.requestServerList()).toEqual({ data: { lastWorldIds: [], servers: [] } });
  },
);

it("uses the chosen game server even if the device can't save it", () => {
  const setItem = () => {
    throw new Error('full');
  };
  vi.stubGlobal('localStorage', { setItem, getItem: () => null });
  vi.stubGlobal('externalParam', {});
  platform.other.setLocalStorage('lastSvr', 12);
  expect(platform.other.getLocalStorage('lastSvr')).toBe(12);
});

it('repeats the request for the registration reward for a minute if the service does not grant it', async () => {
  vi.useFakeTimers();
  answers = Array(30).fill({ code: 0 });
  const reward = platform.other.getRegisterReward(9, 1, '云');
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await reward).toBe(false);
  expect(asked).toHaveLength(21);
  vi.useRealTimers();
});
