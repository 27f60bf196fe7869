import { drawPools, type Prize } from '#content/events/drawPools';
import type { Game, ServerFeature } from '#server/Game';
import { drawFrom } from '#server/rules/drawFrom';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { gearId, gearParts, type Rarity } from '#tables/balance/gear';
import type { ItemCount } from '#tables/columns';

const Refusal = { COUNT: 1009, TICKETS: 5101 } as const;
/** Number of draws after which a rare prize is guaranteed. */
const DRAWS_PER_RARE_PRIZE = 10;
const RARE = 5;

/** Numbers of prizes that a player has drawn, by id of the treasure hunt. */
const draws = roleRecord('draws', () => ({ counts: drawPools.map(() => 0) }));

/** Draws of prizes: the treasure hunt and the sky pavilion. */
export const treasureHunts = (game: Game): ServerFeature => {
  const { goods, actionCounter, random, tables } = game;

  const goodsOf = ({ goods: fixed, rarity }: Prize, player: Player): ItemCount => {
    const part = () => 1 + Math.floor(random() * gearParts.length);
    return fixed ?? [gearId(part(), player.role.level, rarity as Rarity), 1];
  };

  const draw = (player: Player, hunt: number): ItemCount => {
    const { counts } = draws(player);
    const pool = drawPools[hunt]!;
    counts[hunt]!++;
    const isSure = counts[hunt]! % DRAWS_PER_RARE_PRIZE === 0;
    const open = isSure ? pool.filter(({ rarity }) => rarity >= RARE) : pool;
    return goodsOf(drawFrom(open, random()), player);
  };

  const rarityOf = (id: string) => goods.getRow(id)?.rareLevel ?? 0;

  const countOf = (player: Player, funcId: number) => {
    const count = draws(player).counts[funcId] ?? refuse(Refusal.COUNT);
    return { ...ok, count, funcId };
  };

  return {
    answers: {
      2141: (player, { funcId }) => countOf(player, funcId),

      2142: (player, { type, funcId }) => {
        const { itemCost } = tables.TreasureHunt[funcId + 1] ?? refuse(Refusal.COUNT);
        if (type !== 1 && type !== DRAWS_PER_RARE_PRIZE) refuse(Refusal.COUNT);
        goods.take(player, [[itemCost[0], type * itemCost[1]]], Refusal.TICKETS);
        // The best prize is the last one, because players turn over the cards in this order.
        const won = Array.from({ length: type }, () => draw(player, funcId)).sort(
          ([one], [other]) => rarityOf(one) - rarityOf(other),
        );
        goods.give(player, won, { waitsForShow: true });
        actionCounter.report(player, 'drew', funcId, type);
        const rewards = won.map(([itemId, count]) => ({ itemId, count }));
        return { ...countOf(player, funcId), rewards };
      },

      2143: (player, { funcId }) => ({
        funcId,
        cfgs: (drawPools[funcId] ?? []).map((prize, index) => {
          const [itemId, count] = goodsOf(prize, player);
          const isShown = prize.goods !== undefined && prize.rarity >= RARE;
          return { id: index + 1, show: Number(isShown), items: [{ itemId, count }] };
        }),
      }),
    },

    commands: {
      drawn: {
        help: 'Set the number of past draws in each treasure hunt: @ drawn 9',
        run(player, count) {
          const { counts } = draws(player);
          counts.fill(Math.max(0, Number(count) || 0));
          for (const hunt of counts.keys()) player.push(2141, countOf(player, hunt));
        },
      },
    },
  };
};
