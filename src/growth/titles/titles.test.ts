import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { RankModel } from '#social/ranks/RankModel';
import { RankService } from '#social/ranks/RankService';
import { Badge } from '#ui/badges/badges';
import { BagService } from '#ui/bag/BagService';
import { AniRender } from '#world/render/AniRender';
import { leaveWorld } from '../../../test/field';
import { stepFrame, stepFrames } from '../../../test/frames';
import { doubleTap, register, startPlaying, tap, tell, type } from '../../../test/playing';
import { openScreen } from '../../../test/screens';
import { titles } from './feature';
import type { TitleMediator } from './TitleMediator';
import { TitleKind, TitleModel, TitleState } from './TitleModel';

const FIRST = 1;
const MADE = 101;
const SPECIAL_TAB = 2;

await register(
  { services: { [ServiceId.BAG]: BagService, [ServiceId.RANK]: RankService } },
  titles,
);

beforeEach(() => {
  startPlaying([1050, 2241]);
});
afterEach(() => {
  toggle(ScreenId.TITLE, -1);
  leaveWorld();
});

const stateOf = (id: number) => singleton(TitleModel).task[id]!.state;

it('the hero gets and wears the first honorary title automatically', () => {
  expect(stateOf(FIRST)).toBe(TitleState.OPEN);
  Core.hero!.level = 10;
  type('@ level 10');
  singleton(TitleModel).updateCheck(2, 10);
  tell();
  expect([stateOf(FIRST), Core.hero!.titleid]).toEqual([TitleState.OWNED, FIRST]);
});

it('a hero can claim the title for a place in a ranking only while holding that place', () => {
  const titles = singleton(TitleModel);
  const { id } = titles.rows.find(({ limit }) => limit === TitleKind.RANK)!;
  const place = vi.spyOn(upperLayers, 'getSelfRank');
  const standOn = (rank: number) => {
    place.mockReturnValue(rank);
    dispatch(Events.RANK_LIST_RECEIVED, 1);
    return stateOf(id);
  };
  expect([standOn(1), standOn(2), standOn(1)]).toEqual([
    TitleState.CLAIMABLE,
    TitleState.OPEN,
    TitleState.CLAIMABLE,
  ]);
  titles.own({ titleId: id });
  expect(standOn(2)).toBe(TitleState.OWNED);
  titles.withdraw(id);
  expect(standOn(1)).toBe(TitleState.CLAIMABLE);
});

it('requests the rankings again when the screen of titles opens', async () => {
  const { ranks } = singleton(RankModel);
  ranks.clear();
  await openScreen<TitleMediator>(ScreenId.TITLE);
  const lists = singleton(TitleModel)
    .rows.filter(({ limit }) => limit === TitleKind.RANK)
    .map(({ value }) => value[0]);
  expect(new Set(ranks.keys())).toEqual(new Set(lists));
});

it('plays the animations of all visible titles when their screen opens again, and none after it has closed', async () => {
  const { skin } = await openScreen<TitleMediator>(ScreenId.TITLE);
  skin.m_list.scrollTo(skin.m_list.count - 1);
  stepFrame();
  toggle(ScreenId.TITLE, -1);
  stepFrame();
  expect(AniRender.runningAnis.size).toBe(0);
  await openScreen(ScreenId.TITLE);
  const cards = skin.m_list.children;
  expect(AniRender.runningAnis.size).toBe(cards.length);
});

it('claims a title for tokens, puts it on, and spends the remaining tokens on its upgrade', async () => {
  const screen = await openScreen<TitleMediator>(ScreenId.TITLE);
  const { skin } = screen;
  screen.setTab(SPECIAL_TAB);
  const badge = () => titles.badges![Badge.TITLE]!();
  expect(badge()).toBe(false);
  type('@ item 12041 10');
  expect([stateOf(MADE), badge()]).toEqual([TitleState.CLAIMABLE, true]);

  const card = () => skin.m_list.itemAt(0)!;
  doubleTap(card().m_btn_jihuo);
  expect(card().m_btn_btn.enabled).toBe(false);
  stepFrames(1000);
  expect(card().m_btn_btn.enabled).toBe(true);
  doubleTap(card().m_btn_btn);
  expect([Core.hero!.titleid, card().m_btn_btn.title]).toEqual([MADE, '卸下']);
  tap(card().m_btn_down);
  tap(card().m_btn_levelup);
  expect([singleton(TitleModel).task[MADE]!.level, badge()]).toEqual([2, false]);
  tap(card().m_btn_btn);
  expect(Core.hero!.titleid).toBe(0);
});
