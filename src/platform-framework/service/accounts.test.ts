/*
 * Checks login, profile upload and account ids by running the whole framework against the test bed
 * and then reading the queries that its endpoints received. Replies and host data must be prepared
 * before the step that uses them, and `bed.settle` has to run before requests started in the
 * background are examined.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { bed } from '../../../test/platformBed';
import { channels } from '../channels';
import type { OwnAccount } from './PlatformLoginService';

/**
 * Looks only at the first request served to the action, and throws if there was none. `__t` is
 * taken out so that the rest can be compared exactly with `toEqual`.
 */
const queryOf = (action: string): Record<string, string> => {
  const { __t, ...query } = Object.fromEntries(bed.endpoints.servedTo(action)[0]!.query);
  return query;
};

describe('the login request', () => {
  // The first two cases expect the same query, so an empty `openid` must be left out just like a
  // missing one.
  it.each([
    ['{"token":"t"}', { is_guest: '0' }],
    ['{"token":"t","openid":""}', { is_guest: '0' }],
    [
      '{"token":"t","openid":"o","isGuest":1,"pkgName":"p","polySdkChannel":"c"}',
      { openid: 'o', pkg_name: 'p', poly_sdk_channel: 'c', is_guest: '1' },
    ],
  ])('sends the user data %s with the login request', async (user, fields) => {
    bed.bridge.loginData = user;
    bed.init();
    await bed.login();
    const login = { c: 'Login', a: 'auth', gameid: '1009', channel: '7103', token: 't' };
    expect(queryOf('Login.auth')).toEqual({ ...login, ...fields });
  });
});

describe('the profile that the host knows', () => {
  const host = { nickName: 'Ann', city: 'Linz', gender: 0 };

  it('after the login, uploads a profile received earlier from the surrounding app if it contains new data', async () => {
    bed.init();
    const updated = vi.fn();
    // Before the login nothing can be uploaded yet, so the profile has to be kept until the login
    // is done. The expected `sex` of `0` also makes sure that a gender of zero is not dropped as
    // if it were missing.
    expect(bed.vq.updateUser({ userInfo: host }, updated)).toBeUndefined();
    await bed.login();
    await bed.settle();
    expect(queryOf('Login.updateUserInfo')).toMatchObject({
      nickname: 'Ann',
      city: 'Linz',
      sex: '0',
    });
    expect(updated).toHaveBeenCalledOnce();
    expect(bed.vq.nickName).toBe('Ann');
  });

  it("does not upload the player's profile if the service has the same data", async () => {
    bed.init();
    await bed.login();
    const updated = vi.fn();
    bed.vq.updateUser({ userInfo: { nickName: 'ann' } }, updated);
    // Checked before `settle`, so the callback must run during the call itself. The wait
    // afterwards gives an unwanted upload time to show up before the list is found empty.
    expect(updated).toHaveBeenCalledOnce();
    await bed.settle();
    expect(bed.endpoints.servedTo('Login.updateUserInfo')).toEqual([]);
  });

  it("sends the player's profile with the activation of the account if the surrounding app requires one", async () => {
    // Replaces the bed's usual login reply. Together with the channel set below, it leads to an
    // account that still needs activation.
    bed.endpoints.reply(/Login.auth/, { errcode: 0, account_id: 'a', session_id: 's' });
    bed.init({ channelid: channels.WECHAT });
    await bed.login();
    const proof = { rawData: 'r', signature: 's', encryptedData: 'e', iv: 'i' };
    const updated = vi.fn();
    bed.vq.updateUser({ userInfo: host, ...proof }, updated);
    await bed.settle();
    expect(queryOf('Login.activateWeiXinUser')).toMatchObject({ rawdata: 'r', iv: 'i' });
    // The activation already carries the profile, so a separate upload would be a second request
    // for the same data.
    expect(bed.endpoints.servedTo('Login.updateUserInfo')).toEqual([]);
    expect(updated).toHaveBeenCalledOnce();
    expect(bed.vq.login.isActived()).toBe(true);
  });

  it('reports an error instead of uploading a profile if the surrounding app provides none', async () => {
    bed.init();
    await bed.login();
    const failed = vi.fn();
    expect(bed.vq.updateUser({}, undefined, failed)).toBe(0);
    expect(failed).toHaveBeenCalledExactlyOnceWith(0, -10000, 'info is NULL');
  });
});

describe('own accounts', () => {
  beforeEach(() => {
    // The pattern matches each of the four login actions below, so one reply serves all cases.
    bed.endpoints.reply(/SelfSdk/, { errcode: 0, token: 'own' });
    bed.init();
  });

  // The cases also fix which data takes precedence: `isanonymous` wins over `isnew`, and a phone
  // number without a code falls back to name and password.
  it.each<[string, OwnAccount, string, object]>([
    ['as a guest', { isanonymous: 1, isnew: 1 }, 'guestLogin', {}],
    ['with a new account', { isnew: 1, id: 'i', pwd: 'p' }, 'registerAccount', { account: 'i' }],
    [
      'with a phone number and a code',
      { phone: '1', sms: '2' },
      'smsLogin',
      { sms_auth_code: '2' },
    ],
    [
      'with a name and a password',
      { phone: '1', id: 'i', pwd: 'p' },
      'login',
      { account: 'i', passwd: 'p' },
    ],
  ])("logs in to the operator's own account system %s", async (_, userinfo, action, fields) => {
    const success = vi.fn();
    bed.vq.login.loginVQ({ userinfo }, success, vi.fn());
    await bed.settle();
    expect(queryOf(`SelfSdk.${action}`)).toMatchObject(fields);
    // The prepared reply contains only the token, so the `openid` in the result must have come
    // from elsewhere.
    expect(success).toHaveBeenCalledWith(
      expect.objectContaining({ token: 'own', openid: 'open-own' }),
    );
    // Logging in to the own account system is followed by the ordinary login request, which still
    // has to say whether the player is a guest.
    expect(queryOf('Login.auth').is_guest).toBe(userinfo.isanonymous ? '1' : '0');
  });

  it.each([
    [undefined, -1000, 'info is null!'],
    [{}, -2000, 'userinfo is null!'],
  ])('refuses to log in without account data (%j)', (info, code, message) => {
    const failed = vi.fn();
    bed.vq.login.loginVQ(info, vi.fn(), failed);
    // There is no waiting here: the refusal must reach the callback before `loginVQ` returns.
    expect(failed).toHaveBeenCalledExactlyOnceWith(0, code, message);
  });
});

it('builds a temporary account id for players who have not logged in', async () => {
  bed.init();
  // Joins channel, game id and the given name. After the login the name is ignored and the real
  // account id is returned.
  expect(bed.vq.makeAccountID('x')).toBe('7103_1009_x');
  await bed.login();
  expect(bed.vq.makeAccountID('x')).toBe('account-ann');
});
