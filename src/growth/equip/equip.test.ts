import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, facade, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import * as tips from '#framework/tips/SystemTips';
import { $DD } from '#tables/DD';
import { GemVO } from '#tables/equipment/GemVO';
import { getGemHint } from '#tables/equipment/getGemHint';
import { BagService } from '#ui/bag/BagService';
import { EquipProxy } from '#ui/equip/EquipProxy';
import { EquipService } from '#ui/equip/EquipService';
import type { HeroVO } from '#world/HeroVO';
import * as finger from '../../../test/finger';
import { stepFrames } from '../../../test/frames';
import { loseLine, push, sent } from '../../../test/screenBed';
import { openScreen, registerScreen } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { EquipMediator } from './EquipMediator';
import { GemService } from './GemService';

const [STONE, SWORD] = ['12001', '20101'];
const WEAK_SWORD = '20102';
const [GEMS, STARS] = [1, 2];
const parts = [1, 2, 3, 4, 5, 6, 7, 8];

facade.registerInlineProxy(EquipService, ServiceId.EQUIP);
facade.registerInlineProxy(BagService, ServiceId.BAG);
facade.registerInlineProxy(GemService, ServiceId.GEM);
for (const id of [8, 366, ScreenId.ITEM_GET_WAY]) registerScreen(id);
registerScreen(ScreenId.EQUIP, 8700, EquipMediator);

let screen: EquipMediator;

beforeEach(async () => {
  fillTables((rows) => {
    rows.add('Config', { id: 48, value: '1:2|2:1|3:3|4:4|5:5|6:6|7:7|8:8' });
    rows.add('Attribute', { id: 1, name: 'atk', describe: '攻击', parameter: 1, combatPower: 1 });
    rows.add('Item', { id: STONE, name: '升星石' });
    rows.add('Equipment', { id: SWORD, equipPart: 1, atk: 100 });
    rows.add('Equipment', { id: WEAK_SWORD, equipPart: 1, atk: 10 });
    for (const id of [1, 3]) rows.add('Backpack', { id, defaultNum: 30 });
    for (let level = 1; level <= 5; level++) {
      rows.add('Gem', {
        id: `3010${level}`,
        name: `${level}级红玉`,
        equipPart: 1,
        level,
        atk: level,
      });
    }
    for (const equipPart of parts) {
      for (let level = 1; level <= 20; level++) {
        const row = { id: 100 * equipPart + level, equipPart, level, price: `${STONE}:${level}` };
        rows.add('EquipmentStrengthen', { ...row, atk: 10 * level });
        const share = { possibility: 0.29, increasePercent: level / 100 };
        rows.add('EquipmentStars', { ...row, ...share, perfectPrice: `${STONE}:${level}` });
      }
    }
  });
  $DD.ani = {};
  Core.hero = { id: 5, job: '1', level: 9, xiuxianTitle: 0, vipLevel: 0 } as HeroVO;
  push(1050, {});
  own(50);
  push(1502, {
    equipDto: [{ guid: 1, equipId: SWORD, slot: 1 }],
    // A server may omit equipment slots at level 0.
    strongDto: parts.slice(1).map((slot) => ({ slot, level: 0, star: 0 })),
  });
  toggle(ScreenId.EQUIP, -1);
  screen = await openScreen(ScreenId.EQUIP);
});

const own = (count: number) =>
  push(1050, { bagDto: [{ bagType: 1, itemDTO: [{ guid: 9, itemId: STONE, count }] }] });
const tap = (button: keyof typeof screen.skin & `m_btn${string}`) =>
  finger.tap(screen.skin[button]);
const attempts = () => sent.filter(([cmd]) => cmd === 1505).map(([, { slot }]) => slot);
const answer = (slot: number, star: number, isSuccess = 1) =>
  push(1505, { isSuccess, soltId: slot, star, starLevel: 0 });

it('after an upgrade of an equipment slot, shows its new level, its attributes and the next price', () => {
  tap('m_btnQianghua');
  expect(sent.at(-1)).toEqual([1503, { soltId: 2 }]);
  push(1503, { soltId: 2, level: 3, strongLevel: 0 });
  const { m_txtNow, m_txtNext, m_txtCost, m_zdl, m_selectItem } = screen.skin;
  expect([m_txtNow, m_txtNext, m_txtCost, m_zdl.m_txtZdl].map(({ text }) => text)).toEqual([
    ...['当前属性：攻击 +30', '下级属性：攻击 +40', '50/4', '30'],
  ]);
  expect(m_selectItem.m_txtLevel.text).toBe('+3');
  own(3);
  expect([m_txtCost.text, m_txtCost.color]).toEqual(['3/4', 0xec2121]);
});

it('shows a success chance of 0.29 as 29 %, and the eleventh star in place of the first, in a new colour', () => {
  screen.setTab(STARS);
  answer(2, 11);
  expect(screen.skin.m_txtChance.text).toBe('29%');
  const colours = [0, 1].map((index) => screen.skin.m_starList.itemAt(index)!.m_icon.url);
  expect(colours).toEqual(['ui://equip/star3', 'ui://equip/star2']);
});

