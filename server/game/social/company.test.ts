/*
 * Checks chat and friendships through the messages that two players, `yun` and `ann`, send and
 * receive. `ask` returns the reply to a request, and `told` lists what a player has received of
 * one type. These lists grow during a test, so some tests empty `received` before the step that
 * matters. Tests that need time to go by move it with `bed.pass`.
 */
import { beforeEach, expect, it } from 'vitest';
import { bed, useOwnServer, yun } from '../../../test/ownServer';
import { refused, type TestPlayer } from '../../../test/serverBed';

let ann: TestPlayer;
useOwnServer(20);
beforeEach(() => {
  ann = bed.join('安然', 20);
});

const say = (player: TestPlayer, type: number, msg: string, targetId = 0) =>
  player.ask(1351, { type, msg, targetId });
const heard = (player: TestPlayer) =>
  player.told(1351).map(({ chatDTO }) => [chatDTO!.name, chatDTO!.msg]);
const friendsOf = (player: TestPlayer) =>
  (player.ask(2001, {}).friends ?? []).map(({ name }) => name);
const idOf = ({ player }: TestPlayer) => player.id;

/**
 * Makes both friends by a request from `yun` and its acceptance by `ann`, as private chat and
 * gifts need a friendship.
 */
function befriend(): void {
  yun.ask(2004, { targetId: [idOf(ann)] });
  ann.ask(2006, { targetId: [idOf(yun)] });
}

it('sends a chat message once to everybody, and tells its author how many free messages are used up', () => {
  expect(say(yun, 2, '大家好')).toMatchObject({
    type: 2,
    chatDTO: { name: '云起', msg: '大家好' },
  });
  // The server pushes a line only to the others, so the one that `yun` has is the reply to the
  // request.
  expect([heard(yun), heard(ann)]).toEqual([[['云起', '大家好']], [['云起', '大家好']]]);
  expect(yun.told(1353)).toEqual([{ kuafuCount: 0, benfuCount: 1, zongmenCount: 0 }]);
  expect(say(yun, 1, '各位好').chatDTO!.name).toBe('s1.云起');
  expect(say(yun, 2, ' ').code).toEqual(refused(2901));
  // One character more than the limit of 60.
  expect(say(yun, 2, '长'.repeat(61)).code).toEqual(refused(2905));
});

it('charges diamonds for chat lines beyond the daily limit', () => {
  const limit = bed.game.tables.VIP[0]!.channel2;
  for (let i = 0; i < limit; i++) say(yun, 2, '在吗');
  expect(say(yun, 2, '在吗').code).toEqual(refused(1002));
  yun.item('10101', 6);
  expect(say(yun, 2, '在吗').code).toMatchObject({ ok: true });
  // Of 6 diamonds 1 is left, so the line cost 5.
  expect(yun.count('10101')).toBe(1);
  yun.received.length = 0;
  // This passes into the next day, when the counters start again at 0 and the player is told so.
  bed.pass(13 * 3_600_000, 60_000);
  expect(yun.told(1353).at(-1)).toMatchObject({ benfuCount: 0 });
});

it('lets two players become friends, chat in private and end their friendship', () => {
  expect(say(yun, 5, '你好', idOf(ann)).code).toEqual(refused(2810));
  expect(yun.ask(2003, { targetName: 's1.安然' }).code).toMatchObject({ ok: true });
  expect(ann.told(2008)).toMatchObject([{ applyId: idOf(yun) }]);
  expect(yun.ask(2003, { targetName: '安然' }).code).toEqual(refused(2804));
  expect(ann.ask(2005, {}).friends).toMatchObject([{ name: '云起', isOnline: true }]);
  yun.received.length = 0;
  expect(ann.ask(2006, { targetId: [idOf(yun)] }).entrys).toEqual([{ guid: idOf(yun), count: 1 }]);
  expect(yun.told(2001)[0]!.friends).toMatchObject([{ name: '安然' }]);
  say(yun, 5, '你好', idOf(ann));
  expect(heard(ann)).toEqual([['云起', '你好']]);
  ann.leave();
  bed.pass(120_000);
  expect(say(yun, 5, '还在吗', idOf(ann)).code).toEqual(refused(2907));
  expect(yun.ask(2001, {}).friends).toMatchObject([{ isOnline: false, offlineTime: 120_000 }]);
  // The friendship ends while `ann` is away, and yet both lists are empty after the login.
  yun.ask(2010, { targetId: idOf(ann) });
  ann.login();
  expect([friendsOf(yun), friendsOf(ann)]).toEqual([[], []]);
});

