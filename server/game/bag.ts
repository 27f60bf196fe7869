/*
 * Answers the request for the bag with one entry for each bag type, and gives each new player a
 * sword and a robe.
 */
import { gearId } from '#tables/balance/gear';
import type { Game, ServerFeature } from '../Game';

const BAG_TYPES = [1, 2, 3, 4, 5, 6];
const [SWORD, ROBE] = [1, 2];

/** What the hero owns and does not wear. */
export const bag = ({ goods }: Game): ServerFeature => ({
  answers: {
    // A type without goods is sent too, with an empty list.
    1050: (player) => ({
      bagDto: BAG_TYPES.map((bagType) => ({
        bagType,
        itemDTO: [...goods.entries(player, bagType)],
      })),
    }),
  },

  created(player) {
    const gear = [SWORD, ROBE].map((part) => gearId(part, 1, 2));
    goods.give(
      player,
      gear.map((id) => [id, 1]),
    );
  },
});
