/*
 * Lets heroes wear runes, strengthen them by devouring others, and refine them with copies. A rune
 * is an `ItemDTO` that moves between the bag and the record `worn` together with its levels, and a
 * `GodRuneVO` is built from it wherever table values are needed. Requests find the entry, check
 * the material, take it from the bag and write the new levels into the entry itself. Strength is
 * refreshed after such a change, since it is summed from the worn runes.
 */
import type { ItemDTO, RuneDTO } from '#framework/net/messages.generated';
import { clamp } from '#framework/values/numbers';
import { growthLines } from '#tables/balance/growth';
import { BagType } from '#tables/items/BagType';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { canDevour, getDevourExp, grownBy } from '#tables/rune/devouring';
import { GodRuneVO } from '#tables/rune/GodRuneVO';
import type { Game, ServerFeature } from '../../Game';
import type { Player } from '../../Player';
import { roleRecord } from '../../records';
import { ok, refuse } from '../../refuse';
import { takeStep } from './raising';

const Refusal = { SHORT: 1005, TOP: 3104, NO_RUNE: 3301, STRONGEST: 3302 } as const;
const PARTS = [1, 2, 3, 4, 5] as const;

/** What the hero wears, by part. Its levels stay with each rune, also in the bag. */
const worn = roleRecord('runes', () => ({}) as Partial<Record<number, ItemDTO>>);

