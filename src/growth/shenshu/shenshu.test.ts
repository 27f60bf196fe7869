import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { UIObject } from '#engine/ui/UIObject';
import { facade, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { forgetSingletons, singleton } from '#framework/core/singleton';
import type { Requests } from '#framework/net/messages.generated';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { features } from '#server/features';
import { BagService } from '#ui/bag/BagService';
import { createHero, line } from '../../../test/field';
import { stepFrame, useSteppedClock } from '../../../test/frames';
import { openScreen, registerScreen } from '../../../test/screens';
import { ServerBed, type TestPlayer } from '../../../test/serverBed';
import { shenShu } from './feature';
import type { ShenShuMediator } from './ShenShuMediator';
import { ShenShuModel } from './ShenShuModel';

const { SHEN_SHU } = ScreenId;
const PAGE = '12052';

facade.registerInlineProxy(BagService, ServiceId.BAG);
for (const [id, type] of Object.entries(shenShu.services!)) {
  facade.registerInlineProxy(type, Number(id));
}
for (const [id, type] of Object.entries(shenShu.screens!)) registerScreen(Number(id), 8700, type);

let yun: TestPlayer;

beforeEach(() => {
  vi.restoreAllMocks();
  useSteppedClock();
  stepFrame();
  forgetSingletons();
  createHero();
  yun = new ServerBed(features).join();
  line.answer = ask;
  CodeUtil.regMsgDict({ 5301: '4本神诀等级达到{0}级' });
  for (const cmd of [1050, 2741] as const) ask(cmd, {});
});
afterEach(() => toggle(SHEN_SHU, -1));

/** The server in this process answers. */
function ask(cmd: number, record: object): void {
  yun.ask(cmd as keyof Requests, record as never);
  tell();
}
function tell(): void {
  for (const { cmd, record } of yun.received) line.push(cmd as never, record as never);
  stepFrame();
}
function type(text: string): void {
  yun.type(text);
  tell();
}
function tap(part: UIObject): void {
  stepFrame(200);
  part.display.bubble('tap');
  stepFrame();
}
const plain = (text: string) => text.replace(/\[.*?\]/g, '').trim();

it('four books at a level raise their art', async () => {
  const { skin } = await openScreen<ShenShuMediator>(SHEN_SHU);
  const { m_centerInfo, m_sigleInfo } = skin;
  const slots = [skin.m_slot_0, skin.m_slot_1, skin.m_slot_2, skin.m_slot_3];
  const next = () => plain(m_centerInfo.m_txtNext.text).split('\n');
  expect([m_centerInfo.m_txtNow.text, next()[0]]).toEqual([
    '',
    '下一等级：4本神诀等级达到1级(0/4)',
  ]);
  expect(skin.m_center.m_lock.visible).toBe(true);

  type(`@ item ${PAGE} 4`);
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
  const { m_next, m_cost, m_btn_level } = m_sigleInfo;
  expect([m_next, m_cost, m_btn_level].map(({ visible }) => visible)).toEqual([
    false,
    false,
    false,
  ]);
  expect(singleton(ShenShuModel).getGroupSteak(1)).toBe(false);
});
