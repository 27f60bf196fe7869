import { beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { ServerVO } from '#framework/core/ServerVO';
import { lastServer, serverGroups, stateOf } from '../server/serverChoice';
import { createExternalParams, setExternalParams } from './createExternalParams';
import { requestServerList } from './serverList';

const entry = (id: number, more: object = {}) => ({
  id,
  name: `${id}区`,
  ip: 'a',
  port: 1,
  ...more,
});
const group = (...data: object[]) => ({ name: '全部', data });

let reply: unknown;
let stored: string | null;

beforeEach(() => {
  stored = null;
  const other = { getLocalStorage: () => stored };
  vi.stubGlobal('platform', { other, requestServerList: async () => ({ data: reply }) });
  vi.stubGlobal('wxUserData', { getOpenId: () => 'ann' });
  vi.stubGlobal('constantRes', { wxWebResRoot: '' });
  vi.spyOn(console, 'info').mockImplementation(() => {});
  setExternalParams(createExternalParams());
});

const shownIds = () => Core.externalParams!.serversList!.map(({ id }) => id);

it.each<[string, object, number[], boolean, string]>([
  [
    'a new player enters a server without having to choose one',
    { servers: [group(entry(1))] },
    [1],
    true,
    '',
  ],
  [
    'a player who already has a role has to choose a server',
    { lastWorldIds: [1], servers: [group(entry(1))] },
    [1],
    false,
    '',
  ],
  ['no server is chosen automatically from an empty list', { servers: [] }, [], false, ''],
  [
    'a player has to read a notice before a server is chosen',
    { servers: [group(entry(1))], notice: '<p>a</p><p>b</p>' },
    [1],
    false,
    'a\nb\n',
  ],
  [
    'hidden servers are left out',
    { servers: [group(entry(1, { isHidden: 1 }), entry(2))] },
    [2],
    true,
    '',
  ],
  [
    'hidden servers are shown to game masters',
    { gm: 1, servers: [group(entry(1, { isHidden: 1 }))] },
    [1],
    true,
    '',
  ],
  ['a list of the wrong type counts as empty', { servers: 'x', lastWorldIds: 5 }, [], false, ''],
  [
    'groups that contain no list of servers are ignored',
    { servers: [null, { name: 'a' }] },
    [],
    false,
    '',
  ],
])('reads the list of game servers: %s', async (_, data, ids, isAutomatic, notice) => {
  reply = data;
  expect(await requestServerList()).toBe(notice);
  expect([shownIds(), Core.isAutoSelectServer]).toEqual([ids, isAutomatic]);
});

it('keeps the known game servers if a later request fails', async () => {
  reply = { servers: [group(entry(1))] };
  await requestServerList();
  reply = { servers: [], lastWorldIds: [] };
  await requestServerList();
  expect(shownIds()).toEqual([1]);
});

it('returns the game server chosen last, or else the one played last, or the first', async () => {
  reply = { lastWorldIds: ['12', 5], servers: [group(entry(1), entry(5), entry(12))] };
  await requestServerList();
  expect(lastServer()!.id).toBe(12);
  expect(serverGroups()[0]!.data.map(({ id }) => id)).toEqual([12, 5]);
  stored = '5';
  expect(lastServer()!.id).toBe(5);
  stored = '99';
  expect(lastServer()!.id).toBe(1);
});

it('treats a busy game server under maintenance as closed', () => {
  expect(stateOf(ServerVO.decodeInfo({ inMaintenance: 1, hot: 1 }))).toBe('closed');
});
