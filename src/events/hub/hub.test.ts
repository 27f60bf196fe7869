import { beforeEach, expect, it, vi } from 'vitest';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import * as popups from '#framework/modules/popups';
import { exchangeToken } from '#tables/balance/eventGifts';
import { Badge } from '#ui/badges/badges';
import { BagService } from '#ui/bag/BagService';
import { eventData } from '#ui/main/eventIcons';
import { line } from '../../../test/field';
import { stepFrames } from '../../../test/frames';
import { ask, doubleTap, register, startPlaying, tap, tell, type } from '../../../test/playing';
import { isShown, openScreen } from '../../../test/screens';
import type { ServerBed, TestPlayer } from '../../../test/serverBed';
import type { AllActivityMediator } from './AllActivityMediator';
import { AllActivityModel } from './AllActivityModel';
import { hub } from './feature';

const { ALL_ACTIVITY } = ScreenId;
await register({ services: { [ServiceId.BAG]: BagService } }, hub);
hub.firstConnection!();

let bed: ServerBed;
let yun: TestPlayer;
let told: unknown[];
const rewards = vi.fn<typeof popups.showGetRewards>();

beforeEach(() => {
  ({ bed, yun, told } = startPlaying([1050]));
  toggle(ALL_ACTIVITY, -1);
  rewards.mockClear();
  vi.spyOn(popups, 'showGetRewards').mockImplementation(rewards);
  type('@ task 400');
  comeTo(1);
});

function comeTo(day: number): void {
  type(`@ day ${day}`);
  yun.login();
  ask(2261, {});
}
async function open(): Promise<AllActivityMediator> {
  const screen = await openScreen<AllActivityMediator>(ALL_ACTIVITY);
  stepFrames(100);
  return screen;
}
const isDue = () => hub.badges![Badge.ALL_ACTIVITY]!();
const won = () => rewards.mock.lastCall![0].map((item) => `${item!.cfg.id}:${item!.count}`);

it('rewards a reached event goal once with a spin of the wheel, and opens the right screen for an unreached goal', async () => {
  bed.game.actionCounter.report(yun.player, 'killed', 101, 400);
  tell();
  expect([isDue(), eventData.get(ALL_ACTIVITY)!()]).toEqual([true, true]);
  const { skin } = await open();
  const { m_tierList, m_tabList } = skin;
  expect([skin.m_c1.page, m_tabList.count, m_tabList.itemAt(0)!.m_badgeIcon.visible]).toEqual([
    'tiers',
    5,
    true,
  ]);
  expect(m_tierList.itemAt(1)!.m_btnGo.title).toBe('前往挑战');
  doubleTap(m_tierList.itemAt(0)!.m_btnGet);
  expect(rewards).toHaveBeenCalledTimes(1);
  expect(m_tierList.itemAt(3)!.m_state.page).toBe('done');
  const dots = [0, 1, 3].map((tab) => m_tabList.itemAt(tab)!.m_badgeIcon.visible);
  expect([...dots, isDue()]).toEqual([false, false, true, true]);

  const charge = vi.spyOn(Core, 'charge').mockReturnValue();
  tap(m_tabList.itemAt(2)!);
  expect(m_tierList.itemAt(0)!.m_btnGo.title).toBe('前往充值');
  tap(m_tierList.itemAt(0)!.m_btnGo);
  expect(charge).toHaveBeenCalledExactlyOnceWith(ALL_ACTIVITY);
});

it('shows the rows of the tab tapped last after quick taps on several event tabs', async () => {
  const { skin } = await open();
  const late: (() => void)[] = [];
  line.answer = (cmd, record) => late.push(() => ask(cmd, record));
  for (const tab of [1, 0, 1, 0]) tap(skin.m_tabList.itemAt(tab)!);
  for (const answer of late) answer();
  expect(late).toHaveLength(4);
  expect(skin.m_tierList.itemAt(0)!.m_txtName.text).toContain('只怪物');
  expect(skin.m_txtRule.text).toContain('斩妖除魔');
});

it('refuses an exchange if the player has too few tokens, and otherwise takes the tokens and gives the item', async () => {
  const { skin } = await open();
  tap(skin.m_tabList.itemAt(4)!);
  const row = () => skin.m_exchangeList.itemAt(0)!;
  doubleTap(row().m_btnExchange);
  expect(told).toEqual(['兑换条件不足！']);
  type(`@ item ${exchangeToken} 20`);
  expect(row().m_costList.itemAt(0)!.m_txt_count.text).toBe('20/2');
  expect([skin.m_tabList.itemAt(4)!.m_badgeIcon.visible, isDue()]).toEqual([true, true]);
  for (let time = 0; time < 10; time++) doubleTap(row().m_btnExchange);
  expect([rewards.mock.calls.length, yun.count(exchangeToken)]).toEqual([10, 0]);
  tap(row().m_btnExchange);
  expect(told.at(-1)).toBe('兑换次数不足！');
  expect(isDue()).toBe(false);
});

it('turns the lucky wheel to the prize and allows the next spin only afterwards', async () => {
  comeTo(4);
  const { skin } = await open();
  tap(skin.m_tabList.itemAt(2)!);
  tap(skin.m_btnSpin);
  expect(told).toEqual([2611]);
  type('@ spins 2');
  expect([skin.m_txtCount.text, isDue()]).toEqual(['剩余次数:2', true]);
  tap(skin.m_btnSpin);
  expect([skin.m_txtCount.text, skin.m_btnSpin.enabled]).toEqual(['剩余次数:1', false]);
  stepFrames(1000);
  const { wheelReward, wheelitem } = singleton(AllActivityModel);
  const place = wheelitem!.reward!.findIndex(
    (prize) => prize!.key === wheelReward!.key && prize!.value === wheelReward!.value,
  );
  expect(skin.m_light.rotation % 360).toBeCloseTo(36 * place);
  expect(won()).toEqual([`${wheelReward!.key}:${wheelReward!.value}`]);

  tap(skin.m_btnSpin);
  toggle(ALL_ACTIVITY, -1);
  expect([rewards.mock.calls.length, isDue()]).toEqual([2, false]);
  Global.removeTweens(skin.m_light);
});

it('closes the event screen when the server reports that there are no more events', async () => {
  await open();
  line.push(2261, { code: { ok: true } });
  stepFrames(100);
  expect([isShown(ALL_ACTIVITY), eventData.get(ALL_ACTIVITY)!()]).toEqual([false, false]);
});
