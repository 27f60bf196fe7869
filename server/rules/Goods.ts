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

/** Heroes have it without a bag. */
export const money: readonly string[] = [Currency.COIN, Currency.DIAMOND, Currency.EXPERIENCE];

/** More than a killed server can have given since its file was written. */
const UNWRITTEN_GUIDS = 1000;

interface GivingOptions {
  /** The goods lay on the ground: the client shows them otherwise. */
  isPickUp?: boolean;
  /** What finds no room in the bag comes by mail, unless the bag is to take it all the same, or it is lost. */
  whenFull?: 'mail' | 'keep' | 'lose';
  /** The client is about to ask for its whole bag, and need not show each piece. */
  isUntold?: boolean;
  /** A draw has brought them: the client shows them only when the draw has been shown. Coins can't wait. */
  waitsForShow?: boolean;
}

const bag = roleRecord('bag', () => ({ items: [] as ItemDTO[] }));
const points = roleRecord('points', () => ({}) as Partial<Record<string, number>>);
const guids = worldRecord('guids', () => ({ last: 0 }));

/** Money, experience, points and the bags: the one way in and the one way out. */
export class Goods {
  /** Takes care of what finds no room in the bag. */
  overflow: (player: Player, goods: readonly ItemCount[], isPickUp: boolean) => void = () => {};
  private readonly listeners: ((player: Player, ids: ReadonlySet<string>) => void)[] = [];

  constructor(private readonly game: Game) {
    guids(game).last += UNWRITTEN_GUIDS;
  }

  /** The feature hears after each change which items, currencies included, somebody has more or fewer of. */
  listen(listener: (player: Player, ids: ReadonlySet<string>) => void): void {
    this.listeners.push(listener);
  }

  // ---- looking

  getRow(id: string): ItemCfg | undefined {
    return this.game.index(GoodsConfigParse).getDaojuConfigByID(id);
  }

  private isPoints(id: string): boolean {
    return this.getRow(id)?.type === UseKind.POINTS;
  }

  /** Whether it lies in a bag. */
  private isThing(id: string): boolean {
    return !money.includes(id) && !this.isPoints(id);
  }

  /** All entries of the bag, or those of one bag type, in order of arrival. What no table knows any more is not seen. */
  entries(player: Player, bagType?: number): readonly ItemDTO[] {
    const isWanted = ({ itemType }: ItemDTO) => bagType === undefined || itemType === bagType;
    return bag(player).items.filter((each) => isWanted(each) && this.getRow(each.itemId!));
  }

  /** How many the player has, of money and points, too. */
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

  // ---- giving

  /** Gives goods, also to somebody who is away, and returns them as results and rewards show them. */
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

  /** Puts single entries back as they were, such as gear that the hero takes off. There is always room for them. */
  putBack(player: Player, entries: readonly ItemDTO[]): void {
    if (entries.length === 0) return;
    bag(player).items.push(...entries);
    player.push(1060, { itemDtos: [...entries] });
    this.tellListeners(player, idsOf(entries));
  }

  /** Boxes that open by themselves give what is in them. */
  private unpack(goods: readonly ItemCount[]): ItemCount[] {
    return goods.flatMap(([id, count]) => {
      const row = this.getRow(id);
      if (!row) throw new Error(`there is no item ${id} to give`);
      if (row.type !== UseKind.BOX || !row.autoUse) return [[id, count]];
      return this.unpack(row.useDrop.map(([inside, each]) => [inside, each * count]));
    });
  }

  /** Fills up the stacks that there are, then the free cells. */
  private store(
    player: Player,
    things: readonly ItemCount[],
    { whenFull = 'mail', isPickUp = false, isUntold = false, waitsForShow }: GivingOptions,
  ): void {
    const { items } = bag(player);
    const changed: EntryDTO8[] = [];
    const added: ItemDTO[] = [];
    const homeless: ItemCount[] = [];
    for (const [itemId, count] of things) {
      const { itemType, maxStack } = this.getRow(itemId)!;
      const most = Math.max(1, maxStack ?? 0);
      let left = count;
      for (const entry of items) {
        if (left === 0) break;
        if (entry.itemId !== itemId || entry.count >= most) continue;
        const more = Math.min(left, most - entry.count);
        entry.count += more;
        left -= more;
        changed.push({ guid: entry.guid!, count: entry.count });
      }
      let room = whenFull === 'keep' ? Number.POSITIVE_INFINITY : this.roomIn(player, itemType);
      for (; left > 0 && room > 0; room--) {
        const entry = { itemId, guid: this.nextGuid(), count: Math.min(left, most), itemType };
        items.push(entry);
        added.push(entry);
        left -= entry.count;
      }
      if (left > 0) homeless.push([itemId, left]);
    }
    const clientType = Number(waitsForShow ?? false);
    const told = <T>(entries: readonly T[]) => entries.map((entry) => ({ ...entry, clientType }));
    if (added.length > 0 && !isUntold) player.push(1060, { itemDtos: told(added) });
    if (changed.length > 0 && !isUntold) player.push(1061, { dtos: told(changed) });
    if (homeless.length > 0 && whenFull === 'mail') this.overflow(player, homeless, isPickUp);
  }

  /** Whether the bag can take all of them. */
  hasRoom(player: Player, goods: readonly ItemCount[]): boolean {
    const needed: Partial<Record<number, number>> = {};
    for (const [id, count] of sumUp(this.unpack(goods))) {
      if (!this.isThing(id)) continue;
      const { itemType, maxStack } = this.getRow(id)!;
      const most = Math.max(1, maxStack ?? 0);
      const stacks = this.entries(player, itemType).filter(({ itemId }) => itemId === id);
      const inStacks = stacks.reduce((sum, each) => sum + most - each.count, 0);
      const cells = Math.ceil(Math.max(0, count - inStacks) / most);
      needed[itemType] = (needed[itemType] ?? 0) + cells;
    }
    return Object.entries(needed).every(
      ([bagType, cells]) => cells === 0 || cells! <= this.roomIn(player, Number(bagType)),
    );
  }

  /** Free cells of one bag type. */
  roomIn(player: Player, bagType: number): number {
    const { defaultNum = 0 } = this.game.tables.Backpack[bagType] ?? {};
    return defaultNum - this.entries(player, bagType).length;
  }

  private nextGuid(): number {
    return ++guids(this.game).last;
  }

  // ---- taking

  /** Refuses the request when something of a price is missing, which some features say in words of their own. */
  demand(player: Player, cost: readonly ItemCount[], refusal?: number): void {
    const lacking = this.findLacking(player, cost);
    if (lacking) refuse(refusal ?? this.refusalFor(lacking));
  }

  /** Takes a price as a whole, or refuses the request. */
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

  /** Takes whole entries out of the bag and returns them. Those that are gone already are passed over. */
  takeEntries(player: Player, wanted: readonly number[]): ItemDTO[] {
    const taken = this.entries(player).filter(({ guid }) => wanted.includes(guid!));
    this.drop(
      player,
      taken.map(({ guid }) => guid!),
    );
    if (taken.length > 0) this.tellListeners(player, idsOf(taken));
    return taken;
  }

  /** The smallest stacks go first. */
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

  // ---- telling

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

/** One count for each item, so that a list may name the same one twice. */
export function sumUp(goods: readonly ItemCount[]): Map<string, number> {
  const sums = new Map<string, number>();
  for (const [id, count] of goods) sums.set(String(id), (sums.get(String(id)) ?? 0) + count);
  return sums;
}
