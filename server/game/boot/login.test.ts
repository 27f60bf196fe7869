/*
 * Sends login requests by hand to a server with few features, to check who is online afterwards
 * and which new heroes are refused.
 */
import { expect, it } from 'vitest';
import { refused, ServerBed } from '../../../test/serverBed';
import { hero } from './hero';
import { login } from './login';

it('logs the previous hero out when the same connection logs in with another hero', () => {
  const bed = new ServerBed([login]);
  const [yun, qing] = [bed.join('云'), bed.join('青')];
  // Qing has to be offline, so that this hero can only come online through Yun's connection.
  qing.leave();
  // Switches the user of the connection, because 1003 accepts only roles of that user.
  yun.ask(1001, { userId: '青', serverId: 1, pid: '', loginType: 0 });
  yun.ask(1003, { roleId: qing.player.id, weixinadinfo: '' });
  expect(bed.game.players.online).toEqual([qing.player]);
});

it('creates no two heroes with the same name', () => {
  const yun = new ServerBed([login, hero]).join('云');
  const client = { userId: '', pid: '', weixinadinfo: '', userType: 0 };
  // Uses another server number, because a user can have only one role on each. The user comes from
  // the connection, not from `userId`.
  const newcomer = { ...client, serverId: 2, job: '1', gender: 0, camp: '0' };
  expect(yun.ask(1002, { ...newcomer, name: '云' }).code).toMatchObject(refused(1028));
  expect(yun.ask(1002, { ...newcomer, name: '青' }).code).toMatchObject({ ok: true });
  expect(yun.ask(1017, { newName: '青' }).code).toMatchObject(refused(1028));
});

// "11" is the tricky one: with level 1 appended it becomes "111", which also reads as job 1 at
// level 11.
it.each(['11', '3', 'constructor', ''])(
  'refuses to create a hero with the unknown job "%s"',
  (job) => {
    const yun = new ServerBed([login]).join();
    const client = { userId: '', pid: '', weixinadinfo: '', userType: 0 };
    const request = { ...client, serverId: 2, name: '青', job, gender: 0, camp: '0' };
    expect(yun.ask(1002, request).code).toMatchObject(refused(1026));
  },
);
