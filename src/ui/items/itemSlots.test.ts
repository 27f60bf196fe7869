import { beforeEach, expect, it, vi } from 'vitest';
import type { LiveOf } from '#engine/ui/layout';
import { component } from '#engine/ui/layout';
import { make } from '#engine/ui/make';
import { singleton } from '#framework/core/singleton';
import { body, slotParts } from '#layouts/lib';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { AniRender } from '#world/render/AniRender';
import { AniInfo } from '#world/render/frames/AniInfo';
import * as finger from '../../../test/finger';
import { stage } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { updateItemSlot, updateItemSlot2, updateNeedSlot, updateRoundSlot } from './itemSlots';
import * as tips from './openItemTips';

const Slot = component({ w: 88, h: 120 })({
  ...slotParts,
  m_txt_count: body(''),
  m_txtName: body(''),
});
let slot: LiveOf<typeof Slot>;

beforeEach(() => {
  vi.restoreAllMocks();
  stage.removeChildren();
  fillTables((rows) => {
    rows.add('Item', { id: '10002', name: '精铁', rareLevel: 2, url: 'ore' });
    rows.add('Item', { id: '10004', name: '灵狐之羽', rareLevel: 5, url: 'feather' });
    rows.add('Item', { id: '10005', name: '同心戒', rareLevel: 5, url: 'ring' });
    rows.add('Item', { id: '10007', name: '寻宝罗盘', rareLevel: 4, url: 'compass' });
    rows.add('Equipment', { id: '20101', name: '青锋剑', rareLevel: 1, url: 'blade1' });
  });
  const keys = ['rareitem4', 'rareitem5', 'rarecircle5'];
  $DD.ani = Object.fromEntries(keys.map((key) => [key, endlessEffect(key)]));
  slot = make(Slot);
  stage.addChild(slot.display);
});

function endlessEffect(key: string): AniInfo {
  const info = new AniInfo();
  info.init(key, [[{ 0: [[[0, 0, 100]], 1] }], { 0: [[[0, 0, 50, 50, 100, 100]]] }]);
  return info;
}

const item = (id: string, count = 1) => singleton(GoodsConfigParse).getItemVOByArr([id, count])!;
const row = (id: string) => item(id).cfg;
const effects = () => [...AniRender.runningAnis].map(([guid, { aniInfo }]) => [guid, aniInfo.key]);

/** Taps the slot. Returns the arguments with which the description opens. */
function tap(): unknown[] | undefined {
  const opened = vi.spyOn(tips, 'openItemTips').mockImplementation(() => {});
  finger.tap(slot.m_icon);
  return opened.mock.calls[0];
}

it.each<[string, () => void, object]>([
  [
    'materials with their count',
    () => updateItemSlot(item('10002', 30), slot),
    { frame: 'ui://lib/itembg2', icon: true, count: '30', name: '精铁' },
  ],
  [
    'equipment without a count',
    () => updateItemSlot2(row('20101'), slot, 3),
    { frame: 'ui://lib/itembg1', icon: true, count: false, name: '青锋剑' },
  ],
  [
    'no picture if there is no item',
    () => updateItemSlot(undefined, slot),
    { frame: 'ui://lib/itembg1', icon: false, count: false, name: '' },
  ],
  [
    'a round frame if requested',
    () => updateRoundSlot(row('10002'), slot),
    { frame: 'ui://lib/itemRoundbg2', icon: true, count: false, name: '精铁' },
  ],
])('an item slot shows %s', (_, fill, expected) => {
  updateItemSlot(item('10005', 2), slot);
  fill();
  const { m_itemBg, m_icon, m_txtCount, m_txtName } = slot;
  expect({
    frame: m_itemBg.url,
    icon: m_icon.visible,
    count: m_txtCount.visible && m_txtCount.text,
    name: m_txtName.text,
  }).toEqual(expected);
});

it.each([
  [3, '3/5', 0xff0000],
  [5, '5/5', 0x00ff33],
])(
  'if an upgrade costs 5 pieces of an item and the player owns %i, the item slot shows %s',
  (owned, text, colour) => {
    updateNeedSlot(item('10002', 5), slot, owned);
    expect([slot.m_txt_count.text, slot.m_txt_count.color]).toEqual([text, colour]);
    expect(tap()).toEqual([item('10002', 5), { showBtn: true, showWay: true }]);
  },
);

it('plays a light around the slot of a rare item, and does not restart it for another item of the same rarity', () => {
  updateItemSlot(item('10004'), slot);
  const running = effects();
  expect(running).toEqual([[expect.any(Number), 'rareitem5']]);
  updateItemSlot(item('10005'), slot);
  expect(effects()).toEqual(running);
  updateItemSlot(item('10007'), slot);
  expect(effects()).toEqual([[expect.any(Number), 'rareitem4']]);
  updateItemSlot(item('10007'), slot, { effect: false });
  expect(effects()).toEqual([]);
});

it("starts the light around a rare item only when the item's slot is part of the visible page", () => {
  slot.display.removedFromParent();
  updateItemSlot(item('10004'), slot);
  expect(effects()).toEqual([]);
  stage.addChild(slot.display);
  expect(effects()).toEqual([[expect.any(Number), 'rareitem5']]);
});

it('a tap on an item slot opens the description of that item with the shown count, unless this is turned off', () => {
  const rare = item('10004', 2);
  updateItemSlot(rare, slot);
  expect(tap()).toEqual([rare, { count: 2, showBtn: true }]);
  updateItemSlot2(row('10002'), slot, 7);
  vi.restoreAllMocks();
  expect(tap()).toEqual([row('10002'), { count: 7, showBtn: true }]);
  vi.restoreAllMocks();
  updateItemSlot2(row('10002'), slot, 7, { tips: false });
  expect(tap()).toBeUndefined();
});

it('a tap on an item slot still opens the description after the slot was removed from the page and returned', () => {
  const rare = item('10004');
  updateItemSlot(rare, slot);
  slot.display.removedFromParent();
  expect(effects()).toEqual([]);
  stage.addChild(slot.display);
  expect(effects()).toEqual([[expect.any(Number), 'rareitem5']]);
  expect(tap()).toEqual([rare, { count: 1, showBtn: true }]);
});
