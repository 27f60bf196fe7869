import { afterEach, beforeEach, expect, it } from 'vitest';
import { Core } from '#framework/core/Core';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { growthLines } from '#tables/balance/growth';
import { $DD } from '#tables/DD';
import { Badge } from '#ui/badges/badges';
import { BagService } from '#ui/bag/BagService';
import { FightController } from '#world/units/FightController';
import texts from '../../../content/result-texts.json';
import { createHero, leaveWorld } from '../../../test/field';
import { stepFrame } from '../../../test/frames';
import { doubleTap, register, startPlaying, tap, tell, type } from '../../../test/playing';
import { openScreen } from '../../../test/screens';
import type { ServerBed, TestPlayer } from '../../../test/serverBed';
import type { FabaoMediator } from './FabaoMediator';
import type { FashionJinjieMediator } from './FashionJinjieMediator';
import type { FashionMediator } from './FashionMediator';
import { FashionProxy } from './FashionProxy';
import type { FashionTunshiMediator } from './FashionTunshiMediator';
import type { FazhenMediator } from './FazhenMediator';
import { looks } from './feature';

const { FASHION, FABAO, FAZHEN, FASHION_JINJIE, FASHION_TUNSHI } = ScreenId;
const [SILK, PILL, FLAG] = ['12031', '12034', '12035'];

await register({ services: { [ServiceId.BAG]: BagService } }, looks);
looks.firstConnection!();
CodeUtil.regMsgDict(texts);

let bed: ServerBed;
let yun: TestPlayer;
let told: unknown[];

beforeEach(() => {
  ({ bed, yun, told } = startPlaying([1050, 1870, 2951]));
});
afterEach(() => {
  for (const id of [FASHION, FABAO, FAZHEN, FASHION_JINJIE, FASHION_TUNSHI]) toggle(id, -1);
});

it('activates an outfit, puts it on at once, and takes it off again', async () => {
  const { skin } = await openScreen<FashionMediator>(FASHION);
  const badge = () => looks.badges![Badge.FASHION]!();
  const [first, second] = skin.m_itemList.children;
  expect([skin.m_btnUse.title, skin.m_stage.visible, badge()]).toEqual(['激活', false, false]);
  tap(skin.m_btnJingjie);
  expect(told).toEqual(['没有激活该幻化']);

  type('@ item 14002 1');
  expect([badge(), second!.m_badgeIcon.visible, first!.m_badgeIcon.visible]).toEqual([
    true,
    true,
    false,
  ]);
  tap(second!);
  doubleTap(skin.m_btnUse);
  expect([skin.m_btnUse.title, Core.hero!.clothesIllusion, badge()]).toEqual(['卸下', 2, false]);
  expect([second!.m_huanhuazhong.visible, second!.m_itemSlot.filters]).toEqual([true, []]);
  tap(skin.m_btnUse);
  expect([skin.m_btnUse.title, Core.hero!.clothesIllusion]).toEqual(['幻化', 0]);
});

it('upgrades an outfit to its highest level, and gives it as many pills as its level allows', async () => {
  const { price, steps } = growthLines.fashion;
  type('@ looks');
  const advance = await openScreen<FashionJinjieMediator>(FASHION_JINJIE);
  const look = $DD.Fashion[1]!;
  type(`@ item ${SILK} ${price(2)}`);
  type(`@ item ${PILL} 7`);
  advance.updateFashion(look);
  const { skin } = advance;
  const { hp } = look;
  const gains = () => skin.m_shuxingList.children[0]!.m_txtShuxing.text.replace(/\[.*?\]/g, '');
  expect([gains(), skin.m_txtCostName.text]).toEqual([
    `生命:${hp} +${hp}`,
    expect.stringContaining(`${price(2)}/${price(2)}`),
  ]);
  tap(skin.m_btnshengjie);
  expect(gains()).toBe(`生命:${2 * hp} +${hp}`);
  tap(skin.m_btnHelp2);
  expect(skin.m_desc.visible).toBe(true);
  stepFrame();
  advance.view.stage!.dispatch('tap');
  expect(skin.m_desc.visible).toBe(false);

  const feed = await openScreen<FashionTunshiMediator>(FASHION_TUNSHI);
  feed.updateFashion(look);
  tap(feed.skin.m_btnTunshi2);
  expect([feed.skin.m_txtNum.text, feed.skin.m_btnTunshi1.enabled]).toEqual(['1/1', false]);
  expect(feed.skin.m_txtDesc2.text).toBe('时装达到四阶增加淬炼上限');

  type('@ raise fashions 99');
  advance.updateFashion(look);
  expect([gains(), skin.m_btnshengjie.enabled]).toEqual([`生命:${steps * hp}`, false]);
  expect([skin.m_cost.visible, skin.m_txtMax.visible]).toEqual([false, true]);
});