/** The runes of heroes: worn, strengthened by what they devour, and refined with others of their kind. */
export const runes = (game: Game): ServerFeature => {
  const { goods, strength, deeds } = game;
  const valueOf = (entry: ItemDTO): ItemVO =>
    game.index(GoodsConfigParse).getItemVOByItemDTO(entry)!;
  // The cast isn't checked. It holds for worn entries and for those from `inBag`, which lets
  // through nothing but a `GodRuneVO`.
  const runeOf = (entry: ItemDTO): GodRuneVO => valueOf(entry) as GodRuneVO;

  // `wornBy` is a constant defined further down, so this callback may run only after the setup has
  // passed that line.
  strength.add((player) =>
    wornBy(player).flatMap((entry) => {
      const { strengthenInfo, refineInfo } = runeOf(entry);
      return [strengthenInfo ?? [], refineInfo ?? []].flat();
    }),
  );

  const wornBy = (player: Player): ItemDTO[] => PARTS.flatMap((part) => worn(player)[part] ?? []);
  const inBag = (player: Player): ItemDTO[] =>
    goods.entries(player, BagType.RUNES).filter((entry) => valueOf(entry) instanceof GodRuneVO);

  function describe(player: Player, entry: ItemDTO): RuneDTO {
    const { guid, itemId, eqpart, strengthenlevel, refinelevel, strengthenExp } = runeOf(entry);
    // Compares the objects, not their ids: an entry that isn't the very one worn in its part is
    // described with slot 0, which means that it lies in the bag.
    const slot = worn(player)[eqpart] === entry ? eqpart : 0;
    return { guid: guid!, runeId: itemId, slot, strengthenlevel, refinelevel, strengthenExp };
  }

  // Expects entries from the bag, at most one for each part. A second one for the same part would
  // overwrite the first, which has already left the bag.
  function wear(player: Player, entries: readonly ItemDTO[]): RuneDTO[] {
    const parts = worn(player);
    const taken = entries.map(({ guid }) => guid!);
    goods.takeEntries(player, taken);
    // The old runes must be collected before the loop below overwrites them. They go back last,
    // when the new ones have already made room in the bag.
    const old = entries.flatMap((entry) => parts[runeOf(entry).eqpart] ?? []);
    for (const entry of entries) parts[runeOf(entry).eqpart] = entry;
    goods.putBack(player, old);
    player.after(() => strength.refresh(player));
    return entries.map((entry) => describe(player, entry));
  }

  /** The strongest of each part, where it beats the one worn. */
  function findBest(player: Player): ItemDTO[] {
    return PARTS.flatMap((part) => {
      const now = worn(player)[part];
      const rivals = inBag(player).filter((entry) => runeOf(entry).eqpart === part);
      const [best] = rivals.sort(strongerFirst);
      // An empty part counts as 0. A rune that merely equals the worn one isn't chosen, so
      // repeated requests don't swap equals back and forth.
      return best && runeOf(best).zdl > (now ? runeOf(now).zdl : 0) ? best : [];
    });
  }

  /** Of equals the rarer one, as it has more before it. */
  function strongerFirst(one: ItemDTO, other: ItemDTO): number {
    const [first, second] = [runeOf(one), runeOf(other)];
    // Equal `zdl` gives 0, so `rareLevel` decides: 50 with rarity 4 comes before 50 with rarity 2.
    return second.zdl - first.zdl || second.rareLevel - first.rareLevel;
  }

  const find = (player: Player, guid: number): ItemDTO =>
    [...wornBy(player), ...inBag(player)].find((entry) => entry.guid === guid) ??
    refuse(Refusal.NO_RUNE);

  /** The named ones in their order, until the rune is at its top. All of them have to be there, and fit to eat. */
  function chooseFodder(player: Player, rune: GodRuneVO, guids: readonly number[]) {
    const bag = goods.entries(player, BagType.RUNES);
    // The set drops repeated ids, so that no rune is counted twice. One missing or unfit id
    // refuses the whole request.
    const fodder = [...new Set(guids)].map((guid) => {
      const entry = bag.find((each) => each.guid === guid) ?? refuse(Refusal.NO_RUNE);
      const item = valueOf(entry);
      return canDevour(rune, item) ? item : refuse(Refusal.NO_RUNE);
    });
    if (fodder.length === 0) refuse(Refusal.SHORT);
    const eaten: number[] = [];
    let experience = 0;
    for (const item of fodder) {
      // Asks before each rune whether a level is left to gain with the experience so far. If the
      // second of three runes brings the top level, the third isn't eaten and stays in the bag.
      if (!rune.strengthenAt(grownBy(rune, experience).level + 1)) break;
      eaten.push(item.guid!);
      experience += getDevourExp(item);
    }
    return { eaten, experience };
  }

  const listOf = (player: Player) => ({
    ...ok,
    dto: wornBy(player).map((entry) => describe(player, entry)),
  });

  return {
    answers: {
      2051: (player, { guid }) => {
        // Looks in the bag only, so a rune that is already worn is refused.
        const entry = inBag(player).find((each) => each.guid === guid) ?? refuse(Refusal.NO_RUNE);
        return { ...ok, dto: wear(player, [entry])[0]! };
      },

      // If nothing beats the worn runes, the list is empty and so is the reply.
      2052: (player) => ({ ...ok, dto: wear(player, findBest(player)) }),

      2053: listOf,

      2054: (player, { guid, guidArr = [] }) => {
        const entry = find(player, guid);
        const rune = runeOf(entry);
        if (!rune.nextStrengthenInfo) refuse(Refusal.STRONGEST);
        // Refuses unfit fodder before anything is taken from the bag.
        const { eaten, experience } = chooseFodder(player, rune, guidArr);
        goods.takeEntries(player, eaten);
        // `experience` is the sum of what was eaten, and `grownBy` adds it to the state from
        // before the meal, so the entry is changed only afterwards.
        const { level, exp } = grownBy(rune, experience);
        Object.assign(entry, { strengthenlevel: level, strengthenExp: exp });
        deeds.report(player, 'raisedRune', rune.eqpart);
        player.after(() => strength.refresh(player));
        return { ...ok, dto: describe(player, entry) };
      },

      2055: (player, { guid }) => {
        const entry = find(player, guid);
        const rune = runeOf(entry);
        // The first item names the copies of the rune to use up, and the second is the price in
        // goods. Without a next stage the rune can't be refined further.
        const [copies, price] = rune.nextRefineInfo?.item ?? refuse(Refusal.TOP);
        const [id, count] = copies!;
        // Copies must be in the bag, and may not be refined further than the rune itself: at stage
        // 2, copies of stages 0 to 2 qualify. The least developed come first, so the better ones
        // are spared.
        const alike = inBag(player)
          .filter((each) => each.itemId === id && each !== entry)
          .filter((each) => (each.refinelevel ?? 0) <= rune.refinelevel)
          .sort(lessDeveloped);
        // Has to come before `takeStep`, or the price would be paid although copies are missing.
        if (alike.length < count) refuse(Refusal.SHORT);
        const take = () => {
          entry.refinelevel = rune.refinelevel + 1;
        };
        // Refuses if the price is missing, so the copies are taken only after it. It also arranges
        // the refresh of strength.
        takeStep(game, player, { price: price!, deed: 'refinedRune', key: rune.eqpart, take });
        goods.takeEntries(
          player,
          alike.slice(0, count).map((each) => each.guid!),
        );
        return { ...ok, dto: describe(player, entry) };
      },
    },

    raises: {
      /** All worn runes; the rarest ones for parts without any. */
      rune(player, level) {
        const rarest = game.index(GoodsConfigParse).getAllRuneItems();
        for (const part of PARTS) {
          if (worn(player)[part]) continue;
          const ofPart = Object.values(rarest).filter((row) => row!.equipPart === part);
          const { id } = ofPart.sort((one, other) => other!.rareLevel - one!.rareLevel)[0]!;
          // `wear` takes runes from the bag, so the new one has to pass through it first.
          goods.give(player, [[id, 1]], { whenFull: 'keep' });
          wear(player, [inBag(player).findLast(({ itemId }) => itemId === id)!]);
        }
        for (const entry of wornBy(player)) {
          entry.strengthenlevel = clamp(level, 1, growthLines.rune.steps);
          // Experience gathered towards the former level would not fit the new one.
          entry.strengthenExp = 0;
        }
        player.push(2053, listOf(player));
      },
    },

    /** One rune of each kind, and copies with which to refine. */
    rich(player) {
      const all = Object.keys(game.index(GoodsConfigParse).getAllRuneItems());
      goods.give(
        player,
        all.map((id) => [id, 2]),
        { whenFull: 'keep' },
      );
      // Runs after the gift, because `findBest` chooses from the bag.
      wear(player, findBest(player));
      player.push(2053, listOf(player));
    },
  };
};

/**
 * A missing refine level counts as 0 and a missing strengthen level as 1. Refining weighs more:
 * stage 0 with level 9 comes before stage 1 with level 1.
 */
const lessDeveloped = (one: ItemDTO, other: ItemDTO): number =>
  (one.refinelevel ?? 0) - (other.refinelevel ?? 0) ||
  (one.strengthenlevel ?? 1) - (other.strengthenlevel ?? 1);
