import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { GEMS_MERGED } from '#tables/balance/gems';
import type { GemCfg } from '#tables/equipment/GemCfg';
import { GemVO } from '#tables/equipment/GemVO';
import { BagType } from '#tables/items/BagType';

/** Returns the gem of a level for an equipment slot. */
export const gemAt = ({ tables }: Game, part: number, level: number): GemCfg | undefined =>
  (Object.values(tables.Gem) as GemCfg[]).find(
    (gem) => gem.equipPart === part && gem.level === level,
  );

/** A player's gems, for one equipment slot or for all, while they are merged and set. The bag is updated at the end. */
export class GemHeap {
  /** Number of each gem in the bag before the changes, by id. */
  private readonly before = new Map<string, number>();
  private readonly counts: Map<string, number>;

  constructor(
    private readonly game: Game,
    private readonly player: Player,
    part?: number,
  ) {
    for (const { itemId, count } of game.goods.entries(player, BagType.GEMS)) {
      if (part && this.rowOf(itemId!).equipPart !== part) continue;
      this.before.set(itemId!, (this.before.get(itemId!) ?? 0) + count);
    }
    this.counts = new Map(this.before);
  }

  get gems(): GemVO[] {
    return [...this.counts].map(([id, count]) =>
      Object.assign(new GemVO(this.rowOf(id)), { count }),
    );
  }

  get isChanged(): boolean {
    return [...this.before].some(([id, count]) => this.counts.get(id) !== count);
  }

  add(id: string, change: number): void {
    const count = (this.counts.get(id) ?? 0) + change;
    if (count > 0) this.counts.set(id, count);
    else this.counts.delete(id);
  }

  takeBest(): string {
    const { id } = this.gems.reduce((one, other) => (other.zdl > one.zdl ? other : one)).cfg;
    this.add(id, -1);
    return id;
  }

  /** Merges all gems below a level, the lowest first. */
  merge(below = Number.POSITIVE_INFINITY): void {
    const levelOf = (id: string) => this.rowOf(id).level;
    const ids = [...this.counts.keys()].sort((one, other) => levelOf(one) - levelOf(other));
    for (const id of ids) {
      // The merged gems may be enough to merge again, so the loop continues with the next level.
      for (let each: string | undefined = id; each; each = this.nextOf(each)) {
        const next = this.nextOf(each);
        const merged = Math.floor((this.counts.get(each) ?? 0) / GEMS_MERGED);
        if (!next || merged === 0 || levelOf(each) >= below) break;
        this.add(each, -GEMS_MERGED * merged);
        this.add(next, merged);
      }
    }
  }

  /** Merges gems from the bag with one that is set in an equipment slot. Returns the id of the resulting gem. */
  mergeWith(id: string): string {
    this.merge(this.rowOf(id).level);
    this.add(id, 1 - GEMS_MERGED);
    return this.nextOf(id)!;
  }

  /** Updates the gems in the bag. */
  putBack(): void {
    const { goods } = this.game;
    const ids = new Set([...this.before.keys(), ...this.counts.keys()]);
    const changes = [...ids].map(
      (id) => [id, (this.counts.get(id) ?? 0) - (this.before.get(id) ?? 0)] as const,
    );
    const gone = changes.filter(([, change]) => change < 0);
    goods.take(
      this.player,
      gone.map(([id, change]) => [id, -change]),
    );
    const come = changes.filter(([, change]) => change > 0);
    if (come.length > 0) goods.give(this.player, come, { whenFull: 'keep' });
  }

  private rowOf(id: string): GemCfg {
    return this.game.tables.Gem[id]!;
  }

  private nextOf(id: string): string | undefined {
    const { equipPart, level } = this.rowOf(id);
    return gemAt(this.game, equipPart, level + 1)?.id;
  }
}
