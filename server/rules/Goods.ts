import type { EntryDTO8, ItemDTO } from '#framework/net/messages.generated';
import type { Game } from '#server/Game';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemCfg } from '#tables/items/ItemCfg';
import { UseKind } from '#tables/items/UseKind';
import { addExperience } from './levels';
import type { Player } from './Player';
import { roleRecord, worldRecord } from './records';
import { refuse } from './refuse';

const Refusal = { COINS: 1001, DIAMONDS: 1002, ITEMS: 1005, POINTS: 2502 } as const;

/** Currencies that belong to the hero rather than to its bag. */
export const money: readonly string[] = [Currency.COIN, Currency.DIAMOND, Currency.EXPERIENCE];

/**
 * Number of item ids that are skipped when the server starts. Otherwise, ids that were assigned between the last save
 * and a crash would be used twice.
 */
const UNWRITTEN_GUIDS = 1000;

interface GivingOptions {
  /** Whether the items come from the ground. The client shows them in another way. */
  isPickUp?: boolean;
  /**
   * Handling of items that do not fit into the bag: send them by mail (default), put them into the bag all the
   * same, or drop them.
   */
  whenFull?: 'mail' | 'keep' | 'lose';
  /** Whether to send no message about the items, because the client is about to request its whole bag. */
  isUntold?: boolean;
  /**
   * Whether the items come from a draw. The client shows them when the draw has been shown. Coins are shown at once.
   */
  waitsForShow?: boolean;
}

const bag = roleRecord('bag', () => ({ items: [] as ItemDTO[] }));
const points = roleRecord('points', () => ({}) as Partial<Record<string, number>>);
const guids = worldRecord('guids', () => ({ last: 0 }));

/** Gives and takes items, money, experience and points. All changes of a player's possessions go through this class. */
export class Goods {
  /** Handles items that don't fit into the bag. */
  overflow: (player: Player, goods: readonly ItemCount[], isPickUp: boolean) => void = () => {};
  private readonly listeners: ((player: Player, ids: ReadonlySet<string>) => void)[] = [];

  constructor(private readonly game: Game) {
    guids(game).last += UNWRITTEN_GUIDS;
  }

  /** Calls the listener after each change, with the ids of all items and currencies whose number has changed. */
  listen(listener: (player: Player, ids: ReadonlySet<string>) => void): void {
    this.listeners.push(listener);
  }

  // ---- contents of the bag

  getRow(id: string): ItemCfg | undefined {
    return this.game.index(GoodsConfigParse).getDaojuConfigByID(id);
  }

  private isPoints(id: string): boolean {
    return this.getRow(id)?.type === UseKind.POINTS;
  }

  /** Returns whether the id belongs to an item in the bag, not to money or points. */
  private isThing(id: string): boolean {
    return !money.includes(id) && !this.isPoints(id);
  }

  /**
   * Returns all entries of the bag, or those of one bag type, in order of arrival. Items without a table row are left
   * out.
   */
  entries(player: Player, bagType?: number): readonly ItemDTO[] {
    const isWanted = ({ itemType }: ItemDTO) => bagType === undefined || itemType === bagType;
    return bag(player).items.filter((each) => isWanted(each) && this.getRow(each.itemId!));
  }

  /** Returns how many pieces of an item, a currency or points the player has. */
  count(player: Player, id: string): number {
    const { stored } = player;
    if (id === Currency.COIN) return stored.coin;
    if (id === Currency.DIAMOND) return stored.diamond;
    if (id === Currency.EXPERIENCE) return stored.role.exp;
    if (this.isPoints(id)) return points(player)[id] ?? 0;
    return this.entries(player).reduce(
      (sum, each) => sum + (each.itemId === id ? each.count : 0),
      0,
    );
  }

  has(player: Player, cost: readonly ItemCount[]): boolean {
    return !this.findLacking(player, cost);
  }

  // ---- giving items to a player

