import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { ModuleState } from '#framework/modules/ModuleState';
import { MapType } from '#tables/map/MapType';
import * as alert from '#ui/alert/alert';
import { Fights } from '#ui/instance/Fights';
import { instance } from '#ui/instance/feature';
import { line } from '../../../test/field';
import { stepFrame } from '../../../test/frames';
import { register, startPlaying, tap, type } from '../../../test/playing';
import { goTo, modules, openScreen } from '../../../test/screens';
import { camp } from '../camp/feature';
import { CampDungeonFight } from './CampDungeonFight';
import { CampDungeonModel } from './CampDungeonModel';
import type { CampFubenMediator } from './CampFubenMediator';
import type { CampFubenRankMediator } from './CampFubenRankMediator';
import { campDungeon } from './feature';

const { CAMP_FUBEN, CAMP_FUBEN_RANK } = ScreenId;

await register(instance, camp, campDungeon);

let told: unknown[];

beforeEach(() => {
  ({ told } = startPlaying([]));
  Core.hero!.camp = '1';
  goTo(MapType.FIELD);
  type('@ level 60');
  type('@ camp 1');
});

const isOpen = (id: number) =>
  [ModuleState.OPENING, ModuleState.SHOWN].some((state) => state === modules[id]!.showState);
afterEach(() => toggle(CAMP_FUBEN, -1));

const open = async () => (await openScreen<CampFubenMediator>(CAMP_FUBEN)).skin;

it("opens the camp's dungeon at the boss with an unclaimed reward, and after the claim at the next boss to fight", async () => {
  type('@ abyss 2');
  const skin = await open();
  expect([skin.m_txt_name.text, skin.m_btn_enter.title]).toEqual(['噬影魔狼', '领取']);
  expect(singleton(CampDungeonModel).campfubenSteak()).toBe(true);
  tap(skin.m_btn_enter);
  expect([skin.m_txt_name.text, skin.m_btn_enter.title]).toEqual(['幽泉虎煞', '挑战']);
  expect(skin.m_txt_count.text).toBe('今日挑战次数:2/2');
  tap(skin.m_multiList.itemAt(2)!);
  expect([told, skin.m_txt_name.text]).toEqual([['请先击杀前置boss'], '幽泉虎煞']);
  const ranks = await openScreen<CampFubenRankMediator>(CAMP_FUBEN_RANK);
  expect(ranks.skin.m_txtMyRank.text).toBe('我的排名:未上榜');
});

it("when a fight in the camp's dungeon ends, closes the question about leaving, and reopens the dungeon's screen", () => {
  const asked = vi.spyOn(alert, 'showAlert').mockImplementation(() => {});
  const takenBack = vi.spyOn(alert, 'hideAlert').mockImplementation(() => {});
  const push = (cmd: 1863 | 1864 | 1866, record: object) => {
    line.push(cmd, { code: { ok: true }, ...record } as never);
    stepFrame();
  };
  push(1863, { fubenId: 1 });
  goTo(MapType.CAMP_DUNGEON);
  singleton(Fights).find(CampDungeonFight)!.exit(1);
  push(1864, { result: true, boss: { id: 1, curHp: 0, maxHp: 50 }, count: 1 });
  expect(takenBack).toHaveBeenCalledWith(asked.mock.calls[0]![0]);
  expect(singleton(CampDungeonModel).challengeCount).toBe(1);
  push(1866, { bossID: 2 });
  expect(isOpen(CAMP_FUBEN)).toBe(false);
  goTo(MapType.FIELD);
  expect(isOpen(CAMP_FUBEN)).toBe(true);
});
