import type { Game, ServerFeature } from '#server/Game';
import { GEAR_GRADES, gearId, levelOfGrade } from '#tables/balance/gear';
import { BagType } from '#tables/items/BagType';
import { Currency } from '#tables/items/Currency';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';

const [SWORD, ROBE] = [1, 2];
/** The level of the last grade. */
const BEST_GEAR = levelOfGrade(GEAR_GRADES - 1);

/** What the hero owns and does not wear. */
export const bag = (game: Game): ServerFeature => ({
  answers: {
    1050: (player) => ({
      bagDto: Object.values(BagType).map((bagType) => ({
        bagType,
        itemDTO: [...game.goods.entries(player, bagType)],
      })),
    }),
  },

  created(player) {
    const gear = [SWORD, ROBE].map((part) => gearId(part, 1, 2));
    game.goods.give(
      player,
      gear.map((id) => [id, 1]),
    );
  },

  /** As much as a stack holds of all there is, but only the best gear. */
  rich(player) {
    const rows = Object.values(game.index(GoodsConfigParse).allItems).map((row) => row!);
    const wanted = rows.filter(
      ({ id, itemType, level }) =>
        id !== Currency.EXPERIENCE && (itemType !== BagType.EQUIPMENT || level >= BEST_GEAR),
    );
    game.goods.give(
      player,
      wanted.map(({ id, maxStack }) => [id, Math.max(1, maxStack ?? 0)]),
      { whenFull: 'lose' },
    );
  },
});
