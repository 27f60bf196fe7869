import { describe, expect, it, vi } from 'vitest';
import { bed } from '../../test/platformBed';

const configure = (values: Record<string, unknown>): void => {
  const list = Object.entries(values).map(([key, value]) => ({ key, value }));
  bed.endpoints.reply(/^Config.read$/, { errcode: 0, KVList: JSON.stringify(list) });
};

describe('start', () => {
  it('reports launch and login, and keeps the session alive', async () => {
    configure({ statInvTime: 2000 });
    bed.init();
    const account = await bed.login();
    await bed.settle();
    expect(account).toMatchObject({ openid: 'open-ann', session_id: 'session-ann' });
    expect(bed.endpoints.reports.map(({ kind }) => kind)).toEqual(['1/1', '11/1']);
    expect(bed.endpoints.reports[0]!.body.ext).toBeNull();
    expect(bed.endpoints.servedTo('Stat.updateSession')).toHaveLength(1);
    await bed.pass(6000);
    expect(bed.endpoints.servedTo('Stat.updateSession')).toHaveLength(4);
  });

  it('saves a new id for the device, and tries again later if that fails', async () => {
    const { setItem } = localStorage;
    localStorage.setItem = () => {
      throw new Error('full');
    };
    bed.init();
    expect(bed.vq.localUUID).toMatch(/^[0-9A-Za-z]{32}$/);
    localStorage.setItem = setItem;
    expect(bed.stored.has('vq_game_localuuid')).toBe(false);
    await bed.pass(5000);
    expect(bed.stored.get('vq_game_localuuid')).toBe(bed.vq.localUUID);
  });

  it('a second initialisation replaces the callbacks, but does not load the server settings again', async () => {
    bed.init();
    await bed.settle();
    const onServerConfig = vi.fn();
    const cfgsuccesscb = vi.fn();
    const onLogin = vi.fn();
    bed.init({ response: { onServerConfig, onLogin }, cfgsuccesscb });
    expect(cfgsuccesscb).toHaveBeenCalledWith(bed.vq.gg.basecfg);
    await bed.login();
    expect(onLogin).toHaveBeenCalledOnce();
    expect(bed.endpoints.servedTo('Config.read')).toHaveLength(1);
  });
});

describe('server configuration', () => {
  it('loads the server settings before the login, and enables or disables features accordingly', async () => {
    configure({
      version: '2.1',
      openPay: 1,
      openAD: '0',
      blackTech: 1,
      ext_json_cfg: '{"prePayUrl":"x"}',
      share_waitsec: 4,
    });
    bed.init();
    expect(bed.vq.isVerify).toBeUndefined();
    await bed.settle();
    const [request] = bed.endpoints.servedTo('Config.read');
    expect([...request!.query.keys()]).toEqual(['c', 'a', 'gameid', 'channel', '__t']);
    expect(bed.vq.isVerify).toBe(false);
    expect(bed.vq.gg.basecfg).toMatchObject({ _serverversion: '2.1', openPay: 1, _reborntype: -1 });
    expect(bed.vq.gg.extcfg).toEqual({ prePayUrl: 'x' });
    expect(bed.vq.plat.SHARE_TIME).toBe(4000);
  });

  it('assumes that the app is in review unless the server settings say otherwise, and ignores damaged parts', async () => {
    configure({ ext_json_cfg: '{broken', openPay: 1 });
    bed.init();
    await bed.settle();
    expect(bed.vq.isVerify).toBe(true);
    expect(bed.vq.gg.extcfg).toEqual({});
    expect(bed.vq.gg.basecfg!.openPay).toBe(1);
  });

  it.each([
    ['no JSON', 'nonsense', [0, -1, 'nonsense']],
    ['a list that is no JSON', '{"errcode":0,"KVList":"["}', [0, -1, 'kvlist is not obj']],
    ['an object instead of a list', '{"errcode":0,"KVList":"{}"}', [0, -1, '']],
    ['a refusal', '{"errcode":7,"errmsg":"no"}', [0, 7, 'no']],
  ])(
    'reports invalid server settings (%s), but still allows a login and another attempt',
    async (_, text, reason) => {
      bed.endpoints.reply(/^Config.read$/, text);
      const cfgfailcb = vi.fn();
      bed.init({ cfgfailcb });
      await bed.settle();
      expect(cfgfailcb).toHaveBeenCalledExactlyOnceWith(...reason);
      expect(await bed.login()).toMatchObject({ openid: 'open-ann' });
      bed.endpoints.recover();
      bed.init();
      await bed.settle();
      expect(bed.vq.isVerify).toBe(false);
    },
  );
});

