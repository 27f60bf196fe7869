import { afterEach, beforeEach, expect, it } from 'vitest';
import { resetPlatformFlags } from '#framework/core/platform';
import { singleton } from '#framework/core/singleton';
import { fillTables } from '../../../test/tables';
import { FunctionOpenDB } from './FunctionOpenDB';
import { GongNengDB } from './GongNengDB';

beforeEach(() =>
  fillTables((rows) => {
    rows.add('FunctionUrl', { id: 1, functionId: [304], getUrl: 'a' });
    rows.add('FunctionUrl', { id: 2, functionId: [304, 2], getUrl: 'b' });
    rows.add('MenuIcon', { id: 4, type: 1, panel: '234', isshow: 1 });
    rows.add('MenuIcon', { id: 2, type: 1, panel: '5', isshow: 0 });
    rows.add('MenuIcon', { id: 3, type: 3, panel: '5', isshow: 1 });
  }),
);
afterEach(() => {
  globalThis.platform = undefined;
  resetPlatformFlags();
});

it('finds the table row about the items that players can get on a screen, or on one of its tabs', () => {
  const db = singleton(FunctionOpenDB);
  const urls = [db.getFunctionUrlByPanelID(304), db.getFunctionUrlByPanelID(304, 2)];
  expect(urls.map((row) => row!.getUrl)).toEqual(['a', 'b']);
  expect(db.getFunctionUrlByPanelID(304, 1)).toBeUndefined();
});

it('lists the visible icons of a menu bar, and finds an icon by the screen that it opens, even a hidden one', () => {
  const idsOf = (bar: number) =>
    singleton(GongNengDB)
      .getIconGroupByType(bar)
      .map(({ id }) => id);
  expect([idsOf(1), idsOf(3), idsOf(9)]).toEqual([[4], [3], []]);
  expect(singleton(GongNengDB).getMenuIconbyID(5)!.id).toBe(2);
});

it('adds the menu icons that exist only on some game platforms', () => {
  Object.assign(globalThis, { platform: { name: 'tovex_game', isDev: false } });
  resetPlatformFlags();
  const icons = singleton(GongNengDB).getIconGroupByType(1);
  expect(icons.map(({ id, panel }) => [id, panel])).toEqual([
    [4, '234'],
    [1001, '375'],
    [1002, '376'],
    [1003, '377'],
  ]);
});
