import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { ItemVO } from '#tables/items/ItemVO';
import { modules, openScreen, registerScreen } from '../../../test/screens';
import { Core } from '../core/Core';
import { toggle } from '../core/Facade';
import * as tips from '../tips/SystemTips';
import { upperLayers } from '../upperLayers';
import { openPanel } from './openPanel';
import { showGetRewards } from './popups';
import { screen } from './screen';

const log: unknown[][] = [];
const sizes: number[] = [];

class Fixture extends screen('alert', 'Alert') {
  setTab(...args: unknown[]): void {
    log.push(args);
  }
  setData(...args: unknown[]): void {
    log.push(args);
  }
  override onPanelSizeChanged(width: number): void {
    sizes.push(width);
  }
}

beforeEach(() => {
  vi.spyOn(tips, 'showClientTips');
  log.length = 0;
  for (const id of [205, 210, 303, 360]) registerScreen(id, 8700, Fixture);
  Object.assign(Core, { hero: { camp: '0' } });
});
afterEach(() => {
  vi.restoreAllMocks();
  Core.hero = undefined;
});

it('a link such as "303:setTab:2" opens a screen by its id and switches to a tab', async () => {
  expect(openPanel('303:setTab:2', 213)).toBe(true);
  await vi.waitUntil(() => modules[303]!.showState === 2);
  expect(log).toEqual([[2, 213]]);
});

it.each([
  ['0', '敬请关注精彩活动'],
  ['210', '暂无宗门'],
  ['360', '暂未结婚'],
  ['303::1', '功能30级开启'],
])('says why the link "%s" does not open', (link, reason) => {
  vi.spyOn(upperLayers, 'checkModuleOpenByPanelID').mockImplementation((_, page) => page !== 1);
  vi.spyOn(upperLayers, 'getUnlockText').mockReturnValue('功能30级开启');
  expect(openPanel(link)).toBe(false);
  expect(tips.showClientTips).toHaveBeenCalledExactlyOnceWith(reason);
});

it('shows all rewards received while the reward screen was loading, except items that are used automatically', async () => {
  const item = (type: number, autoUse: number) => ({ cfg: { type, autoUse } }) as ItemVO;
  const [thing, used] = [item(1, 0), item(21, 1)];
  showGetRewards([used, used]);
  showGetRewards([used, undefined, thing]);
  showGetRewards([thing]);
  await vi.waitUntil(() => log.length > 0);
  expect(log).toEqual([[[thing]], [[thing]]]);
});

it('tells a reopened screen its size again if its UI was released in the meantime', async () => {
  const first = await openScreen<Fixture>(205);
  toggle(205, -1);
  sizes.length = 0;
  first.destroyResSkin();
  await openScreen(205);
  expect(sizes).toHaveLength(1);
});
