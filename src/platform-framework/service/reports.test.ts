/*
 * Checks which usage reports reach the statistics, with what data, and what becomes of them while
 * the network or the service fails. The tests act on the framework, let time pass and read the
 * received reports from the bed. Failed reports wait in `cachemsg` and are retried on a tick of 5
 * seconds, which explains most of the waiting times here.
 */
import { describe, expect, it, vi } from 'vitest';
import { bed } from '../../../test/platformBed';
import type { LaunchInfo } from '../types';
import type { GameLogService } from './GameLogService';
import { uuid } from './randomIds';

const FLAG = 'vq_online_flags';

/**
 * The kind consists of the two class numbers joined by a slash: `1/3` is `showhide` and `11/31` is
 * `buttonclick`.
 */
const reportsOf = (kind: string) => bed.endpoints.reports.filter((report) => report.kind === kind);
const shownStates = (): number[] => reportsOf('1/3').map(({ body }) => body.num1);

describe('the app in front and in the back', () => {
  it('reports each time when the app is hidden or shown again', async () => {
    bed.init();
    // Must send nothing, because hiding is reported only if the app was last reported as shown.
    // The second `Show` below is dropped as a repetition, which leaves 2, 1, 2.
    bed.vq.gameHide();
    for (const change of ['Show', 'Show', 'Hide', 'Show'] as const) {
      bed.vq[`game${change}`]();
      await bed.settle();
    }
    expect(shownStates()).toEqual([2, 1, 2]);
    expect(bed.stored.get(FLAG)).toBe('2');
  });

  it('if the app is hidden or shown while offline, reports that once when the network is back', async () => {
    bed.init();
    await bed.settle();
    bed.endpoints.disturb(/GameLog/, 'cut');
    bed.vq.gameShow();
    await bed.pass(60_000);
    // After a minute of failed retries there is still one entry, since a report leaves the queue
    // only when it has been delivered.
    expect(bed.vq.gamelog.cachemsg).toMatchObject([{ ext: 2 }]);
    // The flag is stored on delivery, not on the attempt, so storage never claims a state that the
    // statistics have not received.
    expect(bed.stored.has(FLAG)).toBe(false);
    bed.endpoints.recover();
    await bed.pass(60_000);
    expect(shownStates()).toEqual([2]);
    expect(bed.stored.get(FLAG)).toBe('2');
  });

  it('if the app could not report its end last time, reports it after the next start', async () => {
    // Imitates a previous run that was reported as shown but never as hidden.
    bed.stored.set(FLAG, '2');
    bed.init();
    // The report waits in the queue for the first tick, so nothing may arrive after 4 seconds, and
    // it must be there after 5.
    await bed.pass(4000);
    expect(reportsOf('1/3')).toEqual([]);
    await bed.pass(1000);
    // `num1` is a text because it comes straight from storage, and `num2` is -1 in place of a time
    // since the launch.
    expect(reportsOf('1/3').map(({ body }) => body)).toMatchObject([{ num1: '2', num2: -1 }]);
  });
});

