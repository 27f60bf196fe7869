/*
 * Lets heroes put on runes and adds the attributes of the worn ones to their strength. A
 * RuneCollection does the wearing and describes entries for messages; the requests here find the
 * entry and hand it over. Changes that come from a command instead of a request are followed by a
 * push of the whole list of worn runes, so the client learns of them.
 */
import { clamp } from '#framework/values/numbers';
import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { growthLines } from '#tables/balance/growth';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { RUNE_PARTS, RuneCollection, wornRunes } from './RuneCollection';

const NO_RUNE = 3301;

/** The runes that heroes wear, with their attributes. */
export const runes = (game: Game): ServerFeature => {
  const { goods, strength } = game;
  const collection = new RuneCollection(game);

  strength.add((player) =>
    collection.wornBy(player).flatMap((entry) => {
      // A rune without a strengthening or refinement row adds an empty array, which flat()
      // removes.
      const { strengthenInfo, refineInfo } = collection.runeOf(entry);
      return [strengthenInfo ?? [], refineInfo ?? []].flat();
    }),
  );

  const listOf = (player: Player) => ({
    ...ok,
    dto: collection.wornBy(player).map((entry) => collection.describe(player, entry)),
  });

  /** Puts the rarest rune that exists into a rune slot. */
  function wearRarest(player: Player, part: number): void {
    const all = Object.values(game.index(GoodsConfigParse).getAllRuneItems());
    const ofPart = all.filter((row) => row!.equipPart === part);
    // The filter has made a new array, so sorting doesn't reorder the table's rows. At least one
    // rune must exist for the part, or there is no first row to read.
    const { id } = ofPart.sort((one, other) => other!.rareLevel - one!.rareLevel)[0]!;
    goods.give(player, [[id, 1]], { whenFull: 'keep' });
    // Takes the last entry with this id, so that the new rune is worn and not an older one of the
    // same kind.
    collection.wear(player, [collection.inBag(player).findLast(({ itemId }) => itemId === id)!]);
  }

  return {
    answers: {
      2051: (player, { guid }) => {
        // Searches only the bag, so a rune that is already worn is refused like an unknown one.
        const entry = collection.inBag(player).find((each) => each.guid === guid);
        if (!entry) refuse(NO_RUNE);
        return { ...ok, dto: collection.wear(player, [entry])[0]! };
      },

      2052: (player) => ({ ...ok, dto: collection.wearBest(player) }),

      2053: listOf,
    },

    raises: {
      /** Raises all runes that the hero wears. Empty rune slots get a rune first. */
      rune(player, level) {
        // Has to come before the levels are set, so that newly filled slots are raised too.
        for (const part of RUNE_PARTS) if (!wornRunes(player)[part]) wearRarest(player, part);
        for (const entry of collection.wornBy(player)) {
          // Level 0 becomes 1, and 99 becomes the highest step. Experience is reset because it
          // belonged to the former level.
          entry.strengthenlevel = clamp(level, 1, growthLines.rune.steps);
          entry.strengthenExp = 0;
        }
        player.push(2053, listOf(player));
      },
    },

    /** Gives one rune of each kind, and copies for refinement. */
    rich(player) {
      const all = Object.keys(game.index(GoodsConfigParse).getAllRuneItems());
      const missing = all.filter((id) => goods.count(player, id) === 0);
      goods.give(
        player,
        missing.map((id) => [id, 2]),
        { whenFull: 'keep' },
      );
      collection.wearBest(player);
      player.push(2053, listOf(player));
    },
  };
};