describe('login', () => {
  it('can cancel and repeat a login', async () => {
    bed.init();
    bed.bridge.cancelledLogins = 2;
    expect(await bed.login()).toEqual([-1, 0, 'user cancel']);
    expect(await bed.login()).toEqual([-1, 0, 'user cancel']);
    expect(await bed.login()).toMatchObject({ openid: 'open-ann' });
    await bed.settle();
    const kinds = bed.endpoints.reports.map(({ kind }) => kind);
    expect(kinds).toEqual(['1/1', '1/5', '1/5', '11/1']);
  });

  it.each(['no json', 'null', '[]', '"text"'])(
    'the login fails if the surrounding app sends invalid user data (%s)',
    async (text) => {
      bed.init();
      const { loginData } = bed.bridge;
      bed.bridge.loginData = text;
      expect(await bed.login()).toEqual([-1, 0, 'login data err']);
      bed.bridge.loginData = loginData;
      expect(await bed.login()).toMatchObject({ openid: 'open-ann' });
    },
  );

  it("takes only the data of the user from the app's reply to the login, and ignores callbacks in it", async () => {
    bed.init();
    bed.bridge.loginData = '{"token":"eve","successcb":1,"failcb":1}';
    expect(await bed.login()).toMatchObject({ openid: 'open-eve' });
  });

  it('returns the login result only to the latest of the waiting callers, and immediately to later callers', async () => {
    bed.init();
    const [first, second, third, cfgsuccess] = [vi.fn(), vi.fn(), vi.fn(), vi.fn()];
    expect(bed.vq.loginUser({ success: first })).toBe(0);
    expect(bed.vq.loginUser({ success: second })).toBe(1);
    await bed.settle();
    expect(first).not.toHaveBeenCalled();
    expect(second).toHaveBeenCalledOnce();
    expect(bed.vq.loginUser({ success: third, cfgsuccess })).toBe(0);
    expect(third).toHaveBeenCalledExactlyOnceWith(bed.vq.accountobj);
    expect(cfgsuccess).toHaveBeenCalledExactlyOnceWith(bed.vq.gg.sharecfg);
  });

  it('sends a new login request after a logout', async () => {
    bed.init();
    await bed.login();
    bed.vq.logout();
    await bed.login();
    expect(bed.endpoints.servedTo('Login.auth')).toHaveLength(2);
  });

  it('reports a failed login request after the third attempt', async () => {
    bed.init();
    bed.endpoints.disturb(/^Login.auth$/, 500);
    const answer = bed.login();
    await bed.pass(9000);
    expect(await answer).toEqual([500, 0, 'Internal Server Error']);
    expect(bed.endpoints.attempts.filter((action) => action === 'Login.auth')).toHaveLength(3);
  });

  it.each([500, 'silence', 'cut'] as const)(
    'the login succeeds even if all other services are unavailable (%s)',
    async (trouble) => {
      bed.endpoints.disturb(/^(?!Config|Login)/, trouble);
      bed.init();
      expect(await bed.login()).toMatchObject({ openid: 'open-ann' });
      await bed.pass(60_000);
      expect(bed.vq.loginUser()).toBe(0);
    },
  );

  it('the login succeeds even if services that are told about it throw errors', async () => {
    bed.init();
    const broken = (): never => {
      throw new Error('broken');
    };
    bed.vq.notify.setAccountID = broken;
    bed.vq.gamelog.logLoginSuccess = broken;
    bed.vq.adshare.loginOver = broken;
    expect(await bed.login()).toMatchObject({ openid: 'open-ann' });
    expect(bed.faults.splice(0)).toHaveLength(3);
  });

  it("takes the server's time from the reply to the login", async () => {
    bed.endpoints.reply(/^Login.auth$/, { errcode: '0', account_id: 'a', server_time: 1000 });
    bed.init();
    await bed.login();
    await bed.pass(1500);
    expect(bed.vq.getServerNowTime()).toBe(1001.5);
  });
});

