import { beforeEach, expect, it } from 'vitest';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { eventData } from '#ui/main/eventIcons';
import { line } from '../../../test/field';
import { stepFrame } from '../../../test/frames';
import { ask, register, startPlaying, tap, type } from '../../../test/playing';
import { isShown, openScreen } from '../../../test/screens';
import type { TestPlayer } from '../../../test/serverBed';
import { sevenDayTarget } from './feature';
import type { SevenDayTargetMediator } from './SevenDayTargetMediator';
import { SevenDayTargetModel } from './SevenDayTargetModel';
import type { SevenDayTargetRewardMediator } from './SevenDayTargetRewardMediator';

const { SEVEN_DAY_TARGET, SEVEN_DAY_TARGET_REWARD } = ScreenId;

await register(sevenDayTarget);
sevenDayTarget.firstConnection!();

let yun: TestPlayer;
let told: unknown[];
beforeEach(() => {
  toggle(SEVEN_DAY_TARGET, -1);
  toggle(SEVEN_DAY_TARGET_REWARD, -1);
  ({ yun, told } = startPlaying([2901]));
});

function comeTo(day: number): void {
  type(`@ day ${day}`);
  yun.login();
  ask(2901, {});
}

const open = async () => (await openScreen<SevenDayTargetMediator>(SEVEN_DAY_TARGET)).skin;
const isDue = () => Object.values(sevenDayTarget.badges!).some((badge) => badge());

it("gives points for a reached target of the hero's first week, and keeps the targets of future days closed", async () => {
  const { m_list, m_tab, m_txtScore, m_btnRight, m_btnLeft } = await open();
  expect([m_tab.count, m_list.count, isDue()]).toEqual([7, 8, false]);
  type('@ level 12');
  expect(isDue()).toBe(true);
  tap(m_list.itemAt(0)!.m_btnGet);
  expect([m_txtScore.text, isDue()]).toEqual(['10', false]);
  m_list.scrollTo(7);
  stepFrame();
  expect(m_list.itemAt(7)!.m_state.page).toBe('done');
  tap(m_btnRight);
  expect([told, m_tab.selectedIndex]).toEqual([['活动未开启'], 0]);
  tap(m_btnLeft);
  expect(m_tab.selectedIndex).toBe(0);
});

it('a tap on a reward box shows its contents, or opens the box once the player has enough points', async () => {
  const { m_box0 } = await open();
  tap(m_box0);
  const { skin } = await openScreen<SevenDayTargetRewardMediator>(SEVEN_DAY_TARGET_REWARD);
  expect([skin.m_list.count, skin.m_txt_txt.text]).toEqual([1, expect.stringContaining('(0/112)')]);
  toggle(SEVEN_DAY_TARGET_REWARD, -1);
  type('@ reach');
  comeTo(2);
  for (const id in singleton(SevenDayTargetModel).targetsDic) ask(2904, { id: Number(id) });
  expect(m_box0.m_state.page).toBe('closed');
  tap(m_box0);
  expect([m_box0.m_state.page, isShown(SEVEN_DAY_TARGET_REWARD)]).toEqual(['opened', false]);
});

it("shows the targets of the hero's second week on the same screen, with a companion as the main reward", async () => {
  const { m_box0 } = await open();
  const before = m_box0.m_closed.url;
  comeTo(9);
  toggle(SEVEN_DAY_TARGET, -1);
  const { m_txtPromise } = await open();
  expect(m_txtPromise.text).toContain('镇岳白虎');
  expect([eventData.get(SEVEN_DAY_TARGET)!(), isShown(SEVEN_DAY_TARGET)]).toEqual([true, true]);
  expect(m_box0.m_closed.url).not.toBe(before);
  line.push(2901, {});
  stepFrame();
  expect([eventData.get(SEVEN_DAY_TARGET)!(), isShown(SEVEN_DAY_TARGET)]).toEqual([false, false]);
});
