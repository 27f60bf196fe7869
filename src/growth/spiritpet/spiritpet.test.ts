import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import * as popups from '#framework/modules/popups';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import { holdings } from '#tables/holdings';
import { SpiritPetDB } from '#tables/pet/SpiritPetDB';
import { HeroVO } from '#world/HeroVO';
import * as figures from '#world/units/figures';
import { stepFrame, stepFrames } from '../../../test/frames';
import { own, push, sent, tap } from '../../../test/screenBed';
import { openScreen, register } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { lingchong as feature } from './feature';
import type { LingchongMediator } from './LingchongMediator';
import type { LingchongTunshiMediator } from './LingchongTunshiMediator';
import { SpiritPetProxy } from './SpiritPetProxy';

const [DEW, SOUL, PILL, STAR] = ['12061', '14401', '12063', '12062'];
CodeUtil.regMsgDict({ 7502: '获得{0}{3}({1}/{2})', 7503: '{0}达到{1}阶{4}({2}/{3})' });
await register(feature);
holdings.spiritStage = (kind) => spirits.huanhuaInfo[kind];

let spirits: SpiritPetProxy;
let screen: LingchongMediator;

beforeEach(async () => {
  fillTables((rows) => {
    rows.add('Attribute', { id: 1, name: 'hp', describe: '生命', parameter: 1, combatPower: 1 });
    rows.add('Attribute', { id: 2, name: 'atk', describe: '攻击', parameter: 1, combatPower: 1 });
    for (const id of [DEW, SOUL, PILL, STAR]) rows.add('Item', { id, name: id });
    for (const id of [1, 2, 3, 4]) {
      rows.add('SpiritPetUpgrade', { id, exp: 10, hp: 10 * id, consume: [DEW, 2] });
    }
    const limit = [
      [1, 5],
      [3, 10],
      [6, 20],
    ] as const;
    for (const type of [1, 2, 3]) {
      for (let level = 1; level <= 6; level++) {
        const names = { name: `灵宠${type}`, nameRes: 'name', pak: 'cub' };
        const row = { id: 10 * type + level, type, level, ...names };
        rows.add('SpiritPetChange', { ...row, hp: 100, activation: [SOUL, level] });
      }
      rows.add('SpiritPetDevelop', { id: type, item: [PILL, 1], limit, atk: 2 });
    }
    const shares = { 1: [0.05, 0.08], 2: [0.1] };
    for (const [group, levels] of Object.entries(shares)) {
      levels.forEach((AttributeAddPet, index) => {
        const level = index + 1;
        const row = { id: 10 * Number(group) + level, group: Number(group), fzLv: level, level };
        const gains = { atk: 7 * level, AttributeAddPet };
        rows.add('SpiritPetFate', {
          ...row,
          name: '离火',
          fabao: [1, 2, 3],
          item: [STAR, 4],
          ...gains,
        });
      });
    }
  });
  $DD.ani = {};
  $DD.pst = { cub_3_ui: [] } as never;
  Core.hero = Object.assign(new HeroVO(), { id: 7, spiritPetId: 1 });
  own({});
  vi.spyOn(upperLayers, 'checkModuleOpenByPanelID').mockReturnValue(true);
  const figure = { addToContainer() {}, recycle() {} } as never;
  vi.spyOn(figures, 'figure').mockReturnValue(figure);
  spirits = singleton(SpiritPetProxy);
  screen = await openScreen<LingchongMediator>(ScreenId.LINGCHONG);
});
afterEach(() => {
  toggle(ScreenId.LINGCHONG, -1);
  stepFrame();
});

const entries = (numbers: object) =>
  Object.entries(numbers).map(([key, value]) => ({ key: Number(key), value }));
const tellAll = ({
  curLevel = 1,
  exp = 0,
  stages = { 1: 1 } as Record<number, number>,
  pills = {},
  fates = {},
}) =>
  push(2641, {
    ...{ curLevel, exp, huanhuaInfo: entries(stages) },
    ...{ danInfo: entries(pills), fzInfo: entries(fates) },
  });

it('shows no level and disables the feed button while the hero has no spirit pet', () => {
  const { skin } = screen;
  expect([skin.m_txtlevel.text, skin.m_btnLevelUp.enabled, skin.m_price.visible]).toEqual([
    ...['', false, false],
  ]);
  tellAll({ exp: 5 });
  expect([skin.m_txtProgress.text, skin.m_btnLevelUp.enabled]).toEqual(['5/10', true]);
  tellAll({ curLevel: 4 });
  expect([skin.m_txtProgress.text, skin.m_btnLevelUp.enabled]).toEqual(['max', false]);
});

it('adds the bonus for a group of spirit pets to their attributes, and only once for a repeated message', () => {
  const first = singleton(SpiritPetDB).huanhuaList[0]!;
  const share = () => spirits.getHuanhuaProperty(first).hp! / 100;
  for (const _ of [1, 2]) tellAll({ pills: { 1: 3 }, fates: { 1: 1, 2: 1 } });
  expect(share()).toBeCloseTo(1.15);
  expect(spirits.getHuanhuaProperty(first).atk).toBe(6);
  push(2648, { group: 1, fzLv: 2 });
  expect(share()).toBeCloseTo(1.18);
  // Hit points from the level, from the kind and from both groups.
  expect(spirits.getLingchongAllProperty().hp).toBeCloseTo(10 + 118);
  expect(spirits.getLingchongAllProperty().atk).toBe(6 + 14 + 7);
});

