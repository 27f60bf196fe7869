import { expect, it } from 'vitest';
import { fillTables } from '../../../test/tables';
import { getShuxingStr } from './getShuxingStr';

it('converts attributes such as attack and defence to text, and writes fractions as percentages', () => {
  fillTables((rows) => {
    rows.add('Attribute', { id: 1, name: 'atk', describe: '攻击' });
    rows.add('Attribute', { id: 2, name: 'crit', describe: '暴击', show: true });
    rows.add('Attribute', { id: 3, name: 'def', describe: '防御' });
  });
  const bag = { crit: 0.07, atk: 120, def: 0, name: 5 };
  expect(getShuxingStr(bag, undefined, '\n')).toBe('攻击+120\n暴击+7%\n');
  expect(getShuxingStr(bag, 0xffffff, '', true, '：')).toBe(
    '[color=#ffffff]攻击：120[/color][color=#ffffff]暴击：7%[/color][color=#ffffff]防御：0[/color]',
  );
});