describe('reports', () => {
  it('sends no usage reports before the initialisation', async () => {
    bed.vq.gamelog.logButtonClick('bag');
    await bed.settle();
    expect(bed.endpoints.attempts).toEqual([]);
  });

  it('does not repeat usage reports after a refusal by the service', async () => {
    bed.init();
    bed.endpoints.reply(/GameLog/, { errcode: 3 });
    bed.vq.gamelog.logButtonClick('bag');
    await bed.pass(60_000);
    // A refusal is still an answer, so the request counts as delivered. Only a failed request puts
    // a report into the queue.
    expect(reportsOf('11/31')).toHaveLength(1);
  });

  it('repeats a failed usage report with its original data, even if the player has logged in since', async () => {
    bed.endpoints.disturb(/GameLog/, 'cut');
    bed.init();
    await bed.login();
    // Long enough for a retry during the outage, which must leave the report in the queue.
    await bed.pass(9000);
    bed.endpoints.recover();
    await bed.pass(30_000);
    const accounts = bed.endpoints.reports.map(({ query }) => query.get('account_id'));
    // The address is built when the report is made and kept with it. The first report therefore
    // still has an empty account id, although it is delivered after the login.
    expect(accounts).toEqual(['', 'account-ann']);
  });

  it('does not pile up requests for usage reports while the service is unavailable', async () => {
    bed.init();
    await bed.settle();
    bed.endpoints.disturb(/GameLog/, 500);
    for (let click = 0; click < 5; click++) bed.vq.gamelog.logButtonClick(`b${click}`);
    await bed.pass(120_000);
    expect(bed.vq.gamelog.cachemsg).toHaveLength(5);
    // Only the oldest waiting report is under way at any time, so the HTTP client holds one
    // request at most and not five.
    expect(bed.vq.httpClient.getInstance().cachemsg.length).toBeLessThanOrEqual(1);
    bed.endpoints.recover();
    // One report goes out per tick, so five need about 25 seconds, and they arrive in the order of
    // the clicks.
    await bed.pass(60_000);
    const names = reportsOf('11/31').map(({ body }) => body.button_name);
    expect(names).toEqual(['b0', 'b1', 'b2', 'b3', 'b4']);
  });

  type Case = [string, (log: GameLogService) => void, string, object];
  // The body is compared as a whole. A missing detail is sent as an empty text, a missing
  // `button_subname` is left out, and an advert's error is sent as JSON, so the text `x` arrives
  // with its quotes. The last argument of `logAdvInfo` changes `num1` from 2 to 101.
  it.each<Case>([
    [
      'a click with its details',
      (log) => log.logButtonClick('charge', { platform: 'native' }, 'begin'),
      '11/31',
      {
        nickname: '',
        button_name: 'charge',
        button_param: { platform: 'native' },
        button_subname: 'begin',
      },
    ],
    [
      'a plain click',
      (log) => log.logButtonClick('bag'),
      '11/31',
      { nickname: '', button_name: 'bag', button_param: '' },
    ],
    [
      'a banner that failed',
      (log) => log.logAdvInfo('unit', 'main', { code: 1 }, 1),
      '11/21',
      {
        str1: '',
        str2: 'unit',
        num1: 101,
        str3: '{"code":1}',
        activity_id_str: 'main',
        adv_id_state: '0',
      },
    ],
    [
      'a video that failed',
      (log) => log.logAdvInfo('unit', 'main', 'x'),
      '11/21',
      { str1: '', str2: 'unit', num1: 2, str3: '"x"', activity_id_str: 'main', adv_id_state: '0' },
    ],
  ])('sends a usage report about %s', async (_, report, kind, body) => {
    bed.init();
    report(bed.vq.gamelog);
    await bed.settle();
    // Filtering by kind leaves out reports that the initialisation sends by itself.
    expect(reportsOf(kind).map((received) => received.body)).toEqual([body]);
  });

  it('can report usage for another game, and returns to its own game id even after an error', async () => {
    bed.init();
    const { gamelog } = bed.vq;
    gamelog.externalLog(7, 'logButtonClick', 'bag');
    // Replaces the method on this instance, so that the call fails while the other game id is in
    // force.
    gamelog.logMsg = () => {
      throw new Error('broken');
    };
    expect(() => gamelog.externalLog(7, 'logMsg')).toThrow('broken');
    // Without restoring the id on an error, every later report would be filed under game 7.
    expect(gamelog.gameid).toBe(1009);
    await bed.settle();
    // The click reads the id while it is replaced, even though the request is served later.
    expect(reportsOf('11/31')[0]!.query.get('gameid')).toBe('7');
  });

  it('measures the duration of a round from its first start, even if the round is started again', async () => {
    bed.init();
    bed.vq.gameStart(0, 'tower');
    await bed.pass(2000);
    bed.vq.gameStart(2, 'tower');
    await bed.pass(3000);
    // The round lasts 2000 + 3000 = 5000 milliseconds from its first start. Counting from the
    // second one would give 3000.
    bed.vq.gameOver(12, true, 'tower');
    await bed.settle();
    const [, again] = reportsOf('11/4');
    const [over] = reportsOf('11/6');
    // The end of the round must carry the same `str2` as the repeated start, so that the two can
    // be matched.
    expect(over!.body).toMatchObject({ num1: 12, num2: 5000, num3: 1, str2: again!.body.str2 });
  });
});

