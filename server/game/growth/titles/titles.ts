/*
 * Keeps the titles each player owns, with level and optional end, and lets players claim, wear and
 * upgrade them. Claims go through `isTitleEarned`, while some titles are given as soon as an event
 * shows their condition met. Both ways meet in `own`, which stores the title and has strength
 * recalculated; a check every second withdraws what has expired. The id of the worn title lives in
 * the role, apart from the collection, so removal has to update both.
 */
import type { TitleDTO } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import { nextElection } from '#server/game/social/camp/campMembers';
import { HOUR, readSpan, SECOND } from '#server/rules/Clock';
import { hideUnknownIds } from '#server/rules/hideUnknownIds';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { TitleAsks } from '#tables/role/TitleAsks';
import type { TitleCfg } from '#tables/role/TitleCfg';
import { takeStep } from '../raising';
import { isTitleEarned } from './isTitleEarned';

const Refusal = { NOT_EARNED: 3509, NOT_OWNED: 3511, UNKNOWN: 3512, OWNED: 3513 } as const;

/** Conditions of titles that are given automatically instead of being claimed. */
const givenUnasked: readonly number[] = [TitleAsks.REBIRTH, TitleAsks.DEED];

/** Duration of titles for places in a ranking. */
const RANK_TITLE_MS = 7 * 24 * HOUR;

/**
 * What a player has of one title. Having an entry means owning the title, and deleting it means
 * losing it.
 */
interface Owned {
  level: number;
  /** Time when the title expires, if it does. */
  end?: number;
}

const collection = roleRecord(
  'titles',
  () => ({
    owned: {} as Partial<Record<number, Owned>>,
  }),
  ({ owned }, player) => hideUnknownIds(player, 'titles.owned', owned, 'Title'),
);

/** Returns the highest title for heroes of a level. */
export function titleAt({ tables }: Game, level: number): number {
  const rows = Object.values(tables.Title) as TitleCfg[];
  const reached = rows.filter(({ limit, value }) => limit === TitleAsks.LEVEL && value[0] <= level);
  // `Object.values` lists whole-number ids in ascending order, so this is the match with the
  // highest id. That is the highest title as long as ids rise with the level they ask for. If no
  // title is reached, the result is 0.
  return reached.at(-1)?.id ?? 0;
}

