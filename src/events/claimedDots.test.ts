import { beforeEach, expect, it, vi } from 'vitest';
import { singleton } from '#framework/core/singleton';
import * as popups from '#framework/modules/popups';
import { $DD } from '#tables/DD';
import { GrowFundDB } from '#tables/shop/GrowFundDB';
import { ask, register, startPlaying, type } from '../../test/playing';
import { gifts } from './gifts/feature';
import { growFund } from './growfund/feature';
import { pay } from './pay/feature';
import { shop } from './shop/feature';
import { MoneyTreeProxy } from './shop/MoneyTreeProxy';
import { topUps } from './topups/feature';
import { MoreChargeModel } from './topups/MoreChargeModel';
import { VQSingleChargeModel } from './topups/VQSingleChargeModel';
import { vip } from './vip/feature';
import { VipProxy } from './vip/VipProxy';

const features = [pay, growFund, topUps, vip, shop, gifts];
await register(...features);

beforeEach(() => {
  startPlaying([1651, 1811, 2401, 2481, 2511, 2521, 2771, 2960]);
  vi.spyOn(popups, 'showGetRewards').mockImplementation(() => {});
});

/** Returns the ids of the visible red dots. */
const lit = () =>
  features.flatMap(({ badges = {} }) =>
    Object.entries(badges).flatMap(([id, isDue]) => (isDue!() ? Number(id) : [])),
  );

function claimAll(): void {
  for (const { id } of singleton(VQSingleChargeModel).list) ask(2961, { id });
  for (const id in singleton(MoreChargeModel).dataDic) ask(2522, { id: Number(id) });
  for (const id in singleton(GrowFundDB).fun) ask(2482, { id: Number(id) });
  for (const id in $DD.PrivilegeCard) ask(2403, { cardId: Number(id) });
  for (const id in $DD.VIP) ask(1812, { vipLevel: Number(id) });
  ask(2512, {});
  while (singleton(MoneyTreeProxy).left > 0) ask(2772, { useYuanbao: true });
}

it('leaves no red dot on event icons once everything is bought and claimed', () => {
  type('@ level 60');
  ask(2402, { cardId: 0 });
  for (const { type: kind, index } of Object.values($DD.PlatformIds) as any[]) {
    type(`@ pay ${kind} ${index}`);
  }
  for (const id in singleton(GrowFundDB).dic) ask(2484, { id: Number(id) });
  expect(lit()).toHaveLength(7);
  expect(singleton(VipProxy).getRewardSteak()).toBe(true);
  claimAll();
  expect(lit()).toEqual([]);
  expect(singleton(VipProxy).getRewardSteak()).toBe(false);
});
