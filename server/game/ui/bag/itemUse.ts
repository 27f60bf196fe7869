/*
 * Answers request 1080, which replaces items by their contents. A feature can claim an item
 * through its uses; otherwise the item's row decides the price and the contents. Every check made
 * here comes before the first change to the bag, so a refusal leaves the player's goods as they
 * were.
 */
import type { Game, ServerFeature } from '#server/Game';
import { redGearFor } from '#server/game/growth/equip/redGearFor';
import { requireLevel, requireVip } from '#server/rules/levels';
import { lookUp } from '#server/rules/lookUp';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { redGearChest } from '#tables/balance/gear';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import type { ItemCfg } from '#tables/items/ItemCfg';
import { BoxCondition, UseKind } from '#tables/items/UseKind';

const Refusal = { NOT_THERE: 1004, NO_ROOM: 1006, WRONG_COUNT: 1009 } as const;

/** Use of boxes, potions and other items that are replaced by their contents. */
export const itemUse = (game: Game): ServerFeature => {
  const { goods } = game;

  /** Returns the price of opening a number of boxes. Refuses if the hero can't open them. */
  function getPrice(player: Player, row: ItemCfg, count: number): ItemCount[] {
    // The meaning depends on conditionType: an item id and the number per box, or a single number
    // of diamonds, level or VIP level.
    const [first, each] = row.condition;
    if (row.type !== UseKind.LOCKED_BOX) return [];
    if (row.conditionType === BoxCondition.ITEM) return [[String(first), each * count]];
    if (row.conditionType === BoxCondition.DIAMONDS) return [[Currency.DIAMOND, first * count]];
    // Level and VIP level are only required, not spent, so these boxes end with an empty price.
    if (row.conditionType === BoxCondition.LEVEL) requireLevel(player, first);
    if (row.conditionType === BoxCondition.VIP_LEVEL) requireVip(player, first);
    return [];
  }

  function contentsOf(player: Player, { id, useDrop }: ItemCfg, count: number): ItemCount[] {
    // This chest is treated first because its contents depend on the player and not on useDrop.
    if (String(id) === redGearChest) return redGearFor(game, player, count);
    return useDrop.map(([inside, each]) => [inside, each * count]);
  }

  return {
    answers: {
      1080: (player, { itemId, count }) => {
        // The first feature that lists the item handles it alone: the checks below are skipped,
        // and nothing is taken or given here.
        const [use] = game.features.flatMap(({ uses }) => lookUp(uses, itemId) ?? []);
        if (use) {
          use(player);
          return ok;
        }
        const row = goods.getRow(itemId);
        const owned = goods.entries(player).some((entry) => entry.itemId === itemId);
        // The red gear chest passes even without useDrop. Plain material, such as a key, is
        // refused here.
        if (!owned || !row || !(row.useDrop?.length || itemId === redGearChest))
          refuse(Refusal.NOT_THERE);
        if (count < 1 || count > goods.count(player, itemId)) refuse(Refusal.WRONG_COUNT);
        requireLevel(player, row.level);
        const price = getPrice(player, row, count);
        const contents = contentsOf(player, row, count);
        // Room is measured while the boxes are still in the bag, so the slots they would free
        // don't count.
        if (!goods.hasRoom(player, contents)) refuse(Refusal.NO_ROOM);
        // Boxes and price are taken in one call, before the contents are given.
        goods.take(player, [[itemId, count], ...price]);
        const itemDTO = goods.give(player, contents);
        const isBox = row.type === UseKind.BOX || row.type === UseKind.LOCKED_BOX;
        // A potion gives its contents without this message, because its type is neither kind of
        // box.
        if (isBox) player.after(() => player.push(1081, { itemDTO }));
        return ok;
      },
    },
  };
};
