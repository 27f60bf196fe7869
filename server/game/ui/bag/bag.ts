import type { Game, ServerFeature } from '#server/Game';
import { GEAR_GRADES, gearId, levelOfGrade } from '#tables/balance/gear';
import type { ItemCount } from '#tables/columns';
import { BagType } from '#tables/items/BagType';
import { Currency } from '#tables/items/Currency';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemCfg } from '#tables/items/ItemCfg';
import { UseKind } from '#tables/items/UseKind';

const [SWORD, ROBE] = [1, 2];
/** Hero level that the best gear requires. */
const BEST_GEAR = levelOfGrade(GEAR_GRADES - 1);
const RAREST = 6;

/** Returns whether "@ rich" gives an item: only the best gear, and no runes, which have their own feature. */
function isWanted({ id, itemType, level, rareLevel, type }: ItemCfg): boolean {
  if (itemType === BagType.EQUIPMENT) return level >= BEST_GEAR;
  if (itemType !== BagType.RUNES) return id !== Currency.EXPERIENCE;
  const isFragment = type === UseKind.RUNE_FRAGMENT;
  return isFragment ? rareLevel >= RAREST : type === UseKind.RUNE_MATERIAL;
}

/** The player's items that are not worn. */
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

  /** Gives a stack of nearly every item, and leaves room in each bag. */
  rich(player) {
    const rows = Object.values(game.index(GoodsConfigParse).allItems).map((row) => row!);
    const missing = rows.filter(isWanted).flatMap(({ id, maxStack }): ItemCount[] => {
      const count = Math.max(1, maxStack ?? 0) - game.goods.count(player, id);
      return count > 0 ? [[id, count]] : [];
    });
    game.goods.give(player, missing, { whenFull: 'lose' });
  },
});
