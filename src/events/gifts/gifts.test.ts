import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import * as questions from '#ui/alert/alert';
import { eventData } from '#ui/main/eventIcons';
import { line } from '../../../test/field';
import { stepFrame } from '../../../test/frames';
import { register, startPlaying, tap, type } from '../../../test/playing';
import { isShown, openScreen } from '../../../test/screens';
import { gifts } from './feature';
import type { VitalityGiftMediator } from './VitalityGiftMediator';
import { VitalityGiftModel } from './VitalityGiftModel';
import type { ZeroGiftMediator } from './ZeroGiftMediator';

const { VITALITY_GIFT, ZERO_GIFT } = ScreenId;
await register(gifts);
gifts.firstConnection!();

let told: unknown[];
let asked: unknown[];

beforeEach(() => {
  ({ told } = startPlaying([2851, 2891]));
  asked = [];
  vi.spyOn(questions, 'showAlert').mockImplementation(({ message, callback }) => {
    asked.push(message);
    callback!(1);
  });
});
afterEach(() => {
  toggle(VITALITY_GIFT, -1);
  toggle(ZERO_GIFT, -1);
});

it('charges diamonds for activity points that the player lacks for a gift, and closes the page after the event', async () => {
  const { skin } = await openScreen<VitalityGiftMediator>(VITALITY_GIFT);
  expect([skin.m_list.count, skin.m_btnBuy.title]).toEqual([3, '120']);
  tap(skin.m_btnBuy);
  expect([asked, told]).toEqual([
    ['当前拥有0活跃度，购买礼包需要额外支付120元宝是否购买礼包'],
    [1002],
  ]);
  type('@ item 10101 200');
  tap(skin.m_btnBuy);
  expect([skin.m_btnBuy.visible, skin.m_got.visible]).toEqual([false, true]);
  line.push(2851, { code: { ok: true } });
  stepFrame();
  expect([isShown(VITALITY_GIFT), eventData.get(VITALITY_GIFT)!()]).toEqual([false, false]);
  expect(singleton(VitalityGiftModel).cost).toBe(120);
});

it('sells gifts whose price is paid back later only once each, and does not scroll past the ends of their list', async () => {
  type('@ item 10101 200');
  const { skin } = await openScreen<ZeroGiftMediator>(ZERO_GIFT);
  const state = () => [skin.m_tab.selectedIndex, skin.m_btnBuy.title, skin.m_btnBuy.enabled];
  tap(skin.m_btnLeft);
  expect([state(), skin.m_nameList.count, skin.m_txtPromise.text]).toEqual([
    [0, '100', true],
    2,
    '活动结束后返还100元宝',
  ]);
  tap(skin.m_btnBuy);
  expect(state()).toEqual([0, '100', false]);
  for (let time = 0; time < 3; time++) tap(skin.m_btnRight);
  expect(skin.m_txtPromise.text).toBe('VIP3可购买　活动结束后返还680元宝');
  tap(skin.m_btnBuy);
  expect([state(), told]).toEqual([[2, '680', true], [1010]]);
});