describe('the automatic star-up', () => {
  beforeEach(() => {
    screen.setTab(STARS);
    tap('m_btnYijianshengxing');
  });

  it('the automatic purchase of equipment stars continues with the next weakest slot, even after a failure', () => {
    expect(attempts()).toEqual([2]);
    answer(2, 1);
    stepFrames(900);
    expect(attempts()).toEqual([2]);
    stepFrames(200);
    answer(1, 0, 0);
    stepFrames(1100);
    expect(attempts()).toEqual([2, 1, 1]);
  });

  it('automatic star purchases that are stopped and restarted wait for the answer to the last request', () => {
    tap('m_btnYijianshengxing');
    tap('m_btnYijianshengxing');
    answer(2, 1);
    stepFrames(1100);
    expect(attempts()).toEqual([2, 1]);
  });

  it.each<[string, () => void]>([
    ['a second tap on its button', () => tap('m_btnYijianshengxing')],
    ['a change of the tab', () => screen.setTab(GEMS)],
    ['an empty bag', () => own(0)],
    ['a refusal by the server', () => push(1505, { code: { ok: false } })],
    ['a lost connection', () => dispatch(Events.SOCKET_CLOSED)],
    ['a request that could not be sent', loseLine],
    ['closing the screen', () => toggle(ScreenId.EQUIP, -1)],
  ])('the automatic purchase of equipment stars ends with %s', (_, happens) => {
    answer(2, 1);
    happens();
    stepFrames(3000);
    expect(attempts()).toEqual([2]);
    expect(screen.skin.m_btnYijianshengxing.title).toBe('自动升星');
  });
});

it('keeps the buttons that upgrade all equipment slots active until every slot has the highest level', () => {
  const { m_btnQianghua, m_btnYijianqianghua, m_btnYijianshengxing } = screen.skin;
  const raise = (slots: readonly number[]) =>
    push(1502, { strongDto: slots.map((slot) => ({ slot, level: 20, star: 20 })) });
  raise(parts.slice(0, 7));
  expect([m_btnQianghua.grayed, m_btnYijianqianghua.grayed]).toEqual([true, false]);
  raise(parts);
  expect(m_btnYijianqianghua.grayed).toBe(true);
  screen.setTab(STARS);
  expect(m_btnYijianshengxing.grayed).toBe(true);
});

it('shows a red dot for equipment stars only if the first slot that can still get one is affordable', () => {
  const proxy = singleton(EquipProxy);
  expect([proxy.updateEquipStarSteak(), proxy.updateEquipStrengthenSteak()]).toEqual([true, true]);
  proxy.changePart(1, { level: 20, star: 10 });
  own(5);
  expect([proxy.updateEquipStarSteak(), proxy.updateEquipStrengthenSteak()]).toEqual([false, true]);
});

it.each<[hint: number, set: number, bag: Record<number, number>]>([
  [0, 3, {}],
  [1, 0, { 1: 1 }],
  [2, 3, { 4: 1 }],
  [3, 3, { 3: 2 }],
  [3, 3, { 3: 1, 2: 3 }],
  [0, 3, { 3: 1, 2: 2 }],
  [0, 5, { 5: 9 }],
])(
  'recommends action %i (1 insert, 2 replace, 3 merge) for a gem of level %i and these gems in the bag: %o',
  (hint, set, bag) => {
    const gem = (level: number) => new GemVO($DD.Gem[`3010${level}`]!);
    const inBag = Object.entries(bag).map(([level, count]) =>
      Object.assign(gem(Number(level)), { count }),
    );
    expect(getGemHint(set ? gem(set) : undefined, inBag, 5)).toBe(hint);
  },
);

it.each([
  ['sends nothing for gems of the highest level', '30105', []],
  ['merges lower gems in the bag', '30101', [[2462, { part: 100 }]]],
])('the button that merges all gems %s', (_, itemId, requests) => {
  const itemDTO = [1, 2, 3, 4].map((index) => ({ index, itemId: '30105', guid: 0 }));
  push(2461, { list: [{ part: 1, itemDTO }] });
  push(1050, { bagDto: [{ bagType: 3, itemDTO: [{ guid: 8, itemId, count: 3 }] }] });
  screen.setTab(GEMS);
  tap('m_btnGemOnekey');
  expect(sent).toEqual(requests);
});

it('shows no error message when the server replies that there is no better gem for a slot', () => {
  const tell = vi.spyOn(tips, 'showServerTips').mockImplementation(() => {});
  push(2462, { code: { ok: false, code: 4001 } });
  expect(tell).not.toHaveBeenCalled();
});

it('shows the combat power that stars really add to a weak piece, including the minimum for each star', () => {
  push(1502, { equipDto: [{ guid: 2, equipId: WEAK_SWORD, slot: 1 }] });
  answer(1, 5);
  screen.setTab(STARS);
  expect(screen.skin.m_zdl.m_txtZdl.text).toBe('5');
});
