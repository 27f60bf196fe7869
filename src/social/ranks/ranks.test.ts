import { beforeEach, expect, it } from 'vitest';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { RankList } from '#tables/arena/RankList';
import { line } from '../../../test/field';
import { stepFrame } from '../../../test/frames';
import { register, startPlaying, tap } from '../../../test/playing';
import { openScreen } from '../../../test/screens';
import { ranks } from './feature';
import type { RankMediator } from './RankMediator';
import { RankModel } from './RankModel';

await register(ranks);
ranks.firstConnection!();

beforeEach(() => {
  toggle(ScreenId.RANK, -1);
  startPlaying([]);
});

it("shows the first ten places of a ranking, even those that nobody has reached, and the hero's own place", async () => {
  const { skin } = await openScreen<RankMediator>(ScreenId.RANK);
  stepFrame();
  const [first, second] = skin.m_rank.children;
  expect(skin.m_rank.count).toBe(10);
  expect([first!.m_c1.page, second!.m_c1.page]).toEqual(['entry', 'empty']);
  expect(skin.m_txt_myrank.text).toBe('我的排行:1');
  expect(upperLayers.getSelfRank(RankList.POWER)).toBe(1);
});

it('never shows rows of the previous ranking in another tab', async () => {
  const { skin } = await openScreen<RankMediator>(ScreenId.RANK);
  line.answer = () => {};
  tap(skin.m_tab.itemAt(1)!);
  expect([skin.m_rank.count, skin.m_txt_myrank.text]).toEqual([0, '我的排行:1000+']);
  line.push(1951, { code: { ok: true }, type: RankList.GEMS, ranks: [] } as never);
  stepFrame();
  expect(skin.m_rank.count).toBe(0);
  expect(singleton(RankModel).ranks.has(RankList.GEMS)).toBe(true);
});

it('loads a ranking half a second after another screen has opened it, and leads back to that screen', async () => {
  const screen = await openScreen<RankMediator>(ScreenId.RANK);
  screen.view.modulePageIndex = 1;
  screen.selectTabIndex(6, ScreenId.CUSTOMS);
  expect(singleton(RankModel).ranks.has(RankList.STAGES)).toBe(false);
  stepFrame(600);
  stepFrame();
  expect(screen.skin.m_rank.count).toBe(10);
  expect([screen.view.preModuleId, screen.view.modulePageIndex]).toEqual([ScreenId.CUSTOMS, 1]);
  dispatch(Events.RELOGIN_DATA_READY);
  expect(screen.skin.m_tab.selectedIndex).toBe(6);
});

it('compares two players aspect by aspect', async () => {
  const { skin } = await openScreen<RankMediator>(ScreenId.RANK);
  tap(skin.m_TabList.itemAt(1)!);
  const entry = (value: number) => ({ key: 1, value, value2: '云起' });
  const [selfEntry, targetEntry] = [
    [5, 2, 3],
    [4, 2, 9],
  ].map((values) => values.map(entry));
  line.push(1952, { code: { ok: true }, selfEntry, targetEntry } as never);
  stepFrame();
  const rows = skin.m_compareList.children;
  expect(rows.map(({ m_up }) => m_up.visible)).toEqual([true, false, true]);
  expect(rows[0]!.m_up.x).toBeLessThan(rows[2]!.m_up.x);
});

it('leaves no rows behind when the player closes the page before the reply', async () => {
  const { skin } = await openScreen<RankMediator>(ScreenId.RANK);
  toggle(ScreenId.RANK, -1);
  expect(skin.m_rank.children).toEqual([]);
});
