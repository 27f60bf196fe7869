import { expect, it, vi } from 'vitest';
import * as tips from '#framework/tips/SystemTips';
import { fillTables } from '../../../test/tables';
import { showItemTips } from './showItemTips';

it.each([
  ['the amount of money', { itemId: '10201', count: 500 }, '获得[color=#f9ec7d]金币 +500[/color]'],
  ['the amount of experience', { itemId: '10301', count: 1 }, '获得[color=#68e84a]经验 +1[/color]'],
  [
    'the name and number of several equal items',
    { itemId: '13001', count: 3 },
    '获得[color=#96ff]玉髓 *3[/color]',
  ],
  [
    'the name of a rarer item in another colour',
    { itemId: '13001', count: 1, rareLevel: 5 },
    '获得[color=#ff9000]玉髓[/color]',
  ],
  ['nothing for an item that is used at once', { itemId: '13002', count: 1 }, undefined],
  ['nothing for an unknown item', { itemId: '1', count: 1 }, undefined],
])('when the hero receives something, shows %s', (_, gain, text) => {
  fillTables((rows) => {
    rows.add('Item', { id: '10201', name: '金币' });
    rows.add('Item', { id: '10301', name: '经验' });
    rows.add('Item', { id: '13001', name: '玉髓', rareLevel: 3 });
    rows.add('Item', { id: '13002', name: '宝匣', autoUse: 1 });
  });
  const show = vi.spyOn(tips, 'showGainTips').mockReset();
  showItemTips(gain);
  expect(show.mock.calls).toEqual(text ? [[text]] : []);
});
