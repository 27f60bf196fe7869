import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, facade, mediatorExec, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import * as tips from '#framework/tips/SystemTips';
import { $DD } from '#tables/DD';
import * as ways from '#tables/screens/showItemWayByPanel';
import { SkillService } from '#world/combat/SkillService';
import { HeroVO } from '#world/HeroVO';
import { AniRender } from '#world/render/AniRender';
import { stepFrame, stepFrames } from '../../../test/frames';
import { own, push, sent, tap } from '../../../test/screenBed';
import { openScreen, register } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { CluesModel } from './CluesModel';
import { skill as feature } from './feature';
import { JingmaiProxy } from './JingmaiProxy';
import type { SkillMediator } from './SkillMediator';

const [PILL, SCROLL, SOUL] = ['12005', '12006', '12007'];
CodeUtil.regMsgDict({ 2053: '伤害值：' });
facade.registerInlineProxy(SkillService, ServiceId.SKILL);
await register(feature);

let screen: SkillMediator;

beforeEach(async () => {
  fillTables((rows) => {
    rows.add('Role', { id: '11', skill: ['1001', '1002', '1003'] });
    rows.add('Attribute', { id: 1, name: 'hp', describe: '生命', parameter: 10, combatPower: 1 });
    rows.add('Attribute', { id: 2, name: 'atk', describe: '攻击', parameter: 1, combatPower: 2 });
    for (const id of [PILL, SCROLL, SOUL]) rows.add('Item', { id, name: `材料${id}` });
    for (const id of ['1001', '1002', '1003']) {
      rows.add('Skill', { id, name: `剑法${id}`, type: 1, areaEf: [['rain', 2]] });
      for (const level of [1, 2, 3]) {
        const row = { id: 10 * Number(id) + level, skillid: id, level, combatPower: 5 * level };
        rows.add('SkillUpgrade', { ...row, coin: 10 * level, formuleA: 0.29, formuleB: level });
      }
    }
    const first = { meridian: 1, name: '任脉' };
    rows.add('Meridians', { id: 1, ...first, rate: 1, level: 0, consume: [PILL, 5] });
    rows.add('Meridians', { id: 2, ...first, rate: 1, level: 1, hp: 100, consume: [PILL, 9] });
    rows.add('Meridians', { id: 3, ...first, rate: 1, level: 2, hp: 200 });
    rows.add('Meridians', { id: 4, ...first, rate: 2, level: 1, hp: 300 });
    for (const location of [1, 3]) {
      const clue = { id: 10 + location, supremeID: 1, name: `线索${location}`, location };
      rows.add('Clues', { ...clue, expend: [SCROLL, 3], atk: 10 });
    }
    rows.add('Supreme', { id: 1, supremeID: 1, level: 1, hp: 500 });
    rows.add('Supreme', { id: 2, supremeID: 1, level: 2, hp: 800, expend: [SOUL, 2] });
    // This weapon has no clues, so the screen hides it.
    rows.add('Supreme', { id: 3, supremeID: 2, level: 1, hp: 500 });
  });
  Object.assign($DD, { ani: {}, pst: {} });
  const hero = new HeroVO();
  Object.assign(hero, { job: '1', level: 3 });
  Core.hero = hero;
  earn(30);
  own({});
  screen = await openScreen<SkillMediator>(ScreenId.SKILL);
});
afterEach(() => {
  toggle(ScreenId.SKILL, -1);
  stepFrame();
});

const earn = (coins: number) => {
  Core.hero!.moneyMaps = { 10201: { id: '10201', count: coins } };
  dispatch(Events.HERO_MONEY_CHANGED);
};
const learn = (levels: Record<string, number>) =>
  push(1300, {
    skillDTO: Object.entries(levels).map(([skillType, level]) => ({ skillType, level })),
  });
const lastSent = () => sent.at(-1);

it.each([
  ['only upgrades that the hero can pay for', 25, { 1001: 1, 1002: 1 }, 20],
  ['one upgrade if there are coins for no more', 11, { 1001: 1, 1002: 1 }, 10],
  ['upgrades of the lowest skills first', 40, { 1001: 2, 1002: 1 }, 30],
  ["upgrades up to the hero's level only", 900, { 1001: 1 }, 30],
  ['the next upgrade of every skill if none is affordable', 5, { 1001: 1, 1002: 2 }, 30],
])('the price for upgrading all skills at once covers %s', (_, coins, levels, price) => {
  earn(coins);
  learn(levels);
  expect(Number(screen.skin.m_txtMoney2.text)).toBe(price);
});

it("shows a skill's next level and price, and shows where to get a missing skill only after a tap on it", () => {
  const showWays = vi.spyOn(ways, 'showItemWayByPanel').mockImplementation(() => {});
  const tip = vi.spyOn(tips, 'showClientTips').mockImplementation(() => {});
  const { skin } = screen;
  learn({ 1001: 1, 1002: 3 });
  expect([skin.m_txtAttr1.text, skin.m_txtAttr2.text]).toEqual(['伤害值：29%+1', '29%+2']);
  expect(skin.m_zdl.m_txtZdl.text).toBe('20');
  tap(skin.m_btnLevelup);
  expect(lastSent()).toEqual([1305, { type: 1, skillId: '1001' }]);
  tap(skin.m_list.itemAt(1)!);
  expect([skin.m_next.visible, skin.m_txtLevel2.text]).toEqual([false, '']);
  expect([skin.m_btnLevelup.grayed, skin.m_btnOneKey.grayed]).toEqual([true, false]);
  tap(skin.m_btnLevelup);
  expect(tip).toHaveBeenLastCalledWith(2007);
  tap(skin.m_list.itemAt(2)!);
  tap(skin.m_btnLevelup);
  expect(tip).toHaveBeenLastCalledWith(2055);
  for (let coins = 31; coins < 35; coins++) earn(coins);
  expect(showWays).toHaveBeenCalledTimes(1);
  earn(9);
  tap(skin.m_btnLevelup);
  expect([tip.mock.lastCall, sent.length]).toEqual([[1001], 1]);
});

