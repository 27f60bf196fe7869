import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { UIObject } from '#engine/ui/UIObject';
import { facade, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { forgetSingletons, singleton } from '#framework/core/singleton';
import type { Requests } from '#framework/net/messages.generated';
import * as tips from '#framework/tips/SystemTips';
import { features } from '#server/features';
import { $DD } from '#tables/DD';
import { holdings } from '#tables/holdings';
import { BagProxy } from '#ui/bag/BagProxy';
import { BagService } from '#ui/bag/BagService';
import { createHero, line } from '../../../test/field';
import { stepFrame, useSteppedClock } from '../../../test/frames';
import { openScreen, registerScreen } from '../../../test/screens';
import { ServerBed, type TestPlayer } from '../../../test/serverBed';
import { godbook } from './feature';
import type { GodBookInfoMediator } from './GodBookInfoMediator';
import type { GodBookMediator } from './GodBookMediator';
import { GodBookModel } from './GodBookModel';

const { GOD_BOOK, GOD_BOOK_INFO } = ScreenId;
/** 山神, and what raises it. */
const [TOKEN, SEAL] = ['12102', '12051'];

facade.registerInlineProxy(BagService, ServiceId.BAG);
for (const [id, type] of Object.entries(godbook.services!)) {
  facade.registerInlineProxy(type, Number(id));
}
for (const [id, type] of Object.entries(godbook.screens!)) registerScreen(Number(id), 8700, type);

let yun: TestPlayer;

beforeEach(() => {
  vi.restoreAllMocks();
  useSteppedClock();
  stepFrame();
  forgetSingletons();
  createHero();
  yun = new ServerBed(features).join();
  line.answer = ask;
  vi.spyOn(tips, 'showServerTips').mockImplementation(() => {});
  holdings.itemCount = (id) => singleton(BagProxy).getItemCount(id);
  for (const god of Object.values($DD.Godbook))
    Object.assign(god!, { isActivite: false, level: 1 });
  for (const cmd of [1050, 2631] as const) ask(cmd, {});
});
afterEach(() => {
  for (const id of [GOD_BOOK, GOD_BOOK_INFO]) toggle(id, -1);
});

/** The server in this process answers. */
function ask(cmd: number, record: object): void {
  yun.ask(cmd as keyof Requests, record as never);
  tell();
}
function tell(): void {
  for (const { cmd, record } of yun.received) line.push(cmd as never, record as never);
  stepFrame();
}
function give(id: string | undefined, count: number): void {
  yun.type(`@ item ${id} ${count}`);
  tell();
}
function tap(part: UIObject): void {
  stepFrame(200);
  part.display.bubble('tap');
  stepFrame();
}

it('a god is woken and raised in its dialog, and pages follow the wall', async () => {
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
  tap(skin.m_btn_jihuo);
  expect(skin.m_txtZdl.text).toBe(promised);
  expect(wall.m_txtZdl.text).toBe(promised);
  expect(skin.m_txt_limit.text).toBe('消耗:封神令 0/2');
  expect(wall.m_list.children[0]!.m_bg.url).toBe('ui://godbook/quality_3');

  give(SEAL, 2);
  expect(singleton(GodBookModel).checkGodSteak(2)).toBe(true);
  tap(skin.m_btn_jinjie);
  expect(skin.m_txt_level.text).toBe('等级: 2');
  expect(singleton(GodBookModel).checkGodSteak(2)).toBe(false);
  // It still stands first: the wall is sorted when it opens.
  tap(skin.m_rightBtn);
  expect([skin.m_txt_name.text, skin.m_txt_level.text]).toEqual(['朱雀', '等级: 1']);
});

it('at its top a god asks for nothing, and fates show whom they need', async () => {
  yun.type('@ raise gods 15');
  tell();
  give(SEAL, 99);
  const dialog = await openScreen<GodBookInfoMediator>(GOD_BOOK_INFO);
  const { skin } = dialog;
  dialog.setData($DD.Godbook[1]!);
  const parts = [skin.m_btn_jihuo, skin.m_btn_jinjie, skin.m_nextlevel, skin.m_txt_limit];
  expect(parts.map(({ visible }) => visible)).toEqual([false, false, false, false]);
  expect(skin.m_fateList.children[0]!.m_txt_limit.text).toBe('已激活:拥有山神');
  expect(singleton(GodBookModel).checkGodSteak(1)).toBe(false);
});
