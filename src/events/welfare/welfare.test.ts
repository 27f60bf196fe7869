import { afterEach, beforeEach, expect, it } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServerInfoVO } from '#framework/core/ServerInfoVO';
import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import { WelfareDB } from '#tables/event/WelfareDB';
import { WelfareState } from '#tables/event/WelfareState';
import { stepFrames } from '../../../test/frames';
import { ask, doubleTap, register, startPlaying, tap, type } from '../../../test/playing';
import { openScreen } from '../../../test/screens';
import type { ServerBed, TestPlayer } from '../../../test/serverBed';
import { welfare } from './feature';
import type { WelfareMediator } from './WelfareMediator';
import { WelfareModel } from './WelfareModel';

const { WELFARE } = ScreenId;
await register(welfare);

let bed: ServerBed;
let yun: TestPlayer;
let told: unknown[];

beforeEach(() => {
  Core.serverInfoVO = new ServerInfoVO();
  ({ bed, yun, told } = startPlaying([2221, 2225]));
  DateUtils.initServerTime(bed.time);
});
afterEach(() => {
  toggle(WELFARE, -1);
  Core.serverInfoVO = undefined;
});

it('the first tap on the sign-in calendar marks today, and each further tap marks one missed day', async () => {
  type('@ missed 2');
  const { skin } = await openScreen<WelfareMediator>(WELFARE);
  const pages = () => skin.m_signList.children.slice(0, 4).map(({ m_state }) => m_state.page);
  const tapDay = (day: number) => doubleTap(skin.m_signList.itemAt(day - 1)!.m_icon);
  const dots = () => skin.m_signList.children.map(({ m_badgeIcon }) => m_badgeIcon.visible);
  expect(pages()).toEqual(['ready', 'ahead', 'ahead', 'ahead']);
  expect([dots()[0], dots().filter(Boolean).length]).toEqual([true, 1]);
  tapDay(1);
  expect(pages()).toEqual(['signed', 'missed', 'missed', 'ahead']);
  expect(dots()).not.toContain(true);
  tapDay(2);
  tapDay(3);
  expect(pages()).toEqual(['signed', 'signed', 'signed', 'ahead']);
  tapDay(4);
  expect([yun.ask(2221, {}).signCount, told]).toEqual([3, []]);
});

it('shows how long the player has to stay online for a gift, and gives it when the time is over', async () => {
  type('@ online 4m');
  const screen = await openScreen<WelfareMediator>(WELFARE);
  const { skin } = screen;
  screen.setTab(1);
  const last = () => {
    const index = skin.m_onlineList.count - 1;
    skin.m_onlineList.scrollTo(index);
    return skin.m_onlineList.itemAt(index)!;
  };
  tap(last().m_btnGet);
  expect([last().m_txtName.text, told]).toEqual(['在线5分钟可领取', ['领取时间没到']]);
  stepFrames(61_000, 500);
  bed.pass(61_000);
  expect(singleton(WelfareModel).onlineSteak()).toBe(true);
  skin.m_onlineList.scrollTo(0);
  const first = skin.m_onlineList.itemAt(0)!;
  expect([first.m_txtName.text, first.m_txtProgress.text]).toEqual([
    '在线5分钟可领取',
    '倒计时：00:00:00',
  ]);
  doubleTap(first.m_btnGet);
  expect([last().m_txtName.text, last().m_state.page]).toEqual(['在线5分钟可领取', 'done']);
  expect(told).toHaveLength(1);
});

it('gives level gifts to heroes who have reached the level, and other gifts for valid codes', async () => {
  Core.hero!.level = 10;
  yun.type('@ level 10');
  const screen = await openScreen<WelfareMediator>(WELFARE);
  const { skin } = screen;
  screen.setTab(2);
  doubleTap(skin.m_levelList.itemAt(1)!.m_btnGet);
  doubleTap(skin.m_levelList.itemAt(0)!.m_btnGet);
  expect(skin.m_levelList.itemAt(0)!.m_txtName.text).toBe('等级达到20级');
  screen.setTab(3);
  skin.m_input.text = 'xianlu666';
  dispatch(Events.RELOGIN_DATA_READY);
  tap(skin.m_btnCode);
  tap(skin.m_btnCode);
  expect(told).toEqual(['等级不足，无法领取', '恭喜成功领取礼包，礼包将通过邮件发放', 3407]);
});

it('shows level gifts as unclaimed if only another role of the player has claimed them', () => {
  const [gift] = singleton(WelfareDB).getLevelList();
  type(`@ level ${gift!.level}`);
  ask(2226, { rewardId: gift!.id });
  const seen = [gift!.state];
  startPlaying([2225]);
  expect([...seen, gift!.state]).toEqual([WelfareState.CLAIMED, WelfareState.OPEN]);
});
