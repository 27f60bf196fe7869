import { beforeEach, expect, it, vi } from 'vitest';
import { UIComponent } from '#engine/ui/UIComponent';
import { ui } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, facade } from '#framework/core/Facade';
import type { HeroVO } from '#world/HeroVO';
import { stage } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { LibsPanelTop } from './LibsPanelTop';
import { MoneyBar } from './MoneyBar';

const coins = (count: number) => ({ 10201: { id: '10201', count } });

beforeEach(() => {
  vi.restoreAllMocks();
  Core.hero = { moneyMaps: coins(99_999), diamond: 1_234_567 } as unknown as HeroVO;
});

it('updates the amounts of money at the top of a screen until the screen closes', () => {
  const skin = ui.create('lib', 'PanelTop');
  const bar = LibsPanelTop.get();
  const texts = () => [skin.m_txtMoney.text, skin.m_txtYuanbao.text];
  bar.setSkin(skin);
  expect(texts()).toEqual(['99999', '123万']);
  // The "+" buttons are hidden, because this test registers no screens where the player could get more money.
  expect([skin.m_btnAdd1.visible, skin.m_btnAdd2.visible]).toEqual([false, false]);
  Core.hero!.moneyMaps = coins(100_000);
  dispatch(Events.HERO_MONEY_CHANGED);
  expect(texts()[0]).toBe('10万');
  bar.showMoneyType(10701);
  expect([texts()[0], skin.m_icon1.url]).toEqual(['0', 'ui://libbasic/10701']);
  bar.recycle();
  dispatch(Events.HERO_MONEY_CHANGED);
  LibsPanelTop.get().setSkin(new UIComponent());
  expect(texts()[0]).toBe('0');
});

it.each([
  [10201, [369, 1]],
  [10701, [306, 1]],
  [10301, undefined],
])(
  'the plus button beside currency %i opens the screen where the player can get more, if there is one',
  (currency, expected) => {
    const toggled = vi.spyOn(facade.mm!, 'toggle').mockReturnValue(true);
    const skin = ui.create('lib', 'PanelTop');
    const bar = LibsPanelTop.get();
    bar.setSkin(skin);
    bar.showMoneyType(currency);
    skin.m_btnAdd1.display.bubble('tap');
    expect(toggled.mock.calls[0]?.slice(0, 2)).toEqual(expected);
    bar.recycle();
  },
);

it('opens the description of a currency with a tap on its counter', () => {
  fillTables((rows) => rows.add('Item', { id: '10201', name: '金币' }));
  const tips = vi.spyOn(facade, 'getMediator');
  vi.spyOn(facade.mm!, 'isModuleOpened').mockReturnValue(true);
  const bar = new MoneyBar(10201, stage);
  bar.update(5, '/次');
  expect(bar.skin.m_txt_value.text).toBe('5/次');
  bar.skin.display.bubble('tap');
  expect(tips).toHaveBeenCalledWith(6, expect.anything(), facade, 'updateItemInfo', true, [
    expect.objectContaining({ itemId: '10201' }),
    false,
    false,
    false,
  ]);
  bar.recycle();
  expect(stage.children).toEqual([]);
});
