import { describe, expect, it } from 'vitest';
import { formatText, looseIndexOf, looseRemove } from './loose';

const record = {};

describe('loose search', () => {
  it.each([
    ['a text finds its number', [1, 2], '2', 1],
    ['the empty text counts as 0', [5, 0], '', 1],
    ['true counts as 1', [2, 1], true, 1],
    ['an absent value finds null', [null], undefined, 0],
    ['null does not find 0', [0, ''], null, -1],
    ['NaN finds nothing', [Number.NaN], Number.NaN, -1],
    ['a record finds only itself', [{}, '[object Object]', record], record, 2],
    ['a text finds no record', [{}], '[object Object]', -1],
  ])('finds a value in a list with loose equality: %s', (_, list, value, index) => {
    expect(looseIndexOf(list, value)).toBe(index);
  });

  it('removes only the first match from a list', () => {
    const list = [3, '7', 7];
    looseRemove(list, 7);
    looseRemove(list, 'absent');
    expect(list).toEqual([3, 7]);
  });
});

describe('text placeholders', () => {
  it.each([
    ['no arguments', '{0}', [], '{0}'],
    ['a list', '{0}-{1}-{0}', [['a', 'b']], 'a-b-a'],
    ['an empty list', '{0}', [[]], '{0}'],
    ['a record', '{who} hits {whom}', [{ who: 'A', whom: 'B' }], 'A hits B'],
    ['several arguments', '{0}+{1}', [1, 2], '1+2'],
    ['one plain argument', 'Lv.{0}', [3], 'Lv.3'],
    ['null as an argument, which empties the text', '{0}{1}', ['a', null], ''],
    ['a value with replacement signs, which stay', '{0}', ['$&$1'], '$&$1'],
  ])('fills the placeholders of a text with %s', (_, text, args, expected) => {
    expect(formatText(text, ...args)).toBe(expected);
  });
});
