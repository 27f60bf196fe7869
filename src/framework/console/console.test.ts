import { afterEach, expect, it, vi } from 'vitest';
import { facade } from '../core/Facade';
import { resetPlatformFlags } from '../core/platform';
import { NetBase } from '../net/NetBase';
import { Command } from './Command';

const send = vi.fn();
vi.spyOn(NetBase, 'getInstance').mockReturnValue({ send } as unknown as NetBase);

function type(line: string, isDev = true): boolean {
  vi.stubGlobal('platform', { name: 'native', isDev });
  resetPlatformFlags();
  return Command.doCommand(line);
}
afterEach(() => {
  vi.unstubAllGlobals();
  resetPlatformFlags();
});

it('a typed command such as "@ open 203" opens a screen, but only for developers; other lines count as chat', () => {
  const toggle = vi.fn(() => true);
  const screens = { toggle, isModuleOpened: () => true, getCfg: () => undefined };
  facade.bindModuleManager({ init() {}, ...screens });
  const lines = ['@ open 203', '@  open　 203', '@open 203', '你好', '@ level 30'];
  expect(lines.map((line) => type(line))).toEqual([true, true, false, false, true]);
  expect(type('@ open 203', false)).toBe(false);
  expect(toggle).toHaveBeenCalledTimes(2);
});

it.each([
  [
    '@ send 1601 goodsId 5 isAll true count 0 Buy',
    [1601, { goodsId: 5, isAll: true, count: '0' }, 'Buy'],
  ],
  ['@ send 1701', [1701, null, undefined]],
])('sends a request typed into the console: %s', (line, message) => {
  type(line);
  expect(send).toHaveBeenLastCalledWith(...message);
});

it('console commands switch debug logs on and off; features can add commands, which appear in the help', () => {
  const command = vi.fn();
  Command.regCommandValue('@', 'yindao', command, 'Show an arrow');
  type('@ yindao 5 x');
  type('@ printChangeMapData');
  expect(command).toHaveBeenCalledWith('5', 'x');
  expect(Command.flags.printChangeMapData).toBe(false);
  const lines = Command.list('@').join();
  expect(lines).toContain('Show an arrow');
  expect(lines).not.toContain('printChangeMapData');
});
