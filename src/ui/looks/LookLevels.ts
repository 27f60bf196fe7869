import { singleton } from '#framework/core/singleton';
import type { EntryDTO3 } from '#framework/net/messages.generated';
import type { Advancing } from '#tables/Advancing';
import type { ItemCount, Pair } from '#tables/columns';
import { mostPillsAt, nextLimitAfter } from '#tables/pillLimits';
import { purse } from '#tables/purse';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';

/** The row of something that the hero acquires, shows and advances. */
export interface LookRow extends Advancing {
  readonly id: number;
  readonly name: string;
  /** The highest advance level. */
  readonly limit: number;
}

/** The pills that a look eats. Beside these columns, the row has what each pill gives. */
export interface PillRow {
  /** That of the look. */
  readonly id: number;
  readonly item: ItemCount;
  /** From this advance level on, so many pills. */
  readonly limit: readonly Pair[];
}

/** How far the hero's looks of a kind are advanced, and what can be done for them. */
export class LookLevels {
  /** The advance level of each look that the hero owns. */
  readonly fashionInfo: Partial<Record<number, number>> = {};
  /** How many pills each has eaten. */
  readonly danInfo: Partial<Record<number, number>> = {};
  /** The server has told of them. */
  isGetData = false;

  /** Looks without pills have none. */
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

  // ---- what the bag pays for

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

  /** Whether there is something to do for one of them. */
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

  // ---- pills

  /** How many pills it may eat at its present level. */
  getMaxDanLimit({ id, limit }: PillRow): number {
    return mostPillsAt(this.fashionInfo[id] ?? 0, limit);
  }

  /** The advance level at which it may eat more; none before the first of them, and after the last. */
  getNextDanLimit({ id, limit }: PillRow): number | undefined {
    return nextLimitAfter(this.fashionInfo[id] ?? 0, limit);
  }

  // ---- gains

  /** What a look gives at its level, with its pills; what it would give while the hero lacks it. */
  getAttributes(look: LookRow): Property {
    const gains: Property = {};
    const roles = singleton(RoleDB);
    roles.addProperties(gains, look, this.fashionInfo[look.id] ?? 1);
    const pills = this.getPills(look.id);
    if (pills) roles.addProperties(gains, pills, this.danInfo[look.id] ?? 0);
    return gains;
  }
}