/** Titles that heroes earn, wear above their heads and upgrade. */
export const titles = (game: Game): ServerFeature => {
  const { clock, actionCounter, goods, maps, players, strength, tables } = game;

  // Every owned id needs a row in the table, because strength calls a method on it. The list is a
  // new array, so callers may delete titles while going through it.
  const ownedBy = (player: Player): [TitleCfg, Owned][] =>
    Object.entries(collection(player).owned).map(([id, owned]) => [tables.Title[id]!, owned!]);
  strength.add((player) => ownedBy(player).map(([row, { level }]) => row.getPropertyAt(level)));

  const describe = (player: Player, id: number): TitleDTO => {
    // The title must be owned. An `endTime` of 0 stands for no end.
    const { level, end = 0 } = collection(player).owned[id]!;
    return { titleId: id, titleRank: level, endTime: end };
  };

  function own(player: Player, id: number, end?: number): void {
    // Replaces an existing entry, so giving a title again puts it back to level 1. Without an end,
    // no `end` key is stored.
    collection(player).owned[id] = { level: 1, ...(end && { end }) };
    actionCounter.report(player, 'claimedTitle', id);
    player.after(() => strength.refresh(player));
  }

  /** Gives a title that the client has not requested. */
  function give(player: Player, id: number, end?: number): void {
    own(player, id, end);
    player.push(2242, { ...ok, title: describe(player, id) });
  }

  /** Puts on a title. 0 takes it off. */
  function wear(player: Player, titleId: number): void {
    player.role.titleid = titleId;
    maps.tellAround(player, 2245, { id: player.id, titleId });
  }

  function withdraw(player: Player, titleId: number): void {
    // Deleted before strength is refreshed, since the strength source reads the collection.
    delete collection(player).owned[titleId];
    if (player.role.titleid === titleId) wear(player, 0);
    player.push(2246, { titleId });
    strength.refresh(player);
  }

  // Undefined means for good. Titles of an office last until the next election, and other limited
  // ones seven days from now.
  function endOf({ timeLimit, limit }: TitleCfg): number | undefined {
    if (!timeLimit) return undefined;
    return limit === TitleAsks.OFFICE ? nextElection(game) : clock.now + RANK_TITLE_MS;
  }

  function giveUnasked(player: Player): void {
    for (const row of Object.values(tables.Title) as TitleCfg[]) {
      const { id, limit } = row;
      // Events can come many times after the condition is met, so skipping owned titles keeps
      // their level and avoids repeated messages.
      if (!givenUnasked.includes(limit) || collection(player).owned[id]) continue;
      if (isTitleEarned(game, player, row)) give(player, id);
    }
  }
  actionCounter.listen('brokeThrough', giveUnasked);
  game.goals.listen(giveUnasked);

  clock.every(SECOND, () => {
    const { now } = clock;
    for (const player of players.online) {
      // The default puts a missing end just after now, so permanent titles never pass the test
      // below: at 1000 they end at 1001.
      for (const [{ id }, { end = now + 1 }] of ownedBy(player)) {
        if (end <= now) withdraw(player, id);
      }
    }
  });

  return {
    answers: {
      2241: (player) => ({
        ...ok,
        titles: ownedBy(player).map(([{ id }]) => describe(player, id)),
        titleId: player.role.titleid,
      }),

      2242: (player, { titleId }) => {
        const row = tables.Title[titleId] ?? refuse(Refusal.UNKNOWN);
        if (collection(player).owned[titleId]) refuse(Refusal.OWNED);
        // Comes before the price is taken, so an unearned title costs nothing.
        if (!isTitleEarned(game, player, row)) refuse(Refusal.NOT_EARNED);
        // Paying precedes `own`, so a player without the items is refused and doesn't get the
        // title.
        if (row.limit === TitleAsks.ITEM) goods.take(player, [priceOf(row)]);
        own(player, titleId, endOf(row));
        return { ...ok, title: describe(player, titleId) };
      },

      /** Puts on the title, or takes it off if the player is already wearing it. */
      2243: (player, { titleId }) => {
        if (!collection(player).owned[titleId]) refuse(Refusal.NOT_OWNED);
        wear(player, player.role.titleid === titleId ? 0 : titleId);
        return { ...ok, titleId: player.role.titleid };
      },

      2244: (player, { titleId }) => {
        const row = tables.Title[titleId];
        const owned = collection(player).owned[titleId];
        // Titles earned in other ways can't be upgraded, and get the same refusal as those not
        // owned.
        if (!owned || row?.limit !== TitleAsks.ITEM) refuse(Refusal.NOT_OWNED);
        const take = () => {
          owned.level++;
        };
        // The price comes from the row alone, so each level costs as much as claiming the title
        // did.
        takeStep(game, player, { price: priceOf(row), deed: 'raisedTitle', key: titleId, take });
        return { ...ok, title: describe(player, titleId) };
      },
    },

    commands: {
      title: {
        help: 'Give a title, for good or for some time: @ title 12 1m',
        run(player, id = '', span = '') {
          if (!tables.Title[id]) return `没有这个称号: ${id}`;
          const time = readSpan(span);
          // Without a readable span the title is given for good.
          give(player, Number(id), time ? clock.now + time : undefined);
        },
      },
    },

    raises: {
      title(player, level) {
        for (const [{ limit }, owned] of ownedBy(player)) {
          // Only titles made from items have levels to set, and 1 is the lowest.
          if (limit === TitleAsks.ITEM) owned.level = Math.max(1, level);
        }
        // A second pass reports all owned titles, including those whose level stayed the same.
        for (const [{ id }] of ownedBy(player)) {
          player.push(2244, { ...ok, title: describe(player, id) });
        }
      },
    },

    rich(player) {
      for (const { id } of Object.values(tables.Title) as TitleCfg[]) {
        // Gives even time-limited titles without an end, and leaves owned ones as they are.
        if (!collection(player).owned[id]) give(player, id);
      }
    },
  };
};

/**
 * Table values are of mixed types, so item and count are converted to the text and number that
 * goods expect.
 */
const priceOf = ({ value: [item, count] }: TitleCfg) => [String(item), Number(count)] as const;
