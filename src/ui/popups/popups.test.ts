import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { UIObject } from '#engine/ui/UIObject';
import { Core } from '#framework/core/Core';
import { facade, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import type { HeroVO } from '#world/HeroVO';
import { showActivation } from '#world/showActivation';
import * as finger from '../../../test/finger';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import {
  isShown,
  modules,
  openScreen,
  registerOn,
  registerScreen,
  stage,
} from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { addCounter, removeCounter } from '../money/counters';
import { ModuleStateHelp } from '../unlocking/ModuleStateHelp';
import type { BianqiangMediator } from './BianqiangMediator';
import { popups } from './feature';
import type { GetRewardsMediator } from './GetRewardsMediator';
import type { ImageTipMediator } from './ImageTipMediator';
import type { LabaMediator } from './LabaMediator';
import type { PetactivationMediator } from './PetactivationMediator';
import type { ShuxingInfoMediator } from './ShuxingInfoMediator';

const ids = {
  rewards: 205,
  stronger: 273,
  broadcast: 305,
  showcase: 312,
  attributes: 338,
  help: 381,
};

await registerOn(8900, popups);
for (const id of [203, 304]) registerScreen(id);

beforeEach(() => {
  useSteppedClock();
  stepFrame();
  fillTables((rows) => {
    rows.add('Item', { id: '10002', name: '精铁', rareLevel: 2, type: 11 });
    rows.add('Item', { id: '10201', name: '金币', rareLevel: 2, type: 2 });
    rows.add('Attribute', { id: 1, name: 'hp', describe: '生命' });
    rows.add('Attribute', { id: 2, name: 'atk', describe: '攻击' });
    rows.add('Attribute', { id: 3, name: 'critAdd', describe: '暴伤', show: true });
    const way = { group: 324, title: '我要变强' };
    rows.add('Strength', { id: 1, icon: 'first', linkPanel: '203', ...way });
    rows.add('Strength', { id: 2, icon: 'equip', linkPanel: '304', ...way });
  });
  $DD.ani = {};
  Core.hero = { level: 1 } as HeroVO;
});
afterEach(() => {
  for (const id in popups.screens) toggle(Number(id), -1);
  vi.restoreAllMocks();
});

describe('the strip of new items', () => {
  const BATCH_MS = 1100;
  const gain = (count: number) =>
    Array.from({ length: count }, () => singleton(GoodsConfigParse).getItemVOByArr(['10002', 1])!);

  it('shows at most four new items at a time, and the others afterwards', async () => {
    const toast = await openScreen<GetRewardsMediator>(ids.rewards);
    const { m_list } = toast.skin;
    const seen: number[] = [];
    toast.setData(gain(5));
    toast.setData(gain(1)[0] as ItemVO);
    while (isShown(ids.rewards)) {
      seen.push(m_list.count);
      stepFrames(BATCH_MS + 20);
    }
    expect(seen).toEqual([4, 2]);
  });

  it('shows new items one after another, even if their pictures load late', async () => {
    const toast = await openScreen<GetRewardsMediator>(ids.rewards);
    toast.setData(gain(4));
    const seen = () => toast.skin.m_list.children.filter((slot) => slot.alpha > 0).length;
    const counts = [seen()];
    while (counts.length < 50 && counts.at(-1)! < 4) {
      stepFrames(20);
      counts.push(seen());
    }
    expect([...new Set(counts)]).toEqual([0, 1, 2, 3, 4]);
    stepFrames(200);
    expect(toast.skin.m_list.children.map((slot) => slot.scaleX)).toEqual([1, 1, 1, 1]);
    expect(isShown(ids.rewards)).toBe(true);
  });

  it('shows the whole strip even if the phone needs long for the frame in which it appears', async () => {
    const toast = await openScreen<GetRewardsMediator>(ids.rewards);
    toast.setData(gain(1));
    stepFrame(2 * BATCH_MS);
    expect([isShown(ids.rewards), toast.skin.alpha]).toEqual([true, 1]);
  });

  it('new items that were not shown yet appear later if their strip was hidden in the meantime', async () => {
    const toast = await openScreen<GetRewardsMediator>(ids.rewards);
    toast.setData(gain(5));
    toggle(ids.rewards, -1);
    stepFrames(BATCH_MS);
    toggle(ids.rewards, 1);
    toast.setData(gain(1));
    expect(toast.skin.m_list.count).toBe(2);
  });

  it('new items fly to the button of the bag, and new money flies to the counter of its currency', async () => {
    const toast = await openScreen<GetRewardsMediator>(ids.rewards);
    const button = new UIObject();
    stage.addChild(button.display);
    const help = new ModuleStateHelp(ScreenId.CENTER);
    help.vavezReg('m_bag', button);
    const tips = layerTree.getLayer(LayerId.TIPS)!;
    const flying = tips.children.length;
    const goods = singleton(GoodsConfigParse);
    toast.setData(['10002', '10201'].map((id) => goods.getItemVOByArr([id, 1])!));
    stepFrames(BATCH_MS - 200);
    expect(tips.children.length).toBe(flying + 1);
    stepFrames(3000);
    expect(tips.children.length).toBe(flying);

    addCounter('10201', button);
    await openScreen<GetRewardsMediator>(ids.rewards);
    toast.setData(goods.getItemVOByArr(['10201', 1])!);
    stepFrames(BATCH_MS - 200);
    expect(tips.children.length).toBeGreaterThan(flying + 1);
    stepFrames(3000);
    expect(tips.children.length).toBe(flying);
    removeCounter(button);
    help.dispose();
  });
});

it('scrolls announcements across the screen one after another, and then hides the strip', async () => {
  const strip = await openScreen<LabaMediator>(ids.broadcast);
  const { m_txtNotice } = strip.skin.m_laba;
  const seen = new Set<string>();
  for (const text of ['一', '二', '三']) strip.showNotice(text);
  while (isShown(ids.broadcast)) {
    seen.add(m_txtNotice.text);
    stepFrames(100);
  }
  expect([...seen]).toEqual(['一', '二', '三']);
});

it('lists only those attributes of the hero that are above 0, in the order of the data table', async () => {
  const popup = await openScreen<ShuxingInfoMediator>(ids.attributes);
  const { m_shuxingList, m_lineList } = popup.skin;
  popup.updateShuxing({ critAdd: 0.07, atk: 0, hp: 120 }, '坐骑属性');
  expect(m_shuxingList.children.map((item) => item.m_txtShuxing.text)).toEqual([
    '生命：[color=#1a1a1f]120[/color]',
    '暴伤：[color=#1a1a1f]7%[/color]',
  ]);
  expect([m_lineList.count, popup.skin.m_txtTitle.text]).toEqual([0, '坐骑属性']);
  popup.updateShuxing({}, '');
  expect([m_shuxingList.count, m_lineList.count]).toEqual([0, 0]);
});

describe('ways to grow stronger', () => {
  it.each([
    [0, ['203', '304']],
    [1, ['304']],
  ])(
    'suggests the first payment as a way to grow stronger until the player has made it (state %i)',
    async (state, links) => {
      Core.firstChargeState = state;
      const popup = await openScreen<BianqiangMediator>(ids.stronger);
      popup.showData(324);
      const opened = vi.spyOn(facade.mm!, 'toggle');
      finger.tap(popup.skin.m_bianqianglist.itemAt(0)!);
      expect(popup.skin.m_bianqianglist.count).toBe(links.length);
      expect(opened.mock.calls[0]!.slice(0, 2)).toEqual([Number(links[0]), 1]);
      expect(isShown(ids.stronger)).toBe(false);
    },
  );

  it('the popup with ways to grow stronger closes at once if there are none to show', async () => {
    const popup = await openScreen<BianqiangMediator>(ids.stronger);
    popup.showData(5);
    expect(isShown(ids.stronger)).toBe(false);
  });
});

it('a tap on the button below a help picture closes it, or runs the callback if there is one', async () => {
  const popup = await openScreen<ImageTipMediator>(ids.help);
  const buy = vi.fn();
  const tap = () => finger.tap(popup.skin.m_mainBtn);
  popup.showHelp({ title: '', imgUrl: '', callback: buy });
  tap();
  expect([buy.mock.calls.length, isShown(ids.help)]).toEqual([1, true]);
  popup.showHelp({ title: '', imgUrl: '' });
  tap();
  expect(isShown(ids.help)).toBe(false);
});

describe('the popup for new gains', () => {
  const show = async (text: string): Promise<PetactivationMediator> => {
    const showcase = await openScreen<PetactivationMediator>(ids.showcase);
    showcase.showActivation('m_skill', 'p/skill/frost.png', text, 1);
    return showcase;
  };

  it('the popup for a new skill or pet flies to the button of that feature, and ignores other news until then', async () => {
    const button = new UIObject();
    button.x = 40;
    stage.addChild(button.display);
    const help = new ModuleStateHelp(8);
    help.vavezReg('m_skill', button);
    const { skin } = await show('获得剑雨');
    await show('获得寒冰诀');
    expect(skin.m_txtTips.text).toBe('获得剑雨');
    stepFrames(2100);
    expect(isShown(ids.showcase)).toBe(true);
    stepFrames(1000);
    expect(isShown(ids.showcase)).toBe(false);
    const { x, y } = skin.m_icon.display.localToGlobal(
      skin.m_icon.width / 2,
      skin.m_icon.height / 2,
    );
    expect([Math.round(x), Math.round(y)]).toEqual([40, 0]);
    help.dispose();
  });

  it.each([
    ['when it is hidden early', () => toggle(ids.showcase, -1)],
    ['when its button is missing', () => stepFrames(2100)],
  ])('the popup for a new skill or pet ends %s, and can then show the next one', async (_, end) => {
    await show('获得剑雨');
    end();
    expect(isShown(ids.showcase)).toBe(false);
    const { skin } = await show('获得寒冰诀');
    expect(skin.m_txtTips.text).toBe('获得寒冰诀');
  });

  it('the popup for a new skill or pet waits until a page that was opened in the meantime has closed', async () => {
    const { loadScreenClass } = facade;
    const page = modules[203]!;
    vi.spyOn(facade, 'loadScreenClass').mockImplementation((type) => {
      page.showState = 2;
      return loadScreenClass(type);
    });
    facade.registerInlineMediator('PetactivationMediator', ids.showcase);
    showActivation('m_skill', 'p/skill/frost.png', '获得剑雨', 1);
    const passUntil = async (isDone: () => boolean) => {
      while (!isDone()) {
        stepFrames(100);
        await new Promise((next) => setImmediate(next));
      }
    };
    await passUntil(
      () => facade.getMediatorSync<PetactivationMediator>(ids.showcase)?.isReady === true,
    );
    expect([isShown(203), isShown(ids.showcase)]).toEqual([true, false]);
    page.showState = 0;
    await passUntil(() => isShown(ids.showcase));
  });
});