// Line breaks in a row become one space, and at the end they vanish. The emoji keeps its invisible
// joiners. Undefined stands for a refused line, which reaches nobody.
it.each([
  ['你好\n\r\n\u2028道友\n', '你好 道友'],
  ['👨‍👩‍👧', '👨‍👩‍👧'],
  ['\n \t', undefined],
  ['\u200b\u2800\u3164\ufe0f', undefined],
])(
  'removes line breaks and invisible characters from a chat message: %j becomes %j',
  (text, line) => {
    expect(say(yun, 2, text).chatDTO?.msg).toBe(line);
    expect(heard(ann).map(([, msg]) => msg)).toEqual(line ? [line] : []);
  },
);

it('after a login, sends players their own last private message again, in case its confirmation was lost', () => {
  befriend();
  const { chatDTO } = say(yun, 5, '你好', idOf(ann));
  yun.leave();
  yun.received.length = 0;
  yun.login();
  // The name in `param` marks the line as repeated, so that the client can ignore a copy it
  // already has.
  expect(yun.told(1351)).toMatchObject([{ code: { param: ['云起'] }, type: 5, chatDTO }]);
});

it("after a login, repeats only those private messages that the player's client may have missed", () => {
  befriend();
  const comeBack = () => {
    ann.received.length = 0;
    ann.login();
    return heard(ann);
  };
  say(yun, 5, '你好', idOf(ann));
  // Acts as if the client had sent something, which confirms the first message. The next whisper
  // then drops it from the unconfirmed ones, and the login repeats only the second.
  ann.player.session!.lastHeard++;
  say(yun, 5, '还在吗', idOf(ann));
  expect(comeBack()).toEqual([['云起', '还在吗']]);
  ann.player.session!.lastHeard++;
  expect(comeBack()).toEqual([]);
});

it("refuses a request for friendship from somebody on the other player's blacklist", () => {
  befriend();
  expect(ann.ask(2009, { targetId: idOf(yun) }).roleId).toBe(idOf(yun));
  // Blacklisting also ends the friendship.
  expect(friendsOf(yun)).toEqual([]);
  expect(yun.ask(2004, { targetId: [idOf(ann)] }).code).toEqual(refused(2808));
  expect(ann.ask(2011, { targetId: idOf(yun) }).roleId).toBe(idOf(yun));
  expect(yun.ask(2004, { targetId: [idOf(ann)] }).targetId).toEqual([idOf(ann)]);
});

it('delivers a request for friendship to an offline player at the next login, and deletes a refused one', () => {
  ann.leave();
  yun.ask(2004, { targetId: [idOf(ann), idOf(yun)] });
  ann.received.length = 0;
  ann.login();
  expect(ann.told(2008)).toHaveLength(1);
  expect(ann.ask(2007, { targetId: [idOf(yun)] }).entrys).toMatchObject([{ count: 1 }]);
  // The refusal deleted the request, so nothing is left to accept.
  expect(ann.ask(2006, { targetId: [idOf(yun)] }).code).toEqual(refused(2809));
});

it('allows one gift per friend and day', () => {
  befriend();
  ann.received.length = 0;
  expect(yun.ask(2012, { targetId: idOf(ann) }).roleId).toBe(idOf(ann));
  expect(ann.told(1704)[0]!.mailDTO!.itemDTO).toMatchObject([{ itemId: '10201' }]);
  // The first gift went out by mail; a second one to the same friend on this day is refused.
  expect(yun.ask(2012, { targetId: idOf(ann) }).code).toEqual(refused(2811));
});
