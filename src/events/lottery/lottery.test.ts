import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import * as popups from '#framework/modules/popups';
import { Currency } from '#tables/items/Currency';
import * as questions from '#ui/alert/alert';
import { BagService } from '#ui/bag/BagService';
import { line } from '../../../test/field';
import { stepFrame, stepFrames } from '../../../test/frames';
import { register, startPlaying, tap, tell, type } from '../../../test/playing';
import { isShown, openScreen } from '../../../test/screens';
import { lottery } from './feature';
import type { LotteryTicketMediator } from './LotteryTicketMediator';

const { LOTTERY_TICKET } = ScreenId;
const CARD = '10035';

await register({ services: { [ServiceId.BAG]: BagService } }, lottery);

let player: ReturnType<typeof startPlaying>;
const rewards = vi.fn<typeof popups.showGetRewards>();

beforeEach(() => {
  player = startPlaying([1050]);
  type('@ event 256');
  rewards.mockClear();
  vi.spyOn(popups, 'showGetRewards').mockImplementation(rewards);
  vi.spyOn(questions, 'showAlert').mockImplementation(({ callback }) => callback!(1));
});
afterEach(() => toggle(LOTTERY_TICKET, -1));

const open = async () => (await openScreen<LotteryTicketMediator>(LOTTERY_TICKET)).skin;
type Skin = Awaited<ReturnType<typeof open>>;
const slots = (skin: Skin) =>
  Array.from({ length: 12 }, (_, index) => skin[`m_slot${index}` as 'm_slot0']);
const lit = (skin: Skin) => slots(skin).findIndex(({ m_light }) => m_light.visible);
const won = () => rewards.mock.lastCall?.[0][0];

/** Advances frames until the light on the ring has stopped. */
function roll(): void {
  const before = rewards.mock.calls.length;
  for (let frame = 0; frame < 600 && rewards.mock.calls.length === before; frame++) stepFrame();
}

it("stops the lottery's light on each prize that the server can draw, and shows the prize", async () => {
  const skin = await open();
  type(`@ item ${CARD} 12`);
  for (let num = 0; num < 12; num++) {
    line.push(2673, { code: { ok: true }, groupid: '0', num });
    stepFrame();
    roll();
    expect([lit(skin), won()!.count]).toEqual([
      num,
      Number(slots(skin)[num]!.m_txtCount.text || 1),
    ]);
    stepFrames(1100);
  }
});

it('ignores new lotteries, tabs and buttons during a draw', async () => {
  const skin = await open();
  type(`@ item ${CARD} 2`);
  expect(skin.m_btn1.m_txtCost.text).toBe('2/1');
  tap(skin.m_btn1);
  tap(skin.m_btn1);
  expect(player.yun.count(CARD)).toBe(1);
  line.push(2671, {
    group: [
      { key: '0', value: '一' },
      { key: '1', value: '二' },
    ],
  });
  stepFrame();
  tap(skin.m_tabList.itemAt(1)!);
  expect(skin.m_tabList.selectedIndex).toBe(0);
  roll();
  expect(won()).toBeDefined();
  stepFrames(1100);
  tap(skin.m_tabList.itemAt(1)!);
  expect([skin.m_tabList.selectedIndex, skin.m_pool.visible]).toEqual([1, true]);
});

it('shows a lottery at once if it has been open before, and allows no draws in a new one until its data arrive', async () => {
  const skin = await open();
  const { answer } = line;
  const tapTab = (index: number) => {
    tap(skin.m_tabList.itemAt(index)!);
    return skin.m_pool.visible;
  };
  const asked = vi.fn();
  line.answer = asked;
  type(`@ item ${CARD} 2`);
  expect(tapTab(1)).toBe(false);
  tap(skin.m_btn1);
  expect(asked.mock.calls.map(([cmd]) => cmd)).toEqual([2672]);

  line.answer = answer;
  expect(tapTab(1)).toBe(true);
  line.answer = asked;
  expect(tapTab(0)).toBe(false);
});

it("shows diamonds won from the lottery's pool first, and reduces the displayed pool only afterwards", async () => {
  const skin = await open();
  tap(skin.m_tabList.itemAt(1)!);
  type('@ pool 1000');
  Core.hero!.moneyMaps[Currency.DIAMOND] = { id: Currency.DIAMOND, count: 100 };
  type(`@ item ${Currency.DIAMOND} 100`);
  player.bed.chance = 0;
  tap(skin.m_btn1);
  expect(skin.m_txtPool.text).toBe('1000');
  roll();
  expect([won()!.itemId, won()!.count]).toEqual([Currency.DIAMOND, 502]);
  stepFrames(1100);
  expect(skin.m_txtPool.text).toBe('502');
});

it('shows the lottery wins of others and the remaining pool on an open page', async () => {
  const skin = await open();
  tap(skin.m_tabList.itemAt(1)!);
  type('@ pool 1000');
  const ann = player.bed.join('安然');
  ann.item(Currency.DIAMOND, 100);
  player.bed.chance = 0;
  expect(ann.ask(2673, { groupid: '1' }).code).toMatchObject({ ok: true });
  tell();
  stepFrames(5100);
  expect(skin.m_txtPool.text).toBe('502');
  const { m_winList } = skin;
  expect(m_winList.itemAt(m_winList.count - 1)!.m_txtWin.text).toContain('安然');
});

it("closes the lottery's page when no lottery is left, but not if only the end time is missing", async () => {
  await open();
  line.answer = () => {};
  line.push(2671, { group: [{ key: '0', value: '一' }] });
  stepFrames(3000);
  expect(isShown(LOTTERY_TICKET)).toBe(true);
  line.push(2671, {});
  stepFrames(100);
  expect(isShown(LOTTERY_TICKET)).toBe(false);
});
