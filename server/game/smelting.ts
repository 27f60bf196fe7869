import type { ItemDTO } from '#framework/net/messages.generated';
import { BagType } from '#tables/items/BagType';
import type { Game, ServerFeature } from '../Game';
import { ok } from '../refuse';

const STONE = '10002';

/** Gear that nobody needs becomes stones that make other gear stronger. */
export const smelting = ({ goods, deeds }: Game): ServerFeature => {
  const stonesOf = ({ itemId }: ItemDTO): number => {
    const { rareLevel, level } = goods.getRow(itemId!)!;
    return rareLevel * (1 + Math.floor(level / 10));
  };

  return {
    answers: {
      /** Clients that smelt by themselves name pieces twice: what has gone already is no fault. */
      1070: (player, { guidList = [] }) => {
        const gear = [BagType.EQUIPMENT, BagType.GOD_EQUIPMENT].flatMap((type) =>
          goods.entries(player, type).map(({ guid }) => guid!),
        );
        const smelted = goods.takeEntries(
          player,
          guidList.filter((guid) => gear.includes(guid)),
        );
        for (const { itemId } of smelted) {
          deeds.report(player, 'smelted', goods.getRow(itemId!)!.rareLevel);
        }
        const stones = smelted.reduce((sum, piece) => sum + stonesOf(piece), 0);
        return { ...ok, items: stones > 0 ? goods.give(player, [[STONE, stones]]) : [] };
      },
    },
  };
};
