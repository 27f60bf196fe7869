import type { Game, ServerFeature } from '#server/Game';
import { ok } from '#server/rules/refuse';
import { BagType } from '#tables/items/BagType';
import { Gift } from '#tables/items/gifts';
import type { ItemCfg } from '#tables/items/ItemCfg';

/** Returns the number of stones for smelting a piece of gear. */
export const stonesOf = ({ rareLevel, level }: ItemCfg): number =>
  rareLevel * (1 + Math.floor(level / 10));

/** Smelts unneeded gear into stones that strengthen other gear. */
export const smelting = ({ goods, actionCounter }: Game): ServerFeature => ({
  answers: {
    /** Ignores pieces that are already gone, because clients that smelt automatically may name pieces twice. */
    1070: (player, { guidList = [] }) => {
      const gear = [BagType.EQUIPMENT, BagType.GOD_EQUIPMENT].flatMap((type) =>
        goods.entries(player, type).map(({ guid }) => guid!),
      );
      const smelted = goods.takeEntries(
        player,
        guidList.filter((guid) => gear.includes(guid)),
      );
      const rows = smelted.map(({ itemId }) => goods.getRow(itemId!)!);
      for (const { rareLevel } of rows) actionCounter.report(player, 'smelted', rareLevel);
      const stones = rows.reduce((sum, row) => sum + stonesOf(row), 0);
      return { ...ok, items: stones > 0 ? goods.give(player, [[Gift.STONE, stones]]) : [] };
    },
  },
});
