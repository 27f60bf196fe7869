import type { ItemDTO, RuneDTO } from '#framework/net/messages.generated';
import type { Game } from '#server/Game';
import { hideUnknownIds } from '#server/rules/hideUnknownIds';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { BagType } from '#tables/items/BagType';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { GodRuneVO } from '#tables/rune/GodRuneVO';

export const RUNE_PARTS = [1, 2, 3, 4, 5] as const;

/** Runes that each player wears, by rune slot. A rune keeps its levels when it returns to the bag. */
export const wornRunes = roleRecord(
  'runes',
  () => ({}) as Partial<Record<number, ItemDTO>>,
  (runes, player) => hideUnknownIds(player, 'runes', runes, 'GodRune'),
);

/** The runes of players, worn and in the bag. */
export class RuneCollection {
  constructor(private readonly game: Game) {}

  /** Returns the item object of an entry in the bag for runes, which also contains pills that strengthen them. */
  valueOf(entry: ItemDTO): ItemVO {
    return this.game.index(GoodsConfigParse).getItemVOByItemDTO(entry)!;
  }

  runeOf(entry: ItemDTO): GodRuneVO {
    return this.valueOf(entry) as GodRuneVO;
  }

  wornBy(player: Player): ItemDTO[] {
    return RUNE_PARTS.flatMap((part) => wornRunes(player)[part] ?? []);
  }

  inBag(player: Player): ItemDTO[] {
    return this.game.goods
      .entries(player, BagType.RUNES)
      .filter((entry) => this.valueOf(entry) instanceof GodRuneVO);
  }

  describe(player: Player, entry: ItemDTO): RuneDTO {
    const { guid, itemId, eqpart, strengthenlevel, refinelevel, strengthenExp } =
      this.runeOf(entry);
    const slot = wornRunes(player)[eqpart] === entry ? eqpart : 0;
    return { guid: guid!, runeId: itemId, slot, strengthenlevel, refinelevel, strengthenExp };
  }

  /** Puts runes on, and returns the replaced ones to the bag. */
  wear(player: Player, entries: readonly ItemDTO[]): RuneDTO[] {
    const { goods, strength } = this.game;
    const parts = wornRunes(player);
    const taken = entries.map(({ guid }) => guid!);
    goods.takeEntries(player, taken);
    const old = entries.flatMap((entry) => parts[this.runeOf(entry).eqpart] ?? []);
    for (const entry of entries) parts[this.runeOf(entry).eqpart] = entry;
    goods.putBack(player, old);
    player.after(() => strength.refresh(player));
    return entries.map((entry) => this.describe(player, entry));
  }

  /** Puts on the strongest rune for each rune slot, if it is better than the one that the hero wears. */
  wearBest(player: Player): RuneDTO[] {
    const best = RUNE_PARTS.flatMap((part) => {
      const now = wornRunes(player)[part];
      const rivals = this.inBag(player).filter((entry) => this.runeOf(entry).eqpart === part);
      const [first] = rivals.sort((one, other) => this.compare(one, other));
      return first && this.runeOf(first).zdl > (now ? this.runeOf(now).zdl : 0) ? first : [];
    });
    return this.wear(player, best);
  }

  /** Compares two runes: the stronger one first, and of equal ones the rarer, because it can be raised further. */
  private compare(one: ItemDTO, other: ItemDTO): number {
    const [first, second] = [this.runeOf(one), this.runeOf(other)];
    return second.zdl - first.zdl || second.rareLevel - first.rareLevel;
  }
}