describe('launch', () => {
  const launch = (query: object, more: Partial<LaunchInfo> = {}): LaunchInfo => ({
    query,
    ...more,
  });
  // Each case expects the channel and the app id. `channel%3Dfair` decodes to `channel=fair` and
  // yields only a channel, while `app9` serves as both. In the third case the explicit channel 5
  // wins over the scene, and the app id comes from the referrer.
  it.each([
    ['a parameter that names a channel', launch({ scene: 'channel%3Dfair' }), ['fair', '']],
    ['any other parameter', launch({ scene: 'app9' }), ['app9', 'app9']],
    [
      'another app',
      launch({ channel: 5, scene: 'x' }, { referrerInfo: { appId: 'app1', extraData: {} } }),
      ['5', 'app1'],
    ],
    ['an advert', launch({ weixinadinfo: 'adv.1.2' }), ['', '']],
  ])(
    'reports the source from which the app was launched: %s',
    async (_, info, [channel, appId]) => {
      // Has to be replaced before `init`, because the first report already contains the launch
      // data.
      bed.vq.plat.getLaunchInfo = () => info;
      bed.init();
      await bed.settle();
      const { query, body } = bed.endpoints.reports[0]!;
      expect([query.get('ad_channel'), query.get('from_appid')]).toEqual([channel, appId]);
      expect(body.ext).toBe(JSON.stringify(info));
      expect(bed.vq.fromID).toBe(appId);
    },
  );

  it("if a friend's shared link has launched the app, accepts the friend's invitation after the login", async () => {
    const query = { sharetype: 'tower', activity_param: 'p1', localuuid: 'id1', inviter_id: 'bob' };
    bed.vq.plat.getLaunchInfo = () => ({ query });
    bed.init();
    await bed.login();
    await bed.settle();
    // A single link leads to two accepted invitations and one report about the inviter. The
    // nickname comes from the player who has just logged in, not from the link.
    const [daily] = bed.endpoints.servedTo('DailyMission.acceptInvite');
    const [achievement] = bed.endpoints.servedTo('AchievementShare.acceptInvite');
    expect(Object.fromEntries(daily!.query)).toMatchObject({
      account_id: 'account-ann',
      inviter_id: 'bob',
      activity_param: 'p1',
      nickname: 'ann',
    });
    expect(achievement!.query.get('relate_achivements')).toBe('[[1001,100]]');
    expect(reportsOf('11/11')[0]!.body).toMatchObject({ str2: 'bob', num1: null, str3: 'id1' });
  });
});

it('creates ids of 32 characters, or in the standard UUID format', () => {
  // Just below 1, so each choice falls on the last character: 0.9999 × 62 rounds down to 61, which
  // is `z`, and 0.9999 × 16 to 15, which is `F`. In the standard format the 4 is fixed, and the
  // variant becomes `B`, the last of its four options.
  vi.spyOn(Math, 'random').mockReturnValue(0.9999);
  expect(uuid(32)).toBe('z'.repeat(32));
  expect(uuid()).toBe('FFFFFFFF-FFFF-4FFF-BFFF-FFFFFFFFFFFF');
  // Gives `Math.random` back its real behaviour, which would otherwise stay constant for code that
  // runs later.
  vi.restoreAllMocks();
});
