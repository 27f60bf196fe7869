/*
 * Checks the last key of each consecutive run, such as Z at 65 + 25 = 90, and then both lookups.
 */
import { expect, it } from 'vitest';
import { getKeyStrokeByKeyCode, getKeyStrokeByKeyDescription, keys } from './KeyStroke';

it('finds a key by its code and by its name', () => {
  expect([keys.VK_9.code, keys.VK_Z.code, keys.VK_F15.code, keys.VK_Numpad_9.code]).toEqual([
    57, 90, 126, 105,
  ]);
  expect(getKeyStrokeByKeyCode(13)).toBe(keys.VK_ENTER);
  expect(`${getKeyStrokeByKeyDescription('PageUp')}`).toBe('Keyboard[PageUp]');
});
