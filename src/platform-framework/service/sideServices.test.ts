import { describe, expect, it } from 'vitest';
import { bed } from '../../../test/platformBed';
import type { PlatformFacade } from '../facade/PlatformFacade';
import type { Failure } from '../types';

type Call = (vq: PlatformFacade, success: (...result: any[]) => void, failure: Failure) => void;

const outcome = async (call: Call): Promise<unknown[]> => {
  const heard: unknown[] = [];
  const hear =
    (how: string) =>
    (...values: unknown[]) =>
      heard.push(how, ...values);
  call(bed.vq, hear('ok'), hear('failed'));
  await bed.settle();
  return heard;
};

describe('what the services answer', () => {
  const rank: Call = (vq, success, failure) => vq.rank.updateRank(5, success, failure);
  const own = { score: 5, nickname: 'ann', avatar: expect.any(String) };
  const cases: [string, Call, object, unknown[]][] = [
    ['gifts', (vq, ok, no) => vq.goods.giftList(ok, no), { errcode: 0, result: [1] }, ['ok', [1]]],
    [
      'gifts with a text as code',
      (vq, ok, no) => vq.goods.giftList(ok, no),
      { errcode: '0' },
      ['failed', 0, '0', undefined],
    ],
    [
      'a first rank',
      rank,
      { errcode: 0, userRank: 0, userScore: 5 },
      ['ok', [{ ...own, rank: 1 }]],
    ],
    [
      'a rank among others',
      rank,
      { errcode: 0, userRank: 1, userScore: 5, preRecord: { rank: 0 }, nextRecord: { rank: 2 } },
      ['ok', [{ rank: 1 }, { ...own, rank: 2 }, { rank: 3 }]],
    ],
    [
      'a rank list without records',
      (vq, ok, no) => vq.rank.reqRankList(ok, no),
      { errcode: 0 },
      ['failed', 0, -1, 'ranklist is not obj'],
    ],
    [
      'an invitation accepted before',
      (vq, ok, no) => vq.share.acceptInvite('b', 'bob', ok, no),
      { errcode: 2 },
      ['ok'],
    ],
    [
      'a daily invitation refused',
      (vq, ok, no) => vq.share.acceptDailyInvite('p', 'bob', ok, no),
      { errcode: 2, errmsg: 'no' },
      ['failed', 0, 2, 'no'],
    ],
    [
      'attachments',
      (vq, ok, no) => vq.mail.reqGetAttachment(7, ok, no),
      { errcode: '0' },
      ['ok', [7]],
    ],
    [
      'mails without a list',
      (vq, ok, no) => vq.mail.reqMailList(ok, no),
      { errcode: 0 },
      ['failed', 0, -1, 'maillist is not obj'],
    ],
  ];

  it.each(cases)(
    "interprets the reply of the operator's server about %s",
    async (_, call, answer, expected) => {
      bed.init();
      await bed.login();
      bed.endpoints.reply(/gift|games|Fission|DailyMission|Mail/, answer);
      expect(await outcome(call)).toEqual(expected);
    },
  );
});

describe('requests', () => {
  it.each<[string, Call, string, string]>([
    [
      'for an order id',
      (vq) => vq.recharge.__Recharge('a', 1, 2, 'n', 6, 'item', 'sig'),
      'Pay.getOrderId',
      'accountid=a&serverid=1&roleid=2&rolename=n&price=6&sign=sig&itemid=item',
    ],
    [
      'for a challenge in the ranking',
      (vq, ok) => vq.rank.rankChallenge(0, ok),
      '/api/games/rank/challenge/0/account-ann/10',
      '',
    ],
    [
      'for the number of invited friends',
      (vq) => vq.share.queryAchievementShareStat([1, 2]),
      'AchievementShare.getInviteeNum',
      'session_id=session-ann&account_id=account-ann&achievement_ids=1%2C2',
    ],
  ])('sends a request %s with its fields', async (_, call, action, query) => {
    bed.init();
    await bed.login();
    await outcome(call);
    const { query: sent } = bed.endpoints.servedTo(action)[0]!;
    for (const key of ['c', 'a', '__t']) sent.delete(key);
    expect(sent.toString()).toBe(query);
  });

  it('requests for gifts contain the account and the session of the player', async () => {
    bed.init();
    await bed.login();
    await outcome((vq, ok) => vq.goods.itemExchange(3, '123', ok));
    const [request] = bed.endpoints.servedTo('/api/gift/goods');
    expect(JSON.parse(request!.body)).toEqual({
      accountId: 'account-ann',
      sessionId: 'session-ann',
      recordId: 3,
      phone: '123',
    });
  });

  it.each<[string, Call]>([
    ['mails', (vq, ok, no) => vq.mail.reqMailList(ok, no)],
    ['gifts', (vq, ok, no) => vq.goods.reqExchange(1, 1, ok, no)],
    ['ranks', (vq, ok, no) => vq.rank.updateRank(1, ok, no)],
  ])('refuses requests for %s before the initialisation', async (_, call) => {
    expect(await outcome(call)).toEqual(['failed', 0, -1234, 'not inited!']);
    expect(bed.endpoints.attempts).toEqual([]);
  });
});
