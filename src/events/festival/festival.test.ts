import { beforeEach, expect, it } from 'vitest';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import { festival as rules } from '#tables/balance/festival';
import { MapType } from '#tables/map/MapType';
import { Fights } from '#ui/instance/Fights';
import { instance } from '#ui/instance/feature';
import { items } from '#ui/items/feature';
import type { ItemtipsMediator } from '#ui/items/ItemtipsMediator';
import { eventData } from '#ui/main/eventIcons';
import { popups } from '#ui/popups/feature';
import type { ImageTipMediator } from '#ui/popups/ImageTipMediator';
import { line } from '../../../test/field';
import { stepFrame, stepFrames } from '../../../test/frames';
import { ask, register, startPlaying, tap, tell, type } from '../../../test/playing';
import { goTo, isShown, openScreen } from '../../../test/screens';
import type { ServerBed, TestPlayer } from '../../../test/serverBed';
import { FestivalFight } from './FestivalFight';
import { festival } from './feature';
import type { VQFestivalMeidator } from './VQFestivalMeidator';
import { VQFestivalModel } from './VQFestivalModel';

const { GET_REWARDS, VQ_FESTIVAL, IMAGE_TIP } = ScreenId;

await register(instance, popups, items, festival);
festival.firstConnection!();

let bed: ServerBed;
let yun: TestPlayer;
let told: unknown[];
beforeEach(() => {
  toggle(VQ_FESTIVAL, -1);
  ({ bed, yun, told } = startPlaying([]));
  goTo(MapType.FIELD);
  comeTo(2);
});

/** Starts the game on a day of the opening week. Day 2 is a Thursday. */
function comeTo(day: number): void {
  type(`@ day ${day}`);
  yun.login();
  DateUtils.setServerTime(bed.game.clock.now);
  ask(3001, {});
}

const open = async () => (await openScreen<VQFestivalMeidator>(VQ_FESTIVAL)).skin;
const model = () => singleton(VQFestivalModel);

it("closes the festival's screen for the fight against its boss, and updates the boss's hit points with the result", async () => {
  const skin = await open();
  expect([skin.m_txtBoss.text, skin.m_txtPeriod.text]).toEqual(['赤焰年兽', '第1期']);
  expect([skin.m_bar.value, skin.m_txtCount.text]).toEqual([0, '剩余次数:5 / 5']);
  tap(skin.m_btnChallenge);
  expect(isShown(VQ_FESTIVAL)).toBe(false);
  expect(singleton(Fights).find(FestivalFight)!.timeLimit).toBe(1000 * rules.seconds);
  line.push(3011, { result: true, curHp: 50, maxHp: 100, count: 1 });
  stepFrame();
  expect(model()).toMatchObject({ bossCurHp: 50, myCount: 1 });
  ask(3013, {});
  await open();
  expect([isShown(VQ_FESTIVAL), singleton(Fights).find(FestivalFight)]).toEqual([true, undefined]);
});

it('does not mix up the two rankings of the festival, whichever the server sends first', async () => {
  const skin = await open();
  const rank = (type: number, roleName: string, val2: number) =>
    line.push(3002, {
      type,
      info: [
        { rank: [1], roleName, val2 },
        { rank: [4, 10], val2 },
      ],
      myRank: 0,
    });
  tap(skin.m_btn1);
  rank(0, 's1.青', 1_234_567);
  rank(1, 's2.白', 5);
  stepFrame();
  expect([skin.m_txtServer.text, skin.m_txtFirst.text, skin.m_txtFirstHarm.text]).toEqual([
    's1',
    '青',
    '123万',
  ]);
  expect(skin.m_totalList.count).toBe(1);
  expect(skin.m_totalList.itemAt(0)!.m_txtName.text).toBe('第10名玩家');
  expect([model().daily.places[0]!.roleName, skin.m_txtOwnRank.text]).toEqual([
    's2.白',
    '我的排名:-',
  ]);
});

it("updates the player's currency and the remaining stock after the purchase of a festival bag", async () => {
  yun.item(rules.money, 100);
  tell();
  const skin = await open();
  tap(skin.m_btn2);
  const row = () => skin.m_bagList.itemAt(0)!;
  expect([row().m_txtLeft.text, row().m_txtPrice.text]).toEqual(['剩余数量:2', '100/60']);
  ask(3007, { id: model().bagDatas[0]!.bagId });
  expect([row().m_txtLeft.text, row().m_txtPrice.text]).toEqual(['剩余数量:1', '40/60']);
  tap(row().m_txtPrice);
  const { m_tujing } = (await openScreen<ItemtipsMediator>(ScreenId.ITEMTIPS)).skin;
  expect([m_tujing.visible, m_tujing.m_wayList.itemAt(0)?.m_title.text]).toEqual([
    true,
    '挑战年兽',
  ]);
});

it('lets players who have bought the festival card claim the reward for a reached target a second time', async () => {
  type('@ reach');
  const skin = await open();
  tap(skin.m_btn3);
  const row = () => skin.m_targetList.itemAt(0)!;
  expect([row().m_txtName.text, row().m_txtCard.visible]).toEqual(['挑战年兽1次', true]);
  tap(row().m_btnGet);
  expect(row().m_state.page).toBe('done');
  tap(skin.m_btn0);
  tap(skin.m_btnCard);
  const popup = await openScreen<ImageTipMediator>(IMAGE_TIP);
  expect(popup.skin.m_mainBtn.title).toBe('激 活');
  type('@ pay 7 1');
  expect([isShown(IMAGE_TIP), model().hasCard]).toEqual([false, true]);
  toggle(GET_REWARDS, -1);
  stepFrames(400);
  tap(skin.m_btn3);
  expect([row().m_state.page, row().m_txtCard.visible]).toEqual(['ready', false]);
  tap(row().m_btnGet);
  expect([row().m_state.page, told]).toEqual(['done', []]);
});

it('shows the festival as expired on the Monday after it, and removes its icon the next day', async () => {
  comeTo(6);
  expect([eventData.get(VQ_FESTIVAL)!(), model().isCanDo]).toEqual(['2', false]);
  const skin = await open();
  expect([skin.m_txtTime.text, skin.m_btnChallenge.title]).toEqual(['已过期', '已过期']);
  tap(skin.m_btnCard);
  expect(isShown(IMAGE_TIP)).toBe(false);
  tap(skin.m_btnChallenge);
  tap(skin.m_btn3);
  tap(skin.m_targetList.itemAt(0)!.m_btnGo);
  expect(told).toEqual(['已过期', '已过期', '已过期']);
  comeTo(7);
  dispatch(Events.VQ_FESTIVAL_LOADED);
  expect([eventData.get(VQ_FESTIVAL)!(), isShown(VQ_FESTIVAL)]).toEqual(['', false]);
});
