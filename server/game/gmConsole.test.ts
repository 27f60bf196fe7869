/*
 * Sends chat lines to a console that has the commands of the login feature, and checks the hero's
 * level and the pushed message. The unknown command leaves level 7, where nothing may be pushed.
 */
import { expect, it, vi } from 'vitest';
import { RoleStore, type StoredRole } from '../RoleStore';
import type { Session } from '../Session';
import { gmConsole } from './gmConsole';
import { login } from './login';

it.each([
  ['@ level 30', 30],
  ['@ level -5', 1],
  ['@ nothing 30', 7],
])('after "%s" the hero has level %i', (text, level) => {
  const push = vi.fn();
  const player = { role: { level: 7, exp: 9 } } as StoredRole;
  const { answers } = gmConsole([login(new RoleStore())]);
  const reply = answers![1356]!({ player, push } as unknown as Session, { text });
  expect([reply, player.role.level]).toEqual([{}, level]);
  expect(push.mock.calls).toEqual(level === 7 ? [] : [[1011, { level, exp: 0 }]]);
});
