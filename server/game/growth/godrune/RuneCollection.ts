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

/** What the hero wears, by part. Its levels stay with each rune, also in the bag. */
export const wornRunes = roleRecord(
  'runes',
  () => ({}) as Partial<Record<number, ItemDTO>>,
  (runes, player) => hideUnknownIds(player, 'runes', runes, 'GodRune'),
);

/** The runes that players have, worn and in the bag. */
export class RuneCollection {
  constructor(private readonly game: Game) {}

  /** What lies among the runes may also be something for them to devour. */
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

  /** What the hero wore there goes back into the bag. */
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

  /** Puts on the strongest of each part, where it beats the one worn. */
  wearBest(player: Player): RuneDTO[] {
    const best = RUNE_PARTS.flatMap((part) => {
      const now = wornRunes(player)[part];
      const rivals = this.inBag(player).filter((entry) => this.runeOf(entry).eqpart === part);
      const [first] = rivals.sort((one, other) => this.compare(one, other));
      return first && this.runeOf(first).zdl > (now ? this.runeOf(now).zdl : 0) ? first : [];
    });
    return this.wear(player, best);
  }

  /** The strongest first; of equals the rarer one, as it has more before it. */
  private compare(one: ItemDTO, other: ItemDTO): number {
    const [first, second] = [this.runeOf(one), this.runeOf(other)];
    return second.zdl - first.zdl || second.rareLevel - first.rareLevel;
  }
}
