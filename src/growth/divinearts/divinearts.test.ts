import { afterEach, beforeEach, expect, it } from 'vitest';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { growthLines } from '#tables/balance/growth';
import { BagService } from '#ui/bag/BagService';
import { register, startPlaying, tap, type } from '../../../test/playing';
import { openScreen } from '../../../test/screens';
import { shenShu } from './feature';
import type { ShenShuMediator } from './ShenShuMediator';
import { ShenShuModel } from './ShenShuModel';

const { SHEN_SHU } = ScreenId;
const PAGE = '12052';

await register({ services: { [ServiceId.BAG]: BagService } }, shenShu);

beforeEach(() => {
  startPlaying([1050, 2741]);
  CodeUtil.regMsgDict({ 5301: '4本神诀等级达到{0}级' });
});
afterEach(() => toggle(SHEN_SHU, -1));

const plain = (text: string) => text.replace(/\[.*?\]/g, '').trim();

it('a divine art reaches its next level when all four of its books have reached that level', async () => {
  const { skin } = await openScreen<ShenShuMediator>(SHEN_SHU);
  const { m_centerInfo, m_sigleInfo } = skin;
  const slots = [skin.m_slot_0, skin.m_slot_1, skin.m_slot_2, skin.m_slot_3];
  const next = () => plain(m_centerInfo.m_txtNext.text).split('\n');
  expect([m_centerInfo.m_txtNow.text, next()[0]]).toEqual([
    '',
    '下一等级：4本神诀等级达到1级(0/4)',
  ]);
  expect(skin.m_center.m_lock.visible).toBe(true);

  type(`@ item ${PAGE} ${4 * growthLines.divineBook.price(1)}`);
  expect(singleton(ShenShuModel).getGroupSteak(1)).toBe(true);
  for (const slot of slots) {
    tap(slot);
    expect(m_sigleInfo.m_txtShuxing1.text).toMatch(/: 0/);
    tap(m_sigleInfo.m_btn_level);
    expect(m_sigleInfo.m_txtShuxing1.text).not.toMatch(/: 0/);
  }
  expect(singleton(ShenShuModel).getGroupSteak(1)).toBe(false);
  tap(skin.m_center);
  expect(plain(m_centerInfo.m_txtNow.text)).toBe(
    '当前等级：4本神诀等级达到1级(已激活)\n属性：暴伤加成增加1%',
  );
  expect(next()[0]).toBe('下一等级：4本神诀等级达到2级(0/4)');

  type('@ raise arts 20');
  type(`@ item ${PAGE} 99`);
  tap(slots[0]!);
  const { m_next, m_cost, m_btn_level, m_txtMax } = m_sigleInfo;
  const isShown = [m_next, m_cost, m_btn_level, m_txtMax].map(({ visible }) => visible);
  expect(isShown).toEqual([false, false, false, true]);
  expect(singleton(ShenShuModel).getGroupSteak(1)).toBe(false);
});
