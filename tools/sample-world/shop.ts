import { MoneyKind } from '#tables/items/MoneyKind';
import type { World } from './World';

/** The shops. Those that the client shows come after the login, in place of the archive's. */
export function addShop(world: World): void {
  world.add('Mall', { id: 1, position: 1 });
  world.running.add('Mall', { id: 1, position: 2 });
  world.running.add('Mall', {
    id: 2,
    position: 1,
    refreshTime: 43200,
    refreshMoney: [
      [1, 20],
      [2, 30],
      [3, 50],
      [4, 75],
      [5, 100],
    ],
    refreshItem: '11401:1',
    refreshLimit: 5,
  });
  for (const id of [3, 4, 5]) world.running.add('Mall', { id, position: id });

  world.add('MallGoods', {
    id: 1,
    shopType: 1,
    itemId: '10002',
    name: '强化石',
    num: 1,
    url: 'ore',
    rareLevel: 2,
    moneyType: MoneyKind.COINS,
    moneyNum: 300,
  });
  world.add('MallGoods', {
    id: 2,
    shopType: 5,
    itemId: '11401',
    name: '刷新令',
    num: 1,
    url: 'ticket',
    rareLevel: 4,
    moneyType: MoneyKind.DIAMONDS,
    moneyNum: 20,
  });
}
