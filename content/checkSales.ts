import { PayType } from '#tables/shop/PayType';
import type { TableName } from './Rows';
import type { World } from './World';

/** Tables whose rows cost real money, with the ids under which they are sold. */
const wares: [table: TableName, type: number, keysOf: (world: World) => number[]][] = [
  ['Charge', PayType.TOP_UP, (world) => world.of('Charge').map(({ id }) => id)],
  [
    'PrivilegeCard',
    PayType.CARD,
    (world) => world.of('PrivilegeCard').flatMap(({ id, rmb }) => (rmb > 0 ? id : [])),
  ],
  ['Fund', PayType.FUND, (world) => world.of('Fund').map(({ type }) => type)],
  [
    'FirstCharge',
    PayType.FIRST_TOP_UP,
    (world) => world.of('FirstCharge').flatMap(({ rebate }) => rebate.map((_, tier) => tier + 1)),
  ],
];

/** Throws for goods without an id at the payment operator, because a payment for them would deliver nothing. */
export function checkSales(world: World): void {
  const known = new Set(world.of('PlatformIds').map(({ type, index }) => `${type}:${index}`));
  for (const [table, type, keysOf] of wares) {
    const missing = keysOf(world).find((key) => !known.has(`${type}:${key}`));
    if (missing !== undefined) {
      throw new Error(`${table} ${missing} is on sale, but the operator has no number for it.`);
    }
  }
}
