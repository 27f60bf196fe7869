/*
 * Answers two requests that develop a single rune: one feeds it items from the rune bag as
 * experience, the other refines it for materials and copies of itself. Both find the rune among
 * the worn and the bagged ones and choose what will be used up before they change anything, so a
 * refusal during the choice leaves bag and rune as they were. The new levels are written into the
 * item's own entry, and the reply describes that entry.
 */
import type { ItemDTO } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { BagType } from '#tables/items/BagType';
import { canDevour, getDevourExp, grownBy } from '#tables/rune/devouring';
import type { GodRuneVO } from '#tables/rune/GodRuneVO';
import { takeStep } from '../raising';
import { RuneCollection } from './RuneCollection';

const Refusal = { SHORT: 1005, TOP: 3104, NO_RUNE: 3301, STRONGEST: 3302 } as const;

/** Strengthens runes by letting them devour others, and refines them with copies of the same rune. */
export const runeForging = (game: Game): ServerFeature => {
  const { goods, strength, actionCounter } = game;
  const collection = new RuneCollection(game);

  function find(player: Player, guid: number): ItemDTO {
    const all = [...collection.wornBy(player), ...collection.inBag(player)];
    return all.find((entry) => entry.guid === guid) ?? refuse(Refusal.NO_RUNE);
  }

  /**
   * Returns the chosen runes that a rune will devour, in their order, but no more than it needs for its highest level.
   * Refuses if any of them is missing or can't be devoured.
   */
  function chooseFodder(player: Player, rune: GodRuneVO, guids: readonly number[]) {
    const bag = goods.entries(player, BagType.RUNES);
    // The Set drops repeated guids. Otherwise a rune named twice would give its experience twice
    // but be taken from the bag once.
    const fodder = [...new Set(guids)].map((guid) => {
      const entry = bag.find((each) => each.guid === guid) ?? refuse(Refusal.NO_RUNE);
      const item = collection.valueOf(entry);
      return canDevour(rune, item) ? item : refuse(Refusal.NO_RUNE);
    });
    if (fodder.length === 0) refuse(Refusal.SHORT);
    const eaten: number[] = [];
    let experience = 0;
    for (const item of fodder) {
      // Looks for the level after the one reached with the experience so far. If an earlier item
      // already brings the rune to the top, the loop ends and later items stay in the bag. The
      // test comes before the addition, so an item that overshoots the last step is still eaten
      // whole.
      if (!rune.strengthenAt(grownBy(rune, experience).level + 1)) break;
      eaten.push(item.guid!);
      experience += getDevourExp(item);
    }
    return { eaten, experience };
  }

  /**
   * Returns copies of a rune from the bag that are not refined further than the rune itself, the least developed first.
   */
  function chooseCopies(player: Player, entry: ItemDTO, id: string, count: number): number[] {
    // A missing level counts as 0, so an unrefined rune takes only unrefined copies.
    const most = entry.refinelevel ?? 0;
    // The rune itself may lie in the bag too, and comparing entries by identity keeps it from
    // serving as its own copy.
    const alike = collection
      .inBag(player)
      .filter((each) => each.itemId === id && each !== entry && (each.refinelevel ?? 0) <= most)
      .sort(lessDeveloped);
    if (alike.length < count) refuse(Refusal.SHORT);
    return alike.slice(0, count).map(({ guid }) => guid!);
  }

  return {
    answers: {
      2054: (player, { guid, guidArr = [] }) => {
        const entry = find(player, guid);
        const rune = collection.runeOf(entry);
        if (!rune.nextStrengthenInfo) refuse(Refusal.STRONGEST);
        const { eaten, experience } = chooseFodder(player, rune, guidArr);
        goods.takeEntries(player, eaten);
        const { level, exp } = grownBy(rune, experience);
        Object.assign(entry, { strengthenlevel: level, strengthenExp: exp });
        actionCounter.report(player, 'raisedRune', rune.eqpart);
        player.after(() => strength.refresh(player));
        return { ...ok, dto: collection.describe(player, entry) };
      },

      2055: (player, { guid }) => {
        const entry = find(player, guid);
        const rune = collection.runeOf(entry);
        // The next refinement lists two things: first the copies as id and count, then the price
        // in materials. Without a next refinement the rune is refused as fully refined.
        const [copies, price] = rune.nextRefineInfo?.item ?? refuse(Refusal.TOP);
        const [id, count] = copies!;
        // Copies are chosen before the price is paid, so too few of them cost no material.
        const taken = chooseCopies(player, entry, id, count);
        const take = () => {
          entry.refinelevel = rune.refinelevel + 1;
        };
        takeStep(game, player, { price: price!, deed: 'refinedRune', key: rune.eqpart, take });
        // Removed only after the paid step, so a refusal over the price leaves the copies in the
        // bag.
        goods.takeEntries(player, taken);
        return { ...ok, dto: collection.describe(player, entry) };
      },
    },
  };
};

/**
 * Refinement decides first, strengthening only between equals: refinement 0 at level 4 sorts
 * before refinement 1 at level 1, because 0 - 1 is already negative.
 */
const lessDeveloped = (one: ItemDTO, other: ItemDTO): number =>
  (one.refinelevel ?? 0) - (other.refinelevel ?? 0) ||
  (one.strengthenlevel ?? 1) - (other.strengthenlevel ?? 1);