it('activates the bonus for a group of treasures only when the hero owns all of them', async () => {
  const page = await openScreen<FabaoMediator>(FABAO);
  type('@ item 14201 1');
  tap(page.skin.m_btnUse);
  expect(Core.hero!.fabao).toEqual([1, 1]);
  tap(page.skin.m_btn_fazhen);
  const { skin } = await openScreen<FazhenMediator>(FAZHEN);
  expect([skin.m_btnshengjie.title, skin.m_btnshengjie.enabled]).toEqual(['激活', false]);
  expect(skin.m_txt_jinjie.text).toContain('(1/3)');
  const reopen = () => {
    toggle(FAZHEN, -1);
    // The overlay below the dialogue blocks taps until it has disappeared.
    stepFrame(400);
    tap(page.skin.m_btn_fazhen);
  };
  type('@ looks');
  reopen();
  tap(skin.m_btnshengjie);
  expect([skin.m_btnshengjie.title, skin.m_item1.m_light.visible]).toEqual(['升阶', true]);
  expect(skin.m_txt_jinjie.text).toContain('(0/3)');
  type(`@ item ${FLAG} 9`);
  type('@ raise treasures 2');
  reopen();
  tap(skin.m_btnshengjie);
  expect([skin.m_item2.m_light.visible, skin.m_txtShuxing1.text]).toEqual([
    true,
    expect.stringContaining('2%'),
  ]);
});

it('shows on the map when another player changes outfit, weapon or treasure', () => {
  createHero(yun.player.id);
  yun.leave();
  yun.login();
  tell();
  yun.received.length = 0;
  const ann = bed.join('安');
  ann.type('@ looks');
  ann.ask(1872, { type: 2, fashionId: 1 });
  ann.ask(1872, { type: 1, fashionId: 101 });
  ann.ask(2953, { fabaoId: 1 });
  tell();
  const units = singleton(FightController);
  const { id } = ann.player;
  const shows = (guid: number, part: 'cloth' | 'weapon') =>
    units.getEntity(guid)?.resDict.get(part)?.res?.key;
  const treasure = 100 * id + 1;
  expect([shows(id, 'cloth'), shows(id, 'weapon'), shows(treasure, 'cloth')]).toEqual([
    'n/a/robe_02_0',
    'n/w/blade_01_0',
    'n/a/fabao_01',
  ]);

  yun.received.length = 0;
  ann.ask(2953, { fabaoId: 2 });
  ann.ask(1872, { type: 2, fashionId: 0 });
  tell();
  expect([shows(id, 'cloth'), shows(treasure, 'cloth')]).toEqual(['n/a/NA10', 'n/a/fabao_02']);
  leaveWorld();
});

it.each([
  [6, 20, undefined],
  [3, 20, 5],
  [0, 0, undefined],
])(
  'an outfit of level %i can take up to %i pills, and the next higher limit comes at level %s',
  (level, most, next) => {
    const proxy = singleton(FashionProxy);
    const pills = {
      id: 1,
      item: [PILL, 1] as const,
      limit: [
        [1, 5],
        [3, 20],
        [5, 10],
      ] as const,
    };
    if (level) proxy.fashionInfo[1] = level;
    expect([proxy.getMaxDanLimit(pills), proxy.getNextDanLimit(pills)]).toEqual([most, next]);
  },
);
