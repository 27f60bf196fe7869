/*
 * Checks how notices are fetched, ordered, renewed and stored, with the server's time fixed by the
 * login reply. Each test prepares a list, starts the framework and then lets time pass on the bed
 * until the next request, which is due after 600 seconds.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { bed } from '../../../test/platformBed';

const DAY = 86_400;
const NOW = 1_700_000_000;

beforeEach(() => {
  bed.endpoints.reply(/Login.auth/, {
    errcode: 0,
    account_id: 'a',
    session_id: 's',
    server_time: NOW,
  });
});

const serve = (...msglist: object[]): void =>
  bed.endpoints.reply(/getMsgList/, { errcode: 0, msglist });
/**
 * Counts attempts rather than served requests, so a request that fails would be included.
 */
const polls = (): number =>
  bed.endpoints.attempts.filter((action) => action === 'MsgQueue.getMsgList').length;
const start = async (): Promise<void> => {
  bed.init();
  await bed.login();
  await bed.settle();
};

describe('notices', () => {
  it.each([
    ['seconds', 1],
    ['milliseconds', 1000],
  ])(
    "shows the server's notices in turn, updates changed ones and removes expired ones (times in %s)",
    async (_, unit) => {
      // Limits on both sides: notice 2 is 86,390 seconds old and stays, notice 3 is 86,410 seconds
      // old and exceeds the day, and notice 4 expired one second ago.
      serve(
        { msg_id: 1, content: 'late', sendtime: (NOW - 10) * unit },
        { msg_id: 2, content: 'early', sendtime: (NOW - DAY + 10) * unit },
        { msg_id: 3, content: 'old', sendtime: (NOW - DAY - 10) * unit },
        { msg_id: 4, content: 'over', sendtime: NOW * unit, expiretime: (NOW - 1) * unit },
      );
      await start();
      const { notify } = bed.vq;
      const turn = (): string[] => [notify.getOneMsg(), notify.getOneMsg(), notify.getOneMsg()];
      // The oldest notice comes first, and after the last one the turn starts again.
      expect(turn()).toEqual(['early', 'late', 'early']);
      // The id is now a text, yet it must match the number 1 from before, or the notice would
      // appear twice.
      serve({ msg_id: '1', content: 'changed', sendtime: (NOW - 10) * unit });
      const onVQNotifyMsg = vi.fn();
      bed.vq.addHandler({ onVQNotifyMsg });
      await bed.pass(600_000);
      expect(onVQNotifyMsg).toHaveBeenCalledExactlyOnceWith(notify.msglist, notify);
      // By now `early` is 86,990 seconds old, beyond one day, and it is not in the new reply
      // either.
      expect(notify.msglist.map(({ content }) => content)).toEqual(['changed']);
      expect(JSON.parse(bed.stored.get('vq_notify_msg')!)).toEqual(notify.msglist);
    },
  );

  it('returns an empty text as long as the server has sent no notices', async () => {
    await start();
    expect(bed.vq.notify.getOneMsg()).toBe('');
    serve({ msg_id: 1, content: 'first', sendtime: NOW });
    await bed.pass(600_000);
    expect(bed.vq.notify.getOneMsg()).toBe('first');
  });

  it('does not request notices more often if the timer for the requests is started several times', async () => {
    await start();
    for (let reset = 0; reset < 3; reset++) bed.vq.notify.resetMsglist();
    await bed.settle();
    // Taken after settling, so that requests sent by the resets themselves are not counted. If
    // each reset left a timer running, three periods would bring at least nine requests instead of
    // three.
    const before = polls();
    await bed.pass(3 * 600_000);
    expect(polls()).toBe(before + 3);
  });

  it('repeats the request for notices after a few seconds if the reply contains no list', async () => {
    bed.endpoints.reply(/getMsgList/, { errcode: 0 });
    await start();
    await bed.pass(20_000);
    // The request from the start plus two repeats within 20 seconds, far sooner than the normal
    // 600.
    expect(polls()).toBe(3);
  });
});
