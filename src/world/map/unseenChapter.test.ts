import { expect, it, vi } from 'vitest';
import * as settings from '#framework/core/savedSettings';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import { fillTables } from '../../../test/tables';
import { unseenChapter } from './unseenChapter';

it.each([
  ['before the first one', 2, undefined, undefined],
  ['where one begins', 3, undefined, 3],
  ['where the told one has begun', 3, '1', undefined],
  ['after a night in which the hero has passed the second one', 35, '1', 33],
  ['in the midst of the told one', 35, '2', undefined],
])('%s', (_, next, told, begin) => {
  fillTables((rows) => {
    for (let id = 1; id <= 40; id++) rows.add('Customs', { id, playId: { 3: 1, 33: 2 }[id] ?? 0 });
  });
  vi.spyOn(upperLayers, 'getNextStage').mockReturnValue($DD.Customs[next]);
  vi.spyOn(settings, '$getSet').mockReturnValue(told);
  expect(unseenChapter()?.id).toBe(begin);
});
