import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { growthLines } from '#tables/balance/growth';
import type { ShenjueCfg } from '#tables/body/ShenjueCfg';
import { ShenShuDB } from '#tables/body/ShenShuDB';
import { takeStep } from '../raising';

const Refusal = { NO_SUCH_BOOK: 1012, TOP: 3104 } as const;
const BOOKS = [1, 2, 3, 4] as const;

/** Levels of the books, by art and position: "11" is the first book of the first art. */
const read = roleRecord('divineArts', () => ({}) as Partial<Record<string, number>>);

/** Divine arts, which consist of four books each. An art has the level of its lowest book. */
export const divineArts = (game: Game): ServerFeature => {
  const { shenShuGroup: arts, groupCount } = game.index(ShenShuDB);
  const types = Array.from({ length: groupCount }, (_, index) => index + 1);

  const levelOf = (player: Player, art: number, book: number): number =>
    read(player)[`${art}${book}`] ?? 0;
  const artLevel = (player: Player, art: number): number =>
    Math.min(...BOOKS.map((book) => levelOf(player, art, book)));
  const booksOf = (player: Player): ShenjueCfg[] =>
    types.flatMap((art) =>
      BOOKS.flatMap((book) => arts[art]!.parts[book]![levelOf(player, art, book) - 1] ?? []),
    );

  game.strength.add((player) => [
    ...booksOf(player),
    ...types.flatMap((art) => arts[art]!.levels[artLevel(player, art)] ?? []),
  ]);

  const describe = (player: Player) => ({
    ...ok,
    shenshuLevel: types.map((key) => ({ key, value: artLevel(player, key) })),
    shenjueIds: booksOf(player).map(({ id }) => id),
  });

  return {
    answers: {
      2741: describe,

      /**
       * Raises the level of a book. The request contains the id of a table row, which identifies the book but not the
       * new level.
       */
      2742: (player, { shenjueId }) => {
        const { type, type1 } = game.tables.Shenjue[shenjueId] ?? refuse(Refusal.NO_SUCH_BOOK);
        const next = arts[type]!.parts[type1]![levelOf(player, type, type1)] ?? refuse(Refusal.TOP);
        const take = () => {
          read(player)[`${type}${type1}`] = next.level;
        };
        takeStep(game, player, { price: next.cost, deed: 'raisedDivineBook', key: type, take });
        return { ...ok, shenjueId: next.id, type, level: artLevel(player, type) };
      },
    },

    /** Gives the player all books of the first art at level 2, and all but one of the second art. */
    rich(player) {
      for (const book of ['11', '12', '13', '14', '21', '22', '23']) read(player)[book] ??= 2;
      player.push(2741, describe(player));
    },

    raises: {
      arts(player, level) {
        const reached = Math.min(level, growthLines.divineBook.steps);
        for (const art of types) for (const book of BOOKS) read(player)[`${art}${book}`] = reached;
        player.push(2741, describe(player));
      },
    },
  };
};
