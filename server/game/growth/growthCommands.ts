import type { Game, ServerFeature } from '#server/Game';
import { lookUp } from '#server/rules/lookUp';
import type { GrowthLine } from '#tables/balance/GrowthLine';
import { growthLines } from '#tables/balance/growth';
import { pieceOf } from '#tables/balance/materials';
import type { ItemCount } from '#tables/columns';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';

/**
 * Returns the runes that bosses for several players drop in the given number of days: two of each rarity per day. The
 * runes fit each rune slot in turn.
 */
function runesOf(game: Game, days: number): ItemCount[] {
  const all = Object.values(game.index(GoodsConfigParse).getAllRuneItems());
  return [2, 3, 5].flatMap((rarity) => {
    const runes = all.filter((row) => row!.rareLevel === rarity);
    return Array.from({ length: Math.ceil(2 * days) }, (_, boss): ItemCount => {
      return [runes[boss % runes.length]!.id, 1];
    });
  });
}

/** Developer commands that bring a hero to any point of its growth. */
export const growthCommands = (game: Game): ServerFeature => ({
  commands: {
    grow: {
      help: 'Give the materials that a hero of this level earns in some days: @ grow 7',
      run(player, days = '1') {
        const { level } = player.role;
        const goods = runesOf(game, Number(days) || 0);
        for (const line of Object.values(growthLines) as GrowthLine[]) {
          if (!line.material) continue;
          const count = Math.ceil(line.supply(level) * Math.max(0, Number(days) || 0));
          // Growth lines with several materials, such as gems, need some of each.
          const kinds = typeof line.material === 'function' ? count : 1;
          for (let kind = 0; kind < kinds; kind++) {
            goods.push([pieceOf(line, level, game.random()), count / kinds]);
          }
        }
        game.goods.give(player, goods, { whenFull: 'keep' });
      },
    },

    raise: {
      help: 'Raise everything of one kind to a level, or list the kinds: @ raise star 23',
      run(player, name = '', level = '') {
        const raises: NonNullable<ServerFeature['raises']> = Object.assign(
          {},
          ...game.features.map((each) => each.raises),
        );
        const raise = lookUp(raises, name);
        if (!raise) return `@ raise ${Object.keys(raises).sort().join('|')} N`;
        raise(player, Math.max(0, Math.trunc(Number(level)) || 0));
        game.strength.refresh(player);
      },
    },
  },
});