  /** Gives items to a player, who may be offline. Returns them in the form that results and rewards use. */
  give(player: Player, goods: readonly ItemCount[], options: GivingOptions = {}): ItemDTO[] {
    const sums = sumUp(this.unpack(goods));
    const received = [...sums].map(([itemId, count]) => ({ itemId, count }));
    const things: ItemCount[] = [];
    for (const [id, count] of sums) {
      if (id === Currency.COIN) player.stored.coin += count;
      else if (id === Currency.DIAMOND) player.stored.diamond += count;
      else if (id === Currency.EXPERIENCE) continue;
      else if (this.isPoints(id)) addPoints(player, id, count);
      else things.push([id, count]);
    }
    this.store(player, things, options);
    this.tellMoney(player, sums, options);
    const experience = sums.get(Currency.EXPERIENCE);
    if (experience) addExperience(this.game, player, experience, options.isPickUp);
    this.tellListeners(player, sums.keys());
    return received;
  }

  /** Returns single entries to the bag unchanged, such as equipment that the hero takes off. They always find room. */
  putBack(player: Player, entries: readonly ItemDTO[]): void {
    if (entries.length === 0) return;
    bag(player).items.push(...entries);
    player.push(1060, { itemDtos: [...entries] });
    this.tellListeners(player, idsOf(entries));
  }

  /** Replaces boxes that open by themselves with their contents. */
  private unpack(goods: readonly ItemCount[]): ItemCount[] {
    return goods.flatMap(([id, count]) => {
      const row = this.getRow(id);
      if (!row) throw new Error(`there is no item ${id} to give`);
      const opensAtOnce = row.type === UseKind.POUCH || (row.type === UseKind.BOX && row.autoUse);
      if (!opensAtOnce) return [[id, count]];
      return this.unpack(row.useDrop.map(([inside, each]) => [inside, each * count]));
    });
  }

  /** Puts items into the bag: into existing stacks first, then into free cells. */
  private store(
    player: Player,
    things: readonly ItemCount[],
    { whenFull = 'mail', isPickUp = false, isUntold = false, waitsForShow }: GivingOptions,
  ): void {
    const { items } = bag(player);
    const changed: EntryDTO8[] = [];
    const added: ItemDTO[] = [];
    const overflowing: ItemCount[] = [];
    for (const [itemId, count] of things) {
      const { itemType, maxStack } = this.getRow(itemId)!;
      const stackSize = Math.max(1, maxStack ?? 0);
      let left = count;
      for (const entry of items) {
        if (left === 0) break;
        if (entry.itemId !== itemId || entry.count >= stackSize) continue;
        const more = Math.min(left, stackSize - entry.count);
        entry.count += more;
        left -= more;
        changed.push({ guid: entry.guid!, count: entry.count });
      }
      let room = whenFull === 'keep' ? Number.POSITIVE_INFINITY : this.roomIn(player, itemType);
      for (; left > 0 && room > 0; room--) {
        const entry = { itemId, guid: this.nextGuid(), count: Math.min(left, stackSize), itemType };
        items.push(entry);
        added.push(entry);
        left -= entry.count;
      }
      if (left > 0) overflowing.push([itemId, left]);
    }
    const clientType = Number(waitsForShow ?? false);
    const told = <T>(entries: readonly T[]) => entries.map((entry) => ({ ...entry, clientType }));
    if (added.length > 0 && !isUntold) player.push(1060, { itemDtos: told(added) });
    if (changed.length > 0 && !isUntold) player.push(1061, { dtos: told(changed) });
    if (overflowing.length > 0 && whenFull === 'mail') this.overflow(player, overflowing, isPickUp);
  }

  /** Returns whether the items fit into the bag. */
  hasRoom(player: Player, goods: readonly ItemCount[]): boolean {
    const needed: Partial<Record<number, number>> = {};
    for (const [id, count] of sumUp(this.unpack(goods))) {
      if (!this.isThing(id)) continue;
      const { itemType, maxStack } = this.getRow(id)!;
      const stackSize = Math.max(1, maxStack ?? 0);
      const stacks = this.entries(player, itemType).filter(({ itemId }) => itemId === id);
      const inStacks = stacks.reduce((sum, each) => sum + stackSize - each.count, 0);
      const cells = Math.ceil(Math.max(0, count - inStacks) / stackSize);
      needed[itemType] = (needed[itemType] ?? 0) + cells;
    }
    return Object.entries(needed).every(
      ([bagType, cells]) => cells === 0 || cells! <= this.roomIn(player, Number(bagType)),
    );
  }

  /** Returns the number of free cells of a bag type. */
  roomIn(player: Player, bagType: number): number {
    const { defaultNum = 0 } = this.game.tables.Backpack[bagType] ?? {};
    return defaultNum - this.entries(player, bagType).length;
  }

