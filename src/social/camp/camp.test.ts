import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { ModuleState } from '#framework/modules/ModuleState';
import * as popups from '#framework/modules/popups';
import { stepFrames } from '../../../test/frames';
import { register, startPlaying, tap, type } from '../../../test/playing';
import { modules, openScreen } from '../../../test/screens';
import type { CampBossMediator } from './CampBossMediator';
import type { CampCreateMediator } from './CampCreateMediator';
import type { CampJobMediator } from './CampJobMediator';
import type { CampLobbyMediator } from './CampLobbyMediator';
import { CampModel } from './CampModel';
import type { CampReputationMediator } from './CampReputationMediator';
import { camp as feature } from './feature';

await register(feature);

let told: unknown[];
let rewards: ReturnType<typeof vi.spyOn>;
beforeEach(() => {
  ({ told } = startPlaying([]));
  rewards = vi.spyOn(popups, 'showGetRewards').mockImplementation(() => {});
  Object.assign(Core.hero!, { camp: '0' });
});
afterEach(() => {
  for (const id in feature.screens) toggle(Number(id), -1);
});

const model = () => singleton(CampModel);
const isShown = (id: number) => modules[id]!.showState === ModuleState.SHOWN;

/** Makes the hero a member of a camp. */
function join(camp = 1): void {
  type(`@ camp ${camp}`);
}

it('lets a hero without a camp (a guild) join the recommended camp or another one', async () => {
  toggle(ScreenId.CAMP, 1);
  const { skin } = await openScreen<CampCreateMediator>(ScreenId.CAMP_CREATE);
  stepFrames(1500);
  const { m_item_0, m_item_1, m_item_2 } = skin.m_tab;
  const cards = [m_item_0, m_item_1, m_item_2];
  const marked = cards.findIndex(({ m_rewarded }) => m_rewarded.visible);
  expect(cards[marked]!.m_selected.visible).toBe(true);
  expect(skin.m_txt_leader.text).toBe('宗主:虚位以待');
  const other = (marked + 1) % 3;
  tap(cards[other]!);
  stepFrames(1500);
  dispatch(Events.RELOGIN_DATA_READY);
  stepFrames(1500);
  expect(cards.map(({ m_selected }) => m_selected.visible).indexOf(true)).toBe(other);
  tap(skin.m_btn_join);
  expect([Core.hero!.camp, told]).toEqual([String(other + 1), []]);
  await openScreen(ScreenId.CAMP);
  expect(isShown(ScreenId.CAMP_CREATE)).toBe(false);
});

it("accepts donations of coins to the hero's camp up to the daily limit, and rewards the player for them", async () => {
  join();
  type('@ item 10201 105000');
  const lobby = await openScreen<CampLobbyMediator>(ScreenId.CAMP_LOBBY);
  lobby.setTab(1);
  const { m_btn_jb, m_btn_yb, m_rewardlist } = lobby.skin;
  const first = () => m_rewardlist.itemAt(0)!;
  expect([first().m_btn_ok.visible, first().m_txt_tip.visible]).toEqual([false, true]);
  for (let time = 0; time < 5; time++) tap(m_btn_jb);
  expect([m_btn_jb.title, m_btn_jb.enabled]).toEqual(['捐献(0/5)', false]);
  expect(rewards).toHaveBeenCalledTimes(5);
  expect(first().m_txtProgress.text).toBe('50/20');
  tap(first().m_btn_ok);
  expect([first().m_geted.visible, model().rewardIds]).toEqual([true, [1]]);
  tap(m_btn_yb);
  expect(told).toHaveLength(1);
});

it('lets the hero worship leaders of its camp three times a day, but not a seat without a leader', async () => {
  join();
  type('@ head');
  const { skin } = await openScreen<CampBossMediator>(ScreenId.CAMP_BOSS);
  const { m_btn0: head, m_btn1: second } = skin;
  expect([head.m_btn_btn.enabled, second.m_btn_btn.enabled]).toEqual([true, false]);
  expect(second.m_txt_name.text).toBe('虚位以待');
  for (let time = 0; time < 3; time++) tap(head.m_btn_btn);
  expect([head.m_txt_count.text, head.m_btn_btn.enabled]).toEqual(['被膜拜3次', false]);
  expect(skin.m_txt_count.text).toBe('今日已膜拜次数:3/3');
  expect(skin.m_txt_time.text).toMatch(/^下一任宗主将在\d+天\d+小时后选出$/);
  const ask = vi.spyOn(CampModel.prototype, 'bossInfo');
  model().time = 1;
  stepFrames(5000);
  expect(ask).toHaveBeenCalledTimes(1);
});

it('lets only the head of a camp (a guild) appoint other members as deacons', async () => {
  join();
  model().setMembers([
    { roleId: Core.hero!.id, position: 5, name: '我' },
    { roleId: 7, position: 5, name: '林' },
  ]);
  const { skin } = await openScreen<CampJobMediator>(ScreenId.CAMP_JOB);
  tap(skin.m_list.itemAt(1)!.m_btn_renming);
  expect(told).toEqual(['你没有权利']);
  const prestige = await openScreen<CampReputationMediator>(ScreenId.CAMP_REPUTATION);
  expect(prestige.skin.m_txt_prestige.text).toBe('我的声望:0');
});
