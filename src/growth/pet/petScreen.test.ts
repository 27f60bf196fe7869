import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import * as popups from '#framework/modules/popups';
import { $DD } from '#tables/DD';
import { stepFrame, stepFrames } from '../../../test/frames';
import { own, push, sent, tap } from '../../../test/screenBed';
import { openScreen, register, registerScreen } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { pet as feature } from './feature';
import type { PetMediator } from './PetMediator';
import { PetModel } from './PetModel';

const [FRUIT, FLUTE] = ['12011', '12013'];
const [FOX, BEAR] = [101, 102];
const SKILLS = ['3001', '3002'];

await register(feature);
await registerScreen(ScreenId.FASHION_JINJIE);
await registerScreen(ScreenId.ITEM_GET_WAY, 8900, 'ItemGetWayMediator');

let screen: PetMediator;

beforeEach(async () => {
  fillTables((rows) => {
    rows.add('Attribute', { id: 1, name: 'atk', describe: '攻击', parameter: 1, combatPower: 1 });
    for (const id of [FRUIT, FLUTE]) rows.add('Item', { id, name: `物品${id}`, getUrl: 'x:y:1' });
    for (let id = 1; id <= 9; id++) {
      rows.add('PetUpgrade', {
        id,
        exp: 10,
        atk: id,
        skillNum: { 1: [1], 6: [2] }[id] ?? [],
        consume: [FRUIT, 2],
      });
    }
    for (const id of SKILLS) rows.add('Skill', { id });
    for (const id of [FOX, BEAR]) {
      const look = { id, name: `灵兽${id}`, atk: 100, limit: 3, skill: SKILLS };
      rows.add('PetChange', { ...look, activation: [FLUTE, 10] });
    }
    for (const slot of [1, 2, 3, 4]) {
      for (const level of [1, 2]) {
        rows.add('PetEquipment', {
          id: `5${slot}${level}`,
          name: `灵铃${level}`,
          equipPart: slot,
          level,
          atk: 10 * level,
        });
      }
    }
  });
  $DD.ani = {};
  $DD.pst = {};
  own({});
  screen = await openScreen<PetMediator>(ScreenId.PET);
  singleton(PetModel).isGetData = true;
  push(1771, { petDTO: { templateId: FOX, level: 5, changeinfo: [String(FOX)] } });
  screen.setTab(1);
  screen.setTab(0);
});
afterEach(() => {
  toggle(ScreenId.PET, -1);
  stepFrame();
});

const meals = () => sent.filter(([cmd]) => cmd === 1772).length;
const isRunning = () => screen.skin.m_btn_trainonce.title === '停止自动';

it('feeds the pet only if there is enough food or the player has allowed buying it automatically', () => {
  const showWay = vi.spyOn(popups, 'showItemWay').mockImplementation(() => {});
  const { m_btn_train, m_btnSelect } = screen.skin;
  own({ [FRUIT]: 1 });
  tap(m_btn_train);
  expect([meals(), showWay.mock.calls.length]).toEqual([0, 1]);
  own({ [FRUIT]: 2 });
  tap(m_btn_train);
  expect(sent.at(-1)).toEqual([1772, { auto: false }]);
  own({});
  tap(m_btnSelect);
  tap(m_btn_train);
  expect(sent.at(-1)).toEqual([1772, { auto: true }]);
  // Turns automatic buying off again, because the choice remains after the screen has closed.
  tap(m_btnSelect);
});

it.each<[string, () => void]>([
  ['a second tap on its button', () => tap(screen.skin.m_btn_trainonce)],
  ['the highest level', () => push(1772, { level: 9, exp: 0 })],
  [
    'the last piece of food',
    () => {
      own({});
      push(1772, { level: 5, exp: 3 });
      stepFrames(400);
    },
  ],
  ['a change of the tab', () => screen.setTab(1)],
  ['the closing of the screen', () => toggle(ScreenId.PET, -1)],
  ['a refusal by the server', () => push(1772, { code: { ok: false, code: 0 } })],
  ['a lost connection', () => dispatch(Events.SOCKET_CLOSED)],
])('the automatic feeding of the pet continues after a new level, and ends with %s', (_, end) => {
  vi.spyOn(popups, 'showItemWay').mockImplementation(() => {});
  own({ [FRUIT]: 50 });
  tap(screen.skin.m_btn_trainonce);
  stepFrames(400);
  push(1772, { level: 5, exp: 4, baoJi: 2 });
  stepFrames(400);
  push(1772, { level: 6, exp: 0, baoJi: 2 });
  expect(screen.skin.m_baoji.m_txtBaoji.text).toBe('X4');
  stepFrames(400);
  expect([meals(), isRunning()]).toEqual([3, true]);
  end();
  stepFrames(1000);
  expect([meals(), isRunning()]).toEqual([3, false]);
});

it("plays the animation of the pet's new skill only after the screen that covers it has closed", async () => {
  const skill = screen.skin.m_petEquipList.itemAt(1)!;
  const popsIn = () => skill.scaleX < 1;
  push(1772, { level: 6, exp: 0 });
  await openScreen(ScreenId.ITEM_GET_WAY);
  stepFrames(1000);
  expect(popsIn()).toBe(false);
  toggle(ScreenId.ITEM_GET_WAY, -1);
  expect(popsIn()).toBe(true);
  stepFrames(1000);
  expect([popsIn(), skill.alpha]).toEqual([false, 1]);
});

it('unlocks a new look for the pet, and disables the upgrade button at the highest level of the look', () => {
  screen.setTab(1);
  const { skin } = screen;
  tap(skin.m_petlist.itemAt(1)!);
  expect([skin.m_btn_change.title, skin.m_costActivite.m_txt_counta.text]).toEqual([
    '激活',
    '0/10',
  ]);
  tap(skin.m_btn_change);
  expect(sent.at(-1)).toEqual([1773, { petId: BEAR }]);
  push(1773, { petId: BEAR });
  push(1774, { petId: BEAR });
  expect([skin.m_costActivite.visible, skin.m_huanhua.visible]).toEqual([false, true]);
  const isGrey = [2, 3].map(() => {
    push(1778, { petId: BEAR });
    return skin.m_btnJingjie.grayed;
  });
  expect(isGrey).toEqual([false, true]);
});

it("compares the pet's worn gear with the next better piece, unless it has the highest tier", () => {
  screen.setTab(2);
  const { skin } = screen;
  const lines = () => skin.m_proCom.m_equipNextProList.count;
  expect([skin.m_no_equip.visible, lines()]).toEqual([true, 0]);
  tap(skin.m_btn_com);
  expect(sent.at(-1)).toEqual([1777, { slot: 1 }]);
  push(1777, { petEquip: { guid: 1, equipId: '511', slot: 1 } });
  expect(skin.m_txtGearMade.text).toBe('灵铃2');
  expect([skin.m_no_equip.visible, lines()]).toEqual([false, 2]);
  expect(skin.m_proCom.m_equipNextProList.itemAt(1)!.m_txt_pro.text).toContain('攻击：20');
  push(1777, { petEquip: { guid: 1, equipId: '512', slot: 1 } });
  expect([skin.m_maxTip.visible, lines()]).toEqual([true, 0]);
});