  private nextGuid(): number {
    return ++guids(this.game).last;
  }

  // ---- taking items from a player

  /** Refuses the request if the player can't pay the price. `refusal` replaces the usual error code. */
  demand(player: Player, cost: readonly ItemCount[], refusal?: number): void {
    const lacking = this.findLacking(player, cost);
    if (lacking) refuse(refusal ?? this.refusalFor(lacking));
  }

  /** Takes the whole price, or refuses the request and takes nothing. */
  take(player: Player, cost: readonly ItemCount[], refusal?: number): void {
    this.demand(player, cost, refusal);
    const sums = sumUp(cost);
    const changed: EntryDTO8[] = [];
    const removed: number[] = [];
    for (const [id, count] of sums) {
      if (id === Currency.COIN) player.stored.coin -= count;
      else if (id === Currency.DIAMOND) player.stored.diamond -= count;
      else if (this.isPoints(id)) addPoints(player, id, -count);
      else this.takeThings(player, id, count, changed, removed);
    }
    this.drop(player, removed);
    if (changed.length > 0) player.push(1061, { dtos: changed });
    this.tellMoney(player, sums);
    this.tellListeners(player, sums.keys());
    for (const [id, count] of sums) {
      if (count > 0) this.game.actionCounter.report(player, 'spent', id, count);
    }
  }

  /** Takes whole entries out of the bag and returns them. Ids that no longer exist are ignored. */
  takeEntries(player: Player, wanted: readonly number[]): ItemDTO[] {
    const taken = this.entries(player).filter(({ guid }) => wanted.includes(guid!));
    this.drop(
      player,
      taken.map(({ guid }) => guid!),
    );
    if (taken.length > 0) this.tellListeners(player, idsOf(taken));
    return taken;
  }

  /** Takes pieces from the smallest stacks first. */
  private takeThings(
    player: Player,
    id: string,
    count: number,
    changed: EntryDTO8[],
    removed: number[],
  ): void {
    const stacks = this.entries(player).filter(({ itemId }) => itemId === id);
    let left = count;
    for (const entry of stacks.sort((one, other) => one.count - other.count)) {
      if (left === 0) return;
      const taken = Math.min(left, entry.count);
      entry.count -= taken;
      left -= taken;
      if (entry.count === 0) removed.push(entry.guid!);
      else changed.push({ guid: entry.guid!, count: entry.count });
    }
  }

  private drop(player: Player, removed: readonly number[]): void {
    if (removed.length === 0) return;
    const record = bag(player);
    record.items = record.items.filter(({ guid }) => !removed.includes(guid!));
    player.push(1062, { guids: [...removed] });
  }

  private findLacking(player: Player, cost: readonly ItemCount[]): string | undefined {
    const sums = [...sumUp(cost)];
    return sums.find(([id, count]) => !(count >= 0 && this.count(player, id) >= count))?.[0];
  }

  private refusalFor(id: string): number {
    if (id === Currency.COIN) return Refusal.COINS;
    if (id === Currency.DIAMOND) return Refusal.DIAMONDS;
    return this.isPoints(id) ? Refusal.POINTS : Refusal.ITEMS;
  }

  // ---- messages to clients

  private tellMoney(
    player: Player,
    sums: ReadonlyMap<string, number>,
    { isPickUp = false, waitsForShow = false }: GivingOptions = {},
  ): void {
    if (!sums.get(Currency.COIN) && !sums.get(Currency.DIAMOND)) return;
    const { coin, diamond } = player.stored;
    player.push(1014, { coin, diamond, isPickUp, clientType: Number(waitsForShow) });
  }

  private tellListeners(player: Player, ids: Iterable<string>): void {
    const changed = new Set(ids);
    for (const listener of this.listeners) listener(player, changed);
  }
}

const idsOf = (entries: readonly ItemDTO[]): string[] => entries.map(({ itemId }) => itemId!);

function addPoints(player: Player, id: string, count: number): void {
  const record = points(player);
  record[id] = (record[id] ?? 0) + count;
}

/** Adds up the counts of each item. A list may contain an item several times. */
export function sumUp(goods: readonly ItemCount[]): Map<string, number> {
  const sums = new Map<string, number>();
  for (const [id, count] of goods) sums.set(String(id), (sums.get(String(id)) ?? 0) + count);
  return sums;
}
