import type { EntryDTO3 } from '#framework/net/messages.generated';
import { clamp } from '#framework/values/numbers';
import type { Game, ServerFeature } from '#server/Game';
import { hideUnknownIds } from '#server/rules/hideUnknownIds';
import type { Player } from '#server/rules/Player';
import { entriesOf, roleRecord } from '#server/rules/records';
import { refuse } from '#server/rules/refuse';
import type { Advancing } from '#tables/Advancing';
import type { ItemCount, Pair } from '#tables/columns';
import { mostPillsAt } from '#tables/pillLimits';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';
import { eatPills } from '../pills';
import { takeStep } from '../raising';

const Refusal = {
  WRONG_COUNT: 1009,
  OWNED_ALREADY: 1012,
  UNKNOWN: 3101,
  NOT_OWNED: 3102,
  HIGHEST_LEVEL: 3104,
} as const;

type Look = Advancing & { readonly id: number; readonly limit: number };
interface Pills {
  readonly item: ItemCount;
  readonly limit: readonly Pair[];
}

/** Levels or numbers of pills, by look id. */
type Numbers = Partial<Record<number, number>>;

/** Outfits, weapon skins or magic treasures that players own, advance and feed pills. Shared by all kinds of looks. */
export class LookCollection {
  private readonly owned: (player: Player) => { levels: Numbers; pills: Numbers };

  constructor(
    private readonly game: Game,
    name: string,
    private readonly findLook: (id: number) => Look | undefined,
    private readonly findPills: (id: number) => Pills | undefined,
  ) {
    this.owned = roleRecord(
      name,
      () => ({ levels: {} as Numbers, pills: {} as Numbers }),
      ({ levels, pills }, player) => {
        hideUnknownIds(player, `${name}.levels`, levels, findLook);
        hideUnknownIds(player, `${name}.pills`, pills, findPills);
      },
    );
    game.strength.add((player) => [this.gainsOf(player)]);
  }

  levelOf(player: Player, id: number): number {
    return this.owned(player).levels[id] ?? 0;
  }

  /** Returns the levels of the player's looks and the numbers of pills fed to them, as messages contain them. */
  listOf(player: Player): { fashionInfo: EntryDTO3[]; danInfo: EntryDTO3[] } {
    const { levels, pills } = this.owned(player);
    return { fashionInfo: entriesOf(levels), danInfo: entriesOf(pills) };
  }

  requireOwned(player: Player, id: number): void {
    if (!this.levelOf(player, id)) refuse(Refusal.NOT_OWNED);
  }

  activate(player: Player, id: number): void {
    const look = this.findLook(id) ?? refuse(Refusal.UNKNOWN);
    if (this.levelOf(player, id)) refuse(Refusal.OWNED_ALREADY);
    const price = look.getUpgradeItems(0);
    takeStep(this.game, player, {
      price,
      deed: 'activatedLook',
      key: id,
      take: () => this.setLevel(player, id, 1),
    });
  }

  /** Activates a look when its item is used in the bag, as the look's own screen does. */
  usesOf(
    looks: Readonly<Record<string, Look | undefined>>,
    tell: (player: Player, id: number) => void,
  ): NonNullable<ServerFeature['uses']> {
    const entries = Object.values(looks).map((look) => {
      const { id } = look!;
      const use = (player: Player) => {
        if (this.levelOf(player, id)) this.exchange(player, look!);
        else {
          this.activate(player, id);
          tell(player, id);
        }
      };
      return [look!.getUpgradeItems(0)[0], use] as const;
    });
    return Object.fromEntries(entries);
  }

  /**
   * Replaces the item of a look that the player already owns with the price of its next level. Some looks come from two
   * sources.
   */
  private exchange(player: Player, look: Look): void {
    const { goods } = this.game;
    goods.take(player, [look.getUpgradeItems(0)]);
    const next = this.levelOf(player, look.id) + 1;
    goods.give(player, [look.getUpgradeItems(next)], { whenFull: 'keep' });
  }

  /** Advances a look. Returns its new level. */
  advance(player: Player, id: number): number {
    this.requireOwned(player, id);
    const look = this.findLook(id)!;
    const level = this.levelOf(player, id) + 1;
    if (level > look.limit) refuse(Refusal.HIGHEST_LEVEL);
    takeStep(this.game, player, {
      price: look.getUpgradeItems(level),
      deed: 'advancedLook',
      key: id,
      take: () => this.setLevel(player, id, level),
    });
    return level;
  }

  /** Feeds pills to a look. Returns the number of pills that it has taken in all. */
  feed(player: Player, id: number, count: number): number {
    this.requireOwned(player, id);
    const row = this.findPills(id) ?? refuse(Refusal.UNKNOWN);
    return eatPills(this.game, player, count, {
      kind: id,
      eaten: this.owned(player).pills,
      most: mostPillsAt(this.levelOf(player, id), row.limit),
      price: row.item,
      deed: 'fedLook',
      refusal: Refusal.WRONG_COUNT,
    });
  }

  /** Sets the level of a look without a price. The player owns it from then on. */
  setLevel(player: Player, id: number, level: number): void {
    const { limit } = this.findLook(id)!;
    this.owned(player).levels[id] = clamp(level, 1, limit);
  }

  /**
   * Returns the attributes that the player's looks add to the hero. A table row contains those of one level or one
   * pill.
   */
  private gainsOf(player: Player): Property {
    const { levels, pills } = this.owned(player);
    const roles = this.game.index(RoleDB);
    const gains: Property = {};
    for (const { key, value } of entriesOf(levels)) {
      roles.addProperties(gains, this.findLook(key)!, value);
    }
    for (const { key, value } of entriesOf(pills)) {
      roles.addProperties(gains, this.findPills(key)!, value);
    }
    return gains;
  }
}
