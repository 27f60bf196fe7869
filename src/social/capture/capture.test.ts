import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { resources } from '#engine/files/resources';
import { Core } from '#framework/core/Core';
import { getProxySync, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import * as popups from '#framework/modules/popups';
import { RuneService } from '#growth/godrune/RuneService';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { BagService } from '#ui/bag/BagService';
import { register, startPlaying, tap, type } from '../../../test/playing';
import { isShown, openScreen } from '../../../test/screens';
import type { ArenaMediator } from '../arena/ArenaMediator';
import { capture } from './feature';
import { CAPTURE_TAB } from './TreasureModel';
import type { TreasureTargetMediator } from './TreasureTargetMediator';

const { ARENA, TREASURE_TARGET, TREASURE_RESULT } = ScreenId;
const FRAGMENT = '401041';

await register(
  {
    services: { [ServiceId.BAG]: BagService, [ServiceId.RUNE]: RuneService },
    screens: { [ARENA]: 'ArenaMediator' },
  },
  capture,
);

beforeEach(() => {
  startPlaying([1050, 2067]);
  vi.spyOn(resources, 'getResAsync').mockImplementation((url, done, receiver) =>
    done.call(receiver, undefined, url),
  );
  type('@ level 50');
  type('@ vip 10');
  Core.hero!.vipLevel = 10;
});
afterEach(() => {
  for (const id of [ARENA, TREASURE_TARGET, TREASURE_RESULT]) toggle(id, -1);
});

it('shows the time until the hero gets back energy that it has spent on capturing runes', async () => {
  const screen = await openScreen<TreasureTargetMediator>(TREASURE_TARGET);
  screen.setData(singleton(GoodsConfigParse).getDaojuConfigByID(FRAGMENT)!);
  const { m_txt_count, m_txt_time, m_list } = screen.skin;
  expect([m_txt_count.text, m_txt_time.text]).toEqual(['20/20', '']);
  tap(m_list.itemAt(0)!.m_btn_five);
  expect(m_txt_count.text).not.toBe('20/20');
  expect(m_txt_time.text).not.toBe('');
});

it("closing the list of players from whom runes can be captured leads back to the arena's tab for captures", async () => {
  const { m_btnClose } = (await openScreen<TreasureTargetMediator>(TREASURE_TARGET)).skin;
  tap(m_btnClose);
  const { skin } = await openScreen<ArenaMediator>(ARENA);
  expect([isShown(TREASURE_TARGET), skin.m_c1.index]).toEqual([false, CAPTURE_TAB]);
});

it('shows the rune that the hero has put together from its fragments', () => {
  const shown = vi.spyOn(popups, 'showGetRewards').mockImplementation(() => {});
  type('@ fragments 40104');
  type(`@ item ${FRAGMENT}`);
  getProxySync(ServiceId.RUNE)!.runeSynthesis_C2S('40104');
  expect(shown.mock.calls).toMatchObject([[[{ itemId: '40104', count: 1 }]]]);
});
