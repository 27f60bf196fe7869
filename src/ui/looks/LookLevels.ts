import { singleton } from '#framework/core/singleton';
import type { EntryDTO3 } from '#framework/net/messages.generated';
import type { Advancing } from '#tables/Advancing';
import type { ItemCount, Pair } from '#tables/columns';
import { mostPillsAt, nextLimitAfter } from '#tables/pillLimits';
import { purse } from '#tables/purse';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';

/**
 * Table row of a look: an outfit, a weapon skin, a magic treasure or a pet's appearance, which the hero acquires, wears
 * and upgrades.
 */
export interface LookRow extends Advancing {
  readonly id: number;
  readonly name: string;
  /** Highest upgrade level. */
  readonly limit: number;
}

/** Table row of the pills that strengthen a look. Its other columns are the attributes that each pill adds. */
export interface PillRow {
  /** Id of the look. */
  readonly id: number;
  readonly item: ItemCount;
  /** Pairs of an upgrade level and the number of pills allowed from this level on. */
  readonly limit: readonly Pair[];
}

/** Upgrade levels and used pills of the hero's looks of one kind, such as all outfits. */
export class LookLevels {
  /** Upgrade levels of the owned looks, by id. */
  readonly fashionInfo: Partial<Record<number, number>> = {};
  /** Number of used pills, by look id. */
  readonly danInfo: Partial<Record<number, number>> = {};
  /** Whether the server has sent the looks. */
  isGetData = false;

  /** Returns the table row of the pills for a look; undefined for kinds of looks that take no pills. */
  getPills(_id: number): PillRow | undefined {
    return undefined;
  }

  takeInfo(levels: readonly EntryDTO3[] = [], pills: readonly EntryDTO3[] = []): void {
    for (const { key = 0, value = 0 } of levels) this.fashionInfo[key] = value;
    for (const { key = 0, value = 0 } of pills) this.danInfo[key] = value;
    this.isGetData = true;
  }

  isOwned({ id }: Pick<LookRow, 'id'>): boolean {
    return id in this.fashionInfo;
  }

  isAtTop({ id, limit }: Pick<LookRow, 'id' | 'limit'>): boolean {
    return (this.fashionInfo[id] ?? 0) >= limit;
  }

  // ---- affordable upgrades

  canActivate(look: LookRow): boolean {
    return !this.isOwned(look) && purse.canPay(look.getUpgradeItems(0));
  }

  checkJinjieSteakById(look: LookRow): boolean {
    if (!this.isOwned(look) || this.isAtTop(look)) return false;
    return purse.canPay(look.getUpgradeItems(this.fashionInfo[look.id]! + 1));
  }

  checkTunshiSteakById({ id }: Pick<LookRow, 'id'>): boolean {
    const pills = this.getPills(id);
    if (!pills || !(id in this.fashionInfo)) return false;
    return purse.canPay([pills.item[0], 1]) && this.getMaxDanLimit(pills) > (this.danInfo[id] ?? 0);
  }

  /** Returns whether one of the looks can be unlocked, upgraded or strengthened with a pill. */
  protected hasBadge(looks: readonly LookRow[]): boolean {
    return this.checkActivation(looks) || this.checkAdvancing(looks) || this.checkPillsOf(looks);
  }

  protected checkActivation(looks: readonly LookRow[]): boolean {
    return this.isGetData && looks.some((look) => this.canActivate(look));
  }

  protected checkAdvancing(looks: readonly LookRow[]): boolean {
    return this.isGetData && looks.some((look) => this.checkJinjieSteakById(look));
  }

  protected checkPillsOf(looks: readonly LookRow[]): boolean {
    return this.isGetData && looks.some((look) => this.checkTunshiSteakById(look));
  }

  // ---- pills for a look

  /** Returns the number of pills allowed at the present level. */
  getMaxDanLimit({ id, limit }: PillRow): number {
    return mostPillsAt(this.fashionInfo[id] ?? 0, limit);
  }

  /** Returns the next upgrade level that allows more pills; undefined if there is none. */
  getNextDanLimit({ id, limit }: PillRow): number | undefined {
    return nextLimitAfter(this.fashionInfo[id] ?? 0, limit);
  }

  // ---- attributes of a look

  /**
   * Returns the attributes that a look gives with its upgrade level and pills. Looks that the hero does not own count
   * as level 1.
   */
  getAttributes(look: LookRow): Property {
    const gains: Property = {};
    const roles = singleton(RoleDB);
    roles.addProperties(gains, look, this.fashionInfo[look.id] ?? 1);
    const pills = this.getPills(look.id);
    if (pills) roles.addProperties(gains, pills, this.danInfo[look.id] ?? 0);
    return gains;
  }
}