it.each([
  [0, 0, undefined],
  [3, 10, 6],
  [6, 20, undefined],
])('at stage %i, a spirit pet can take %i pills', (stage, most, next) => {
  spirits.huanhuaInfo[2] = stage;
  const pill = $DD.SpiritPetDevelop[2]!;
  expect([spirits.getMaxDanLimit(pill), spirits.getNextDanLimit(pill)]).toEqual([most, next]);
});

it('feeding a spirit pet once needs one piece of food, but automatic feeding enough for a full meal', () => {
  const showWay = vi.spyOn(popups, 'showItemWay').mockImplementation(() => {});
  const { m_btnLevelUp, m_btnAllLevelUp } = screen.skin;
  tellAll({});
  own({ [DEW]: 1 });
  tap(m_btnLevelUp);
  expect(sent).toEqual([[2642, { count: 1, isAuto: false }]]);
  push(2642, { curLevel: 2, exp: 1 });
  tap(m_btnAllLevelUp);
  stepFrames(400);
  expect([sent.length, m_btnAllLevelUp.title]).toEqual([1, '自动提升']);
  expect(showWay).toHaveBeenCalledTimes(1);
  own({ [DEW]: 9 });
  tap(m_btnAllLevelUp);
  stepFrames(400);
  push(2642, { curLevel: 3, exp: 1, baoji: 2 });
  stepFrames(400);
  expect(sent).toHaveLength(3);
  push(2642, { curLevel: 4, exp: 0 });
  expect(m_btnAllLevelUp.title).toBe('自动提升');
});

it('unlocks another spirit pet, which then accompanies the hero and can be upgraded', () => {
  const { skin } = screen;
  tellAll({});
  screen.setTab(1);
  stepFrame();
  tap(skin.m_list.itemAt(1)!);
  expect([skin.m_btnActivation.title, skin.m_txtShuxing1.text]).toEqual(['激活', '生命+0\n']);
  tap(skin.m_btnActivation);
  push(2643, { id: 2 });
  expect(sent).toEqual([
    [2643, { id: 2 }],
    [2644, { id: 2 }],
    [2641, undefined],
  ]);
  push(2644, { id: 2 });
  expect([Core.hero!.spiritPetId, skin.m_huanhuazhong.visible]).toEqual([2, true]);
  expect(skin.m_btnActivation.title).toBe('进阶');
});

it('shows a spirit pet with the picture of its current stage, or with a common one if there is none', () => {
  tellAll({ stages: { 1: 3 } });
  expect(figures.figure).toHaveBeenLastCalledWith('cub_3_ui');
  tellAll({ stages: { 1: 2 } });
  expect(figures.figure).toHaveBeenLastCalledWith('cub_ui');
});

it('lists the missing conditions for the bonus of a group of spirit pets', () => {
  const { skin } = screen;
  tellAll({ stages: { 1: 2, 2: 2 } });
  screen.setTab(2);
  expect(skin.m_txt_jinjie.text).toBe('获得离火#ee2a09(2/3)');
  expect([skin.m_btn_xing.enabled, skin.m_add2.visible]).toEqual([false, true]);
  tellAll({ stages: { 3: 1 }, fates: { 1: 1 } });
  push(2648, { group: 1, fzLv: 1 });
  expect(skin.m_txt_jinjie.text).toBe('离火达到2阶#ee2a09(2/3)');
  push(2646, { id: 3, level: 2 });
  own({ [STAR]: 4 });
  expect([skin.m_btn_xing.enabled, spirits.checkShenxing()]).toEqual([true, true]);
  push(2648, { group: 1, fzLv: 2 });
  expect([skin.m_btn_xing.enabled, skin.m_txt_jinjie.visible]).toEqual([false, false]);
  // The red dot remains, because the other group can be activated.
  expect(spirits.checkShenxing()).toBe(true);
});

it('shows the attributes that pills add to spirit pets, and where to get more pills', async () => {
  const showWay = vi.spyOn(popups, 'showItemWay').mockImplementation(() => {});
  const pills = await openScreen<LingchongTunshiMediator>(ScreenId.LINGCHONG_TUNSHI);
  const { m_btnTunshi1, m_btnTunshi2, m_shuxingList, m_txtNum } = pills.skin;
  tellAll({ pills: { 1: 3 } });
  own({ [PILL]: 1 });
  pills.updateTunshi($DD.SpiritPetDevelop[1]!);
  expect(m_txtNum.text).toBe('3/5');
  expect(m_shuxingList.itemAt(0)!.m_txtShuxing.text).toMatch(/^攻击:.* \+6/);
  tap(m_btnTunshi2);
  own({});
  tap(m_btnTunshi1);
  expect([sent, showWay.mock.calls.length]).toEqual([[[2645, { id: 1, count: 1 }]], 1]);
  toggle(ScreenId.LINGCHONG_TUNSHI, -1);
});
