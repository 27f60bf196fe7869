import { afterEach, beforeEach, expect, it } from 'vitest';
import { Core } from '#framework/core/Core';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { HeroVO } from '#world/HeroVO';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { isShown, openScreen, registerOn } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { income } from './feature';
import type { GuajiMediator } from './GuajiMediator';
import type { OfftimeMediator } from './OfftimeMediator';

const { GUAJI, OFFTIME } = ScreenId;
const [OLD, NEW, HIDDEN, UNKNOWN] = [1, 2, 3, 4];

await registerOn(8900, income);

beforeEach(() => {
  useSteppedClock();
  stepFrame();
  CodeUtil.regMsgDict({ 2151: '{0}小时' });
  fillTables((rows) => {
    rows.add('OfflineIncome', { id: OLD, coin: 10, exp: 20 });
    rows.add('OfflineIncome', { id: NEW, coin: 30, exp: 2000 });
    rows.add('OfflineIncome', { id: HIDDEN, noShow: true });
    rows.add('PrivilegeCard', { id: 1, max: '月卡', line: 0.07 });
    rows.add('Leader', { id: 1, name: '宗主', income: 0.2 });
    rows.add('Leader', { id: 2, name: '副宗主', income: 0.1 });
    rows.add('Leader', { id: 5, name: '弟子', income: 0 });
    rows.add('VIP', { id: 0, offlineIncome: [8] });
  });
  Core.hero = new HeroVO();
});
afterEach(() => {
  for (const id of [GUAJI, OFFTIME]) toggle(id, -1);
});

it('when the hero moves to a better map, shows the new income per hour for a few seconds', async () => {
  Core.mapId = NEW;
  const banner = await openScreen<GuajiMediator>(GUAJI);
  banner.setData(OLD);
  const { m_txtCoin, m_txtNewExp } = banner.skin;
  expect([m_txtCoin.text, m_txtNewExp.text]).toEqual([
    '600',
    '12万<font color="#2A343F">/h</font>',
  ]);
  stepFrames(4000);
  expect([isShown(GUAJI), banner.clipWidth]).toEqual([true, 650]);
  stepFrames(500);
  expect(isShown(GUAJI)).toBe(false);
});

it.each([
  [OLD, HIDDEN],
  [OLD, UNKNOWN],
  [UNKNOWN, NEW],
])(
  'announces no new income for a move from map %i to map %i, because one of them has no known income',
  async (from, to) => {
    Core.mapId = to;
    const banner = await openScreen<GuajiMediator>(GUAJI);
    banner.setData(from);
    expect(isShown(GUAJI)).toBe(false);
  },
);

it('reports after an absence how long it was and what the hero has gained in the meantime', async () => {
  const report = await openScreen<OfftimeMediator>(OFFTIME);
  const { skin } = report;
  const counts = { 1: '5', 3: '2', 4: '10', 5: '1', 6: '100' };
  report.showData({
    time: 3_723_000,
    beforeExp: 100,
    totalExp: 107,
    beforeLevel: 7,
    afterLevel: 9,
    setDTO: Object.entries(counts).map(([key, value]) => ({ key, value })),
    cardIds: [1],
  });
  stepFrames(1000);
  const { m_txtHours, m_txtMinutes, m_txtSeconds, m_txtItems, m_txtExpBonus, m_card1 } = skin;
  const texts = [m_txtHours, m_txtMinutes, m_txtSeconds, m_txtItems, m_txtExpBonus];
  expect(texts.map(({ text }) => text)).toEqual(['1', '2', '3', '+18', '+7']);
  expect([m_card1.m_txtShare.text, m_card1.m_mark.visible]).toEqual(['+7%', true]);
  expect([skin.m_card2.visible, skin.m_txtVip.text]).toEqual([false, '8小时']);
  expect(skin.m_txtRise.text).toBe('提升2级');
  expect(skin.m_arrow.visible).toBe(true);
  const office = (position?: number) => {
    report.showData({ beforeLevel: 9, afterLevel: 9, position });
    return [skin.m_camp.m_txtName.text, skin.m_camp.m_txtShare.text, skin.m_camp.m_mark.visible];
  };
  expect([office(1), office(2), office(5), office()]).toEqual([
    ['宗主', '+20%', true],
    ['副宗主', '+10%', true],
    ['宗主', '+20%', false],
    ['宗主', '+20%', false],
  ]);
  expect([skin.m_txtLevel.text, skin.m_txtRise.text]).toEqual(['角色等级 Lv.9', '']);
  expect([skin.m_arrow.visible, skin.m_txtNewLevel.visible]).toEqual([false, false]);
});
