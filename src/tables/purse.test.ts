import { beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import type { HeroVO } from '#world/HeroVO';
import type { ItemCount } from './columns';
import { Currency } from './items/Currency';
import { purse } from './purse';

const STONE = '10002';

beforeEach(() => {
  const moneyMaps = {
    [Currency.COIN]: { id: Currency.COIN, count: 6125 },
    [Currency.CONTRIBUTION]: { id: Currency.CONTRIBUTION, count: 40 },
  };
  Core.hero = { moneyMaps } as Partial<HeroVO> as HeroVO;
  vi.spyOn(purse, 'goods').mockImplementation((id) => (id === STONE ? 5 : 0));
});

it.each<[string, ItemCount[], boolean]>([
  ['money', [[Currency.COIN, 6125]], true],
  ['more money than there is', [[Currency.COIN, 6126]], false],
  ['points', [[Currency.CONTRIBUTION, 40]], true],
  ['points that the hero never got', [[Currency.ARENA_POINTS, 1]], false],
  ['goods', [[STONE, 5]], true],
  [
    'goods and too much money',
    [
      [STONE, 5],
      [Currency.COIN, 9999],
    ],
    false,
  ],
  ['a price of nothing', [['', 0]], true],
])('checks whether the hero can pay %s', (_, price, canPay) => {
  expect(purse.canPay(...price)).toBe(canPay);
});
