import { LAST_STAGE, levelOfStage } from '#tables/balance/levels';
import { bagPrice, funds, packPrices } from '#tables/balance/sales';
import { Currency } from '#tables/items/Currency';
import { PayType } from '#tables/shop/PayType';
import { roundOff } from '../roundOff';
import type { World } from '../World';
import { sell } from './payments';

const ROWS = 10;
/** Factor by which a fund pays back its price. */
const GAIN = 3;
/** Id of the first text that describes the condition of a fund. */
const FIRST_TEXT = 8601;

const stages = Array.from({ length: ROWS }, (_, index) => (LAST_STAGE / ROWS) * (index + 1));
const goals: Readonly<Record<(typeof funds)[number]['type'], readonly number[]>> = {
  1: stages.map(levelOfStage),
  2: [2, 4, 7, 10, 14, 18, 23, 28, 34, 40],
  3: stages,
};

/** Adds the funds, and the payment ids of packs and bags that events sell for real money. */
export function addSales(world: World): void {
  for (const price of packPrices) sell(world, PayType.VALUE_PACK, price);
  sell(world, PayType.PAID_BAG, bagPrice);
  for (const { type, price } of funds) {
    sell(world, PayType.FUND, type);
    goals[type].forEach((showitems, index) => {
      const share = (2 * (index + 1)) / (ROWS * (ROWS + 1));
      world.add('Fund', {
        id: 100 * type + index + 1,
        type,
        icon: `icon${type}`,
        bg: `bg${type}`,
        pecent: price,
        items: FIRST_TEXT + type - 1,
        showitems,
        reward: [[Currency.DIAMOND, roundOff(GAIN * price * share)]],
      });
    });
  }
}
