import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { faults } from '#engine/faults';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import * as popups from '#framework/modules/popups';
import { growthLines } from '#tables/balance/growth';
import { $DD } from '#tables/DD';
import { BagService } from '#ui/bag/BagService';
import { stepFrames } from '../../../test/frames';
import { doubleTap, register, startPlaying, tap, type } from '../../../test/playing';
import { openScreen } from '../../../test/screens';
import { godbook } from './feature';
import type { GodBookInfoMediator } from './GodBookInfoMediator';
import type { GodBookMediator } from './GodBookMediator';
import { GodBookModel } from './GodBookModel';

const { GOD_BOOK, GOD_BOOK_INFO } = ScreenId;
/** Items that awaken the god 山神 and upgrade it. */
const [TOKEN, SEAL] = ['12102', '12051'];

await register({ services: { [ServiceId.BAG]: BagService } }, godbook);

beforeEach(() => {
  startPlaying([1050]);
  for (const god of Object.values($DD.Godbook))
    Object.assign(god!, { isActivite: false, level: 1 });
});
afterEach(() => {
  for (const id of [GOD_BOOK, GOD_BOOK_INFO]) toggle(id, -1);
});

const { price } = growthLines.godBook;

function give(id: string | undefined, count: number): void {
  type(`@ item ${id} ${count}`);
}

it('unlocks and upgrades a god in a dialogue, whose arrows lead through the gods in the order of the list', async () => {
  give(TOKEN, 1);
  const wall = (await openScreen<GodBookMediator>(GOD_BOOK)).skin;
  const names = () => wall.m_txtlist.children.slice(0, 2).map((row) => row.m_txt_name.text);
  expect([names(), wall.m_txtZdl.text]).toEqual([['山神', '朱雀'], '0']);
  expect(wall.m_list.children[0]!.m_bg.url).toBe('ui://godbook/quality_3_gray');

  const dialog = await openScreen<GodBookInfoMediator>(GOD_BOOK_INFO);
  const { skin } = dialog;
  dialog.setData($DD.Godbook[2]!);
  expect([skin.m_txt_limit.text, skin.m_leftBtn.enabled]).toEqual(['消耗:山神神像 1/1', false]);
  const promised = skin.m_txtZdl.text;
  give(SEAL, price(2));
  tap(skin.m_btn_jihuo);
  doubleTap(skin.m_btn_jinjie);
  expect(skin.m_txtZdl.text).toBe(promised);
  expect(wall.m_txtZdl.text).toBe(promised);
  expect(skin.m_txt_limit.text).toBe(`消耗:封神令 ${price(2)}/${price(2)}`);
  expect(wall.m_list.children[0]!.m_bg.url).toBe('ui://godbook/quality_3');

  expect(singleton(GodBookModel).checkGodSteak(2)).toBe(true);
  tap(skin.m_btn_jinjie);
  expect(skin.m_txt_level.text).toBe('等级: 2');
  expect(singleton(GodBookModel).checkGodSteak(2)).toBe(false);
  // The upgraded god is still the first one, because the gods are sorted only when the collection opens.
  tap(skin.m_rightBtn);
  expect([skin.m_txt_name.text, skin.m_txt_level.text]).toEqual(['朱雀', '等级: 1']);
  const showWay = vi.spyOn(popups, 'showItemWay').mockImplementation(() => {});
  tap(skin.m_btnWay);
  expect(showWay.mock.lastCall![0].name).toBe('朱雀神像');
});

it('shows no price for a god at the highest level, and lists the gods that each team bonus requires', async () => {
  type('@ raise gods 15');
  give(SEAL, 99);
  const dialog = await openScreen<GodBookInfoMediator>(GOD_BOOK_INFO);
  const { skin } = dialog;
  dialog.setData($DD.Godbook[1]!);
  const parts = [skin.m_btn_jihuo, skin.m_btn_jinjie, skin.m_nextlevel, skin.m_btnWay];
  expect(parts.map(({ visible }) => visible)).toEqual([false, false, false, false]);
  expect(skin.m_txt_limit.text).toBe('已达到最大等级');
  expect(skin.m_fateList.children[0]!.m_txt_limit.text).toBe('已激活:拥有山神');
  expect(singleton(GodBookModel).checkGodSteak(1)).toBe(false);
});

it('causes no error if the dialogue about a god closes right after a tap on the arrow to the next god', async () => {
  const report = vi.spyOn(faults, 'report').mockReturnValue();
  const dialog = await openScreen<GodBookInfoMediator>(GOD_BOOK_INFO);
  tap(dialog.skin.m_rightBtn);
  toggle(GOD_BOOK_INFO, -1);
  stepFrames(100);
  expect(report.mock.calls).toEqual([]);
});
