/*
 * Tracks a second set of gear as one tier number for each slot, not as items. Forging pays to
 * raise that number by one, while wearing takes a piece out of the bag and copies its tier. Table
 * rows are looked up from slot and tier whenever attributes or a reply are needed. Strength gets
 * the single pieces and, separately, a bonus that depends on the tiers of all slots.
 */
import type { EquipDTO, ItemDTO } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { growthLines } from '#tables/balance/growth';
import type { ArtifactCfg } from '#tables/equipment/ArtifactCfg';
import { GodEquipsDB } from '#tables/equipment/GodEquipsDB';
import { MasteryType } from '#tables/equipment/MasteryType';
import { BagType } from '#tables/items/BagType';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { PARTS } from '../equip/equipment';
import { masteryAt } from '../master/masteries';
import { takeStep } from '../raising';

const Refusal = { HIGHEST_TIER: 5201, FRAGMENTS: 5202, NOTHING_BETTER: 5203 } as const;

/** Tier of the god equipment that each player wears, by equipment slot. */
const worn = roleRecord('godEquipment', () => ({}) as Partial<Record<number, number>>);

/** God equipment: a second set of gear that is forged tier by tier. */
export const godEquipment = (game: Game): ServerFeature => {
  const { goods, strength, tables } = game;
  // Tier 0 stands for an empty slot, so the first forging asks for tier 1 and a piece of any
  // higher tier counts as better.
  const tierOf = (player: Player, part: number): number => worn(player)[part] ?? 0;
  const rowOf = (part: number, tier: number): ArtifactCfg =>
    game.index(GoodsConfigParse).getGodEquipByPartAndLevel(part, tier)!;
  const rowOfEntry = ({ itemId }: ItemDTO): ArtifactCfg => tables.Artifact[itemId!]!;

  const wornBy = (player: Player): ArtifactCfg[] =>
    Object.entries(worn(player)).flatMap(([part, tier]) =>
      tier ? [rowOf(Number(part), tier)] : [],
    );
  strength.add(wornBy);
  strength.add((player) => {
    // Goes through all slots, not just the filled ones, so that an empty slot enters the bonus as
    // 0 instead of being left out.
    const tiers = PARTS.map((part) => tierOf(player, part));
    // Brings the result into the form of a list: no mastery becomes an empty one, and a single row
    // becomes a list of one.
    return [masteryAt(game, MasteryType.GOD_EQUIPMENT, tiers) ?? []].flat();
  });

  const describe = ({ id, equipPart }: ArtifactCfg): EquipDTO => ({ equipId: id, slot: equipPart });
  const listOf = (player: Player) => ({ ...ok, artifactList: wornBy(player).map(describe) });

  /**
   * Returns the god equipment with the highest tier in the bag, if it is better than what the hero wears in that slot.
   */
  function findBetter(player: Player, part: number): ItemDTO | undefined {
    // A piece of the same tier isn't better, which keeps a hero from swapping equal pieces.
    const isBetter = ({ equipPart, level }: ArtifactCfg) =>
      equipPart === part && level > tierOf(player, part);
    // Filtering makes a new list, so sorting doesn't reorder the bag. Without a better piece, the
    // first element is undefined and the caller refuses.
    return goods
      .entries(player, BagType.GOD_EQUIPMENT)
      .filter((entry) => isBetter(rowOfEntry(entry)))
      .sort((one, other) => rowOfEntry(other).level - rowOfEntry(one).level)[0];
  }

  return {
    answers: {
      2681: listOf,

      2682: (player, { slot: part }) => {
        // Forging goes up exactly one tier, and the missing table row after the last tier is what
        // stops it.
        const tier = tierOf(player, part) + 1;
        const { expend: price } =
          game.index(GodEquipsDB).getCfg(part, tier) ?? refuse(Refusal.HIGHEST_TIER);
        const take = () => {
          worn(player)[part] = tier;
        };
        const refusal = Refusal.FRAGMENTS;
        takeStep(game, player, { price, refusal, deed: 'forged', key: part, take });
        return { ...ok, artifact: describe(rowOf(part, tier)) };
      },

      2683: (player, { slot: part }) => {
        const better = findBetter(player, part) ?? refuse(Refusal.NOTHING_BETTER);
        // Has to be read before the new tier overwrites it, otherwise the replaced piece would be
        // lost.
        const old = tierOf(player, part);
        const row = rowOfEntry(better);
        goods.takeEntries(player, [better.guid!]);
        // The old piece is made anew from its tier, as no item was kept: at tier 4 in slot 1, a
        // '60104' goes back to the bag. An empty slot returns nothing.
        if (old) goods.give(player, [[rowOf(part, old).id, 1]], { whenFull: 'keep' });
        worn(player)[part] = row.level;
        // Waits until the reply has been sent, by which time the new tier is stored.
        player.after(() => strength.refresh(player));
        return { ...ok, artifact: describe(row) };
      },
    },

    raises: {
      god(player, tier) {
        // Sets each slot to the same tier, at most the last one that the growth line has.
        for (const part of PARTS) worn(player)[part] = Math.min(tier, growthLines.god.steps);
        player.push(2681, listOf(player));
      },
    },
  };
};
