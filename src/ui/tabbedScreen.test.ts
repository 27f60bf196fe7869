import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, facade, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { upperLayers } from '#framework/upperLayers';
import type { HeroVO } from '#world/HeroVO';
import { openScreen, registerScreen } from '../../test/screens';
import { fillTables } from '../../test/tables';
import { tabbedScreen } from './tabbedScreen';

const LOCKED = { id: 1, functionId: [ScreenId.SHOP, '0'], limit: 1, value: 10, close: 1 };
const DOT = 7;

const log: string[] = [];
const page = (name: string, badges?: number[]) => ({
  badges,
  show: () => log.push(`show ${name}`),
  hide: () => log.push(`hide ${name}`),
});

class Tabbed extends tabbedScreen('shop', 'Shop') {
  override afterAllReady(): void {
    const { m_c1, m_btn1, m_btn2 } = this.skin;
    this.setPages(m_c1, [m_btn1, m_btn2], [page('first', [DOT]), page('second')]);
  }
}

beforeAll(async () => {
  fillTables((rows) => rows.add('FunctionOpen', LOCKED));
  await registerScreen(ScreenId.SHOP, 8700, Tabbed);
});

beforeEach(() => {
  toggle(ScreenId.SHOP, -1);
  log.length = 0;
  vi.restoreAllMocks();
});

const growTo = (level: number): void => {
  Core.hero = { level } as HeroVO;
  dispatch(Events.HERO_LEVEL_CHANGED);
};

it('the button of a tab shows the red dot of its page, and a locked tab is hidden without leaving a gap', async () => {
  growTo(1);
  const dots = vi.spyOn(upperLayers, 'createBadgeIcon');
  const { skin } = await openScreen<Tabbed>(ScreenId.SHOP);
  expect([skin.m_btn1.visible, skin.m_btn2.x]).toEqual([false, skin.m_btn1.x]);
  expect(dots.mock.calls).toEqual([[[DOT]]]);
  expect(log).toEqual(['show second']);
  // When the first tab unlocks, its button appears and moves the second one to the right.
  growTo(10);
  expect(skin.m_btn2.x - skin.m_btn1.x).toBeGreaterThan(skin.m_btn1.width);
});

it('a screen opens on its first tab, but keeps the chosen tab when a lost connection is restored', async () => {
  growTo(10);
  await openScreen(ScreenId.SHOP);
  facade.executeMediator(ScreenId.SHOP, true, 'setTab', false, '1');
  dispatch(Events.RELOGIN_DATA_READY);
  toggle(ScreenId.SHOP, -1);
  await openScreen(ScreenId.SHOP);
  expect(log).toEqual([
    ...['show first', 'hide first', 'show second', 'show second', 'hide second', 'show first'],
  ]);
});