it('demonstrates the selected skill with its visual effects while the skill tab is open', () => {
  const getAni = vi.spyOn(AniRender, 'getAni');
  const drops = () => getAni.mock.calls.filter(([name]) => name === 'rain').length;
  tap(screen.skin.m_list.itemAt(1)!);
  stepFrames(1000);
  expect(drops()).toBe(4);
  tap(screen.skin.m_btn2);
  stepFrames(5000);
  expect(drops()).toBe(4);
  getAni.mockRestore();
});

it('places the figure of the hero above the text panel on tablets, too', () => {
  const { skin } = screen;
  const placeAt = (height: number) => {
    skin.setSize(640, height);
    return skin.m_stage.y;
  };
  expect([1230, 1136, 1086].map(placeAt)).toEqual([548, 548, 498]);
});

it('opens the first tab of the skill screen, or the one that a link names', () => {
  const { m_c1 } = screen.skin;
  screen.setTab('1');
  toggle(ScreenId.SKILL, -1);
  toggle(ScreenId.SKILL, 1);
  expect(m_c1.page).toBe('skills');
  toggle(ScreenId.SKILL, -1);
  mediatorExec(ScreenId.SKILL, false, 'setTab', true, 2);
  stepFrame();
  expect(m_c1.page).toBe('weapons');
});

it('unlocks a meridian (an energy line of the body), and upgrades it until its last level', () => {
  const { skin } = screen;
  screen.setTab(1);
  expect(lastSent()![0]).toBe(2041);
  push(2041, { jingmaiList: [{ id: 1, rate: 1, level: 0 }] });
  own({ [PILL]: 5 });
  const state = () => [skin.m_btnLevelUp2.title, skin.m_txtCur.text.trim(), skin.m_txtCost.text];
  expect(state()).toEqual(['激 活', '无', '5/5']);
  tap(skin.m_btnLevelUp2);
  expect(lastSent()).toEqual([2043, { id: 1 }]);
  push(2043, { id: 1, level: 1 });
  expect(state()).toEqual(['提 升', '生命+100', '5/9']);
  expect(singleton(JingmaiProxy).updateSteak()).toBe(false);
  push(2042, { id: 1, rate: 1, level: 2 });
  expect([state()[0], skin.m_cost.visible]).toEqual(['突 破', false]);
  expect(singleton(JingmaiProxy).updateSteak()).toBe(true);
  stepFrame(500);
  tap(skin.m_btnLevelUp2);
  expect(lastSent()).toEqual([2042, { id: 1 }]);
  push(2042, { id: 1, rate: 2, level: 1 });
  expect([skin.m_txtMax.visible, skin.m_btnLevelUp2.visible]).toEqual([true, false]);
  // The open tab shows meridians, so a change of the skills doesn't affect it.
  learn({ 1001: 3 });
  expect(skin.m_zdl.m_txtZdl.text).toBe('30');
});

it('unlocks a legendary weapon clue by clue, activates it, and upgrades it', () => {
  const { skin } = screen;
  const { m_cluesinfo, m_btn_jihuo, m_btn_jiesuo, m_prolist } = skin;
  const lines = () => [0, 1].map((index) => m_prolist.itemAt(index)!.m_txt.text);
  screen.setTab(2);
  expect(skin.m_collectlist.count).toBe(1);
  expect([m_cluesinfo.m_item0, m_cluesinfo.m_item1].map(({ visible }) => visible)).toEqual([
    true,
    false,
  ]);
  own({ [SCROLL]: 3 });
  tap(m_cluesinfo.m_item2);
  stepFrame(500);
  tap(m_btn_jiesuo);
  push(2622, { clueId: 13 });
  expect(m_cluesinfo.m_txtClue.text).toBe('[线索1]');
  // This quick second tap was meant for the previous clue, and is ignored.
  tap(m_btn_jiesuo);
  expect(lastSent()).toEqual([2622, { clueId: 13 }]);
  push(2622, { clueId: 11 });
  expect([m_btn_jihuo.visible, skin.m_txtCost2.visible]).toEqual([true, false]);
  expect(lines()[0]).toContain('+500');
  expect(skin.m_zdl.m_txtZdl.text).toBe('40');
  stepFrame(500);
  tap(m_btn_jihuo);
  expect(lastSent()).toEqual([2623, { shenwuId: 1 }]);
  own({ [SOUL]: 2 });
  push(2623, { shenwuId: 1, level: 1 });
  expect([lines()[0], singleton(CluesModel).getCluesSteak()]).toEqual([
    expect.stringMatching(/^生命:500.*\+300/),
    true,
  ]);
  stepFrame(500);
  tap(m_btn_jiesuo);
  expect(lastSent()).toEqual([2624, { shenwuId: 1 }]);
  push(2624, { shenwuId: 1, level: 2 });
  expect([lines()[0], singleton(CluesModel).getCluesSteak()]).toEqual(['生命:800', false]);
});
