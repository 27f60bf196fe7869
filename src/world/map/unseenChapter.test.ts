import { expect, it, vi } from 'vitest';
import * as settings from '#framework/core/savedSettings';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import { fillTables } from '../../../test/tables';
import { unseenChapter } from './unseenChapter';

it.each([
  ['finds no story to tell before the first chapter', 2, undefined, undefined],
  [
    'finds the chapter whose story has to be told when the hero reaches its first stage',
    3,
    undefined,
    3,
  ],
  ['finds no story to tell if that of the chapter has been told already', 3, '1', undefined],
  [
    'finds the untold story of a chapter that the hero has reached while the player was offline',
    35,
    '1',
    33,
  ],
  [
    'finds no story to tell in the middle of a chapter whose story has been told',
    35,
    '2',
    undefined,
  ],
])('%s', (_, next, told, begin) => {
  fillTables((rows) => {
    for (let id = 1; id <= 40; id++) rows.add('Customs', { id, playId: { 3: 1, 33: 2 }[id] ?? 0 });
  });
  vi.spyOn(upperLayers, 'getNextStage').mockReturnValue($DD.Customs[next]);
  vi.spyOn(settings, '$getSet').mockReturnValue(told);
  expect(unseenChapter()?.id).toBe(begin);
});
