/*
 * Tests the mailbox through the requests of one player: claiming, deleting, overflow of the bag
 * and the limit of 100 mails. Mail ids count up from 1 for each player, and the expected ids rely
 * on that.
 */
import { beforeEach, expect, it } from 'vitest';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { mail, sendMail } from './mail';

const ORE = '10002';
const SWORD = '20101';

useOwnServer(1, [mail]);
// Claims and deletes the welcome mail with id 1, so the first mail that a test writes has id 2.
beforeEach(() => {
  yun.ask(1702, { mailIds: [1] });
  yun.ask(1703, {});
});

const write = (goods: [string, number][] = []) =>
  sendMail(bed.game, yun.player, { title: '', content: '', goods });

it('gives the items of a mail once, and deletes only mails whose items have been claimed', () => {
  write([[ORE, 3]]);
  write([[ORE, 2]]);
  expect(yun.told(1704)).toHaveLength(2);
  expect(yun.ask(1702, { mailIds: [2, 99] }).mailDTO).toMatchObject([{ mailId: 2, type: 1 }]);
  expect(yun.told(1060)).toMatchObject([{ itemDtos: [{ itemId: ORE, count: 3 }] }]);
  expect(yun.ask(1702, { mailIds: [2] }).code).toEqual({ ok: false, code: 2402 });
  expect(yun.ask(1702, { mailIds: [99] }).code).toEqual({ ok: false, code: 2401 });
  expect(yun.ask(1702, {}).code).toEqual({ ok: false, code: 2402 });
  expect(yun.ask(1703, {}).mailIds).toEqual([2]);
  expect(yun.ask(1701, {}).mailDTO).toMatchObject([{ mailId: 3, type: 0 }]);
});

it('ignores items in a mail that the game no longer contains, and still gives the other ones', () => {
  write([
    ['99999', 1],
    [ORE, 3],
  ]);
  write([[ORE, 2]]);
  expect(yun.ask(1702, { mailIds: [2, 3] }).mailDTO).toHaveLength(2);
  expect(yun.count(ORE)).toBe(5);
});

it('mails items that do not fit into the bag: drops are collected for one mail, all others come at once', () => {
  const { goods } = bed.game;
  // One sword more than fits, so a single one is mailed and the bag is full for the steps below.
  goods.give(yun.player, [[SWORD, 101]]);
  expect(yun.told(1704)[0]!.mailDTO).toMatchObject({ itemDTO: [{ itemId: SWORD, count: 1 }] });
  yun.received.length = 0;
  for (const id of [SWORD, '20201']) goods.give(yun.player, [[id, 1]], { isPickUp: true });
  expect(yun.told(1704)).toEqual([]);
  bed.pass(600_000, 60_000);
  expect(yun.told(1704)[0]!.mailDTO!.itemDTO).toHaveLength(2);
  expect(yun.ask(1702, { mailIds: [2] }).code).toEqual({ ok: false, code: 1006 });
  // Frees room for one item. Mail 2 with its one sword fits, mail 3 with two items does not and
  // stays unclaimed.
  goods.take(yun.player, [[SWORD, 1]]);
  expect(yun.ask(1702, { mailIds: [2, 3] }).mailDTO).toHaveLength(1);
});

it('holds new mails back while the mailbox is full of unclaimed items, and delivers one for each deleted mail', () => {
  // Creates ids 2 to 101 in the mailbox, while 102 waits. Claiming mail 50 makes it deletable, so
  // 102 takes its place.
  for (let i = 0; i < 101; i++) write([[ORE, 1]]);
  expect(yun.told(1704)).toHaveLength(100);
  expect(yun.ask(1702, { mailIds: [50] }).code).toMatchObject({ ok: true });
  expect(yun.told(1703)).toMatchObject([{ mailIds: [50] }]);
  expect(yun.told(1704)).toMatchObject([{ mailDTO: { mailId: 102 } }]);
  expect(yun.ask(1701, {}).mailDTO).toHaveLength(100);
});

it('deletes old mails, but none with unclaimed items', () => {
  write([[ORE, 1]]);
  // These have ids 3 to 122. Between the unclaimed mails 2 and 123, only the newest 98 of them
  // remain.
  for (let i = 0; i < 120; i++) write();
  write([[ORE, 1]]);
  const ids = yun.ask(1701, {}).mailDTO!.map(({ mailId }) => mailId);
  expect([ids.length, ids[0], ids.at(-1)]).toEqual([100, 123, 2]);
});
