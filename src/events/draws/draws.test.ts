import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import * as popups from '#framework/modules/popups';
import { Badge } from '#ui/badges/badges';
import { BagProxy } from '#ui/bag/BagProxy';
import { BagService } from '#ui/bag/BagService';
import { line } from '../../../test/field';
import { stepFrame, stepFrames } from '../../../test/frames';
import { doubleTap, register, startPlaying, tap, type } from '../../../test/playing';
import { isShown, openScreen } from '../../../test/screens';
import { draws } from './feature';
import type { TenTimesRewardMediator } from './TenTimesRewardMediator';
import type { TianjiGeMediator } from './TianjiGeMediator';
import type { TianjigeResultMediator } from './TianjigeResultMediator';
import type { TreasureHuntMediator } from './TreasureHuntMediator';

const { TREASURE_HUNT, TIANJI_GE, TEN_TIMES_REWARD, TEN_TIMES_SUPER_REWARD } = ScreenId;
const { TIANJIGE_RESULT, TIANJIGE_SUPER_REWARD } = ScreenId;
const [COMPASS, LOT, PEACH, ROBE] = ['10007', '10033', '12011', '14008'] as const;

await register({ services: { [ServiceId.BAG]: BagService } }, draws);

let player: ReturnType<typeof startPlaying>;

beforeEach(() => {
  player = startPlaying([1050]);
  // High random number, with which all draws give the most common prizes.
  player.bed.chance = 0.999;
});
afterEach(() => {
  for (const id of [TREASURE_HUNT, TIANJI_GE, TEN_TIMES_REWARD, TIANJIGE_RESULT]) toggle(id, -1);
  for (const id of [TEN_TIMES_SUPER_REWARD, TIANJIGE_SUPER_REWARD]) toggle(id, -1);
});

const openHunt = async () => (await openScreen<TreasureHuntMediator>(TREASURE_HUNT)).skin;
const openResult = async () => (await openScreen<TenTimesRewardMediator>(TEN_TIMES_REWARD)).skin;
type Result = Awaited<ReturnType<typeof openResult>>;
const openCards = (skin: Result) =>
  Array.from({ length: 10 }, (_, index) => skin[`m_card${index}` as 'm_card0']).filter(
    ({ visible, m_face }) => visible && m_face.visible,
  ).length;

it('reveals ten cards one by one and charges once for a double tap', async () => {
  type(`@ item ${COMPASS} 25`);
  const { m_btn1, m_btn2, m_list } = await openHunt();
  expect([m_btn1.m_txtCost.text, m_btn2.m_txtCost.text, m_list.count > 0]).toEqual([
    '25/1',
    '25/10',
    true,
  ]);
  doubleTap(m_btn2);
  const result = await openResult();
  expect(player.yun.count(COMPASS)).toBe(15);
  expect(result.m_btnAgain.enabled).toBe(false);
  stepFrames(1000);
  expect(openCards(result)).toBeLessThan(10);
  stepFrames(3000);
  expect([openCards(result), result.m_btnAgain.enabled]).toEqual([10, true]);
  tap(result.m_btnAgain);
  stepFrames(200);
  expect([player.yun.count(COMPASS), openCards(result)]).toEqual([5, 1]);
});

it('reveals no further card while a popup shows a rare prize, and replaces old cards when a new draw arrives', async () => {
  const screen = await openScreen<TenTimesRewardMediator>(TEN_TIMES_REWARD);
  const push = (...ids: string[]) => {
    const rewards = ids.map((itemId) => ({ itemId, count: 1 }));
    line.push(2142, { code: { ok: true }, funcId: 0, count: 1, rewards });
    stepFrame();
  };
  push(PEACH, ROBE, PEACH);
  stepFrames(500);
  await openScreen(TEN_TIMES_SUPER_REWARD);
  stepFrames(1000);
  expect(openCards(screen.skin)).toBe(2);
  stepFrames(1500);
  expect([isShown(TEN_TIMES_SUPER_REWARD), openCards(screen.skin)]).toEqual([false, 3]);

  push(PEACH, PEACH, PEACH);
  stepFrames(250);
  push(PEACH, PEACH, PEACH);
  stepFrames(250);
  expect(openCards(screen.skin)).toBe(1);
});

it('reveals the remaining cards at once on a touch, and highlights the best one', async () => {
  const { skin } = await openScreen<TenTimesRewardMediator>(TEN_TIMES_REWARD);
  const rewards = [...Array(9).fill(PEACH), LOT].map((itemId) => ({ itemId, count: 1 }));
  line.push(2142, { code: { ok: true }, funcId: 0, count: 1, rewards });
  stepFrames(100);
  skin.display.bubble('touchBegin');
  stepFrames(900);
  expect([openCards(skin), skin.m_card9.m_light.visible]).toEqual([10, true]);
});

it('adds the prizes to the bag only when all cards are revealed', async () => {
  const { skin } = await openScreen<TenTimesRewardMediator>(TEN_TIMES_REWARD);
  const rewards = [ROBE, ROBE, ROBE, PEACH].map((itemId) => ({ itemId, count: 1 }));
  line.push(1060, { itemDtos: [{ itemId: ROBE, guid: 99, count: 3, clientType: 1 }] });
  line.push(2142, { code: { ok: true }, funcId: 0, count: 1, rewards });
  for (let rare = 1; rare <= 3; rare++) {
    stepFrames(500);
    await openScreen(TEN_TIMES_SUPER_REWARD);
    stepFrames(2000);
  }
  expect([openCards(skin), singleton(BagProxy).getItemCountByItemID(ROBE)]).toEqual([4, 0]);
  stepFrames(5000);
  expect(singleton(BagProxy).getItemCountByItemID(ROBE)).toBe(3);
});

it('shows where to get the item that a draw costs if the hero has too few of it', async () => {
  const way = vi.spyOn(popups, 'showItemWay').mockImplementation(() => {});
  type(`@ item ${COMPASS} 9`);
  const { m_btn2 } = await openHunt();
  tap(m_btn2);
  expect(way.mock.calls.map(([{ id }]) => id)).toEqual([COMPASS]);
  expect(player.yun.count(COMPASS)).toBe(9);
});

it('offers one more draw in the sky pavilion after a single draw, and ten more after ten', async () => {
  const isDue = () => draws.badges![Badge.TIANJIGE]!();
  expect(isDue()).toBe(false);
  type(`@ item ${LOT} 12`);
  type('@ drawn 23');
  expect(isDue()).toBe(true);
  const { m_btn1, m_btn2, m_txtBonus } = (await openScreen<TianjiGeMediator>(TIANJI_GE)).skin;
  expect(m_txtBonus.text).toBe('7');
  tap(m_btn1);
  const result = (await openScreen<TianjigeResultMediator>(TIANJIGE_RESULT)).skin;
  stepFrames(300);
  expect([result.m_txtTitle.text, result.m_btnAgain.title, result.m_one.visible]).toEqual([
    '您购买了1个神仙礼包',
    '再买一次',
    true,
  ]);
  tap(result.m_btnAgain);
  expect(player.yun.count(LOT)).toBe(10);
  toggle(TIANJIGE_RESULT, -1);
  tap(m_btn2);
  await openScreen(TIANJIGE_RESULT);
  stepFrames(300);
  expect([result.m_btnAgain.title, result.m_one.visible]).toEqual(['再买十次', false]);
});
