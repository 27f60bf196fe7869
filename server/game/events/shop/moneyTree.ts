/*
 * Reports the state of the money tree and lets players shake it for coins. A shake is free when
 * `cd` seconds have passed since the last free one; otherwise it costs diamonds, if the player
 * agreed to pay. Both kinds count towards `buyNumber` through `tries`, while the player's record
 * holds the time of the last free shake.
 */
import type { Game, ServerFeature } from '#server/Game';
import { SECOND } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { Currency } from '#tables/items/Currency';
import { stepPrice } from '#tables/stepPrice';

const Refusal = { NO_SHAKES: 4801, COOLING: 4802, NO_DIAMONDS: 4803 } as const;
const SHAKE = 'moneyTree';

/** Time when the player last shook the money tree for free. */
const tree = roleRecord('moneyTree', () => ({ lastShake: 0 }));

export const moneyTree = ({ clock, goods, random, tables, tries }: Game): ServerFeature => {
  const { money, buyNumber, buyCost, cd, probability } = tables.MoneyTree[1]!;

  const describe = (player: Player) => ({
    ...ok,
    count: tries.used(player, SHAKE),
    lastShake: tree(player).lastShake,
  });

  /** Draws the factor by which the coins of a shake are multiplied. */
  function drawTimes(): number {
    // Takes one chance after the other off the draw until it falls below 0. With chances of 0.2
    // and 0.3, a draw of 0.4 leaves 0.2, then -0.1, and so picks the second factor. A draw beyond
    // the sum of the chances gives 1.
    let luck = random();
    return probability.find(([, chance]) => (luck -= chance) < 0)?.[0] ?? 1;
  }

  return {
    answers: {
      2771: describe,

      2772(player, { useYuanbao }) {
        const record = tree(player);
        const count = tries.used(player, SHAKE) + 1;
        if (count > buyNumber) refuse(Refusal.NO_SHAKES);
        // Checked again here, because the free shake may have become available while the player confirmed the price.
        const isFree = record.lastShake + SECOND * cd <= clock.now;
        if (!isFree && !useYuanbao) refuse(Refusal.COOLING);
        if (isFree) record.lastShake = clock.now;
        else {
          const price = stepPrice(buyCost, count);
          // Must come before `tries.use`, so that a player who is short of diamonds doesn't lose a
          // shake.
          goods.take(player, [[Currency.DIAMOND, price]], Refusal.NO_DIAMONDS);
        }
        tries.use(player, SHAKE);
        const times = drawTimes();
        const coin = times * money;
        goods.give(player, [[Currency.COIN, coin]]);
        return { ...ok, coin, count, times, ...(isFree && { lastShake: record.lastShake }) };
      },
    },

    commands: {
      shake: {
        help: 'Make the next shake of the money tree free',
        run(player) {
          tree(player).lastShake = 0;
          player.push(2771, describe(player));
        },
      },
    },
  };
};