describe('game-info handlers', () => {
  const recorder = () => {
    const heard: string[] = [];
    const handler = new Proxy({}, { get: (_, name) => () => heard.push(String(name)) });
    return { heard, handler };
  };

  it.each(['directly', 'over the bus'])(
    'a handler that is added after the login immediately receives the current data (added %s)',
    async (way) => {
      bed.init();
      await bed.login();
      const { heard, handler } = recorder();
      if (way === 'directly') bed.vq.addHandler(handler);
      else bed.vq.notification.emit('vq_gameinfo_handler_binding', handler);
      expect(heard).toEqual(['onVQInit', 'onVQAccountID', 'onVQLocalUUID', 'onVQNickName']);
      expect(bed.vq.addHandler(handler)).toBe(true);
      bed.vq.gameShow();
      expect(heard.slice(4)).toEqual(['onVQGameShow']);
      bed.vq.notification.emit('vq_gameinfo_handler_unbinding', handler);
      bed.vq.gameHide();
      expect(heard).toHaveLength(5);
    },
  );
});

describe('payment', () => {
  it.each([
    ['{"errcode":0}', { resolved: { errcode: 0 } }],
    ['{"order":"1"}', { resolved: { order: '1' } }],
    ['{"errcode":5,"errmsg":"no"}', { rejected: { errcode: 5, errmsg: 'no' } }],
    ['abc', { rejected: { errcode: 101, errmsg: '解析支付结果出错' } }],
    ['null', { rejected: { errcode: 101, errmsg: '解析支付结果出错' } }],
  ])('ends a payment if the app answers with %s', async (text, outcome) => {
    bed.bridge.payResult = text;
    const result = await bed.vq.plat.pay({ orderId: '1' }).then(
      (resolved) => ({ resolved }),
      (rejected) => ({ rejected }),
    );
    expect(result).toEqual(outcome);
    expect(bed.bridge.calls).toEqual([{ name: 'pay', text: '{"orderId":"1"}' }]);
  });

  it('a new payment cancels one that is still running', async () => {
    bed.bridge.payResult = '{"errcode":0}';
    const first = bed.vq.plat.pay({});
    const second = bed.vq.plat.pay({});
    await expect(first).rejects.toMatchObject({ errcode: 102 });
    await expect(second).resolves.toEqual({ errcode: 0 });
  });
});

describe('the app around the page', () => {
  it('calls functions of the surrounding app, such as vibration, by their names', () => {
    bed.init();
    bed.vq.gameVibrate();
    bed.vq.gameVibrateLong();
    bed.vq.plat.PTShowToast('hello');
    bed.vq.plat.reportRoleInfo({ job: 1 });
    expect(bed.bridge.calls).toEqual([
      { name: 'vibrate', text: '0' },
      { name: 'vibrate', text: '1' },
      { name: 'showToast', text: 'hello' },
      { name: 'reportRoleInfo', text: '{"job":1}' },
    ]);
  });

  it.each(['loginOut', 'changeAccount'])(
    "reloads the game after the app's message %s",
    async (message) => {
      const reload = vi.fn();
      vi.stubGlobal('location', { reload });
      bed.init();
      await bed.login();
      bed.bridge.answer(message);
      await bed.settle();
      vi.unstubAllGlobals();
      expect(reload).toHaveBeenCalledOnce();
    },
  );
});
