import { expect, it } from 'vitest';
import { ServerBed } from '../../../test/serverBed';
import { login } from './login';

it('a connection that takes another role leaves the one before', () => {
  const bed = new ServerBed([login]);
  const [yun, qing] = [bed.join('云'), bed.join('青')];
  qing.leave();
  yun.ask(1001, { userId: '青', serverId: 1, pid: '', loginType: 0 });
  yun.ask(1003, { roleId: qing.player.id, weixinadinfo: '' });
  expect(bed.game.players.online).toEqual([qing.player]);
});
