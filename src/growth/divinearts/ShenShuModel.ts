import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { ShenShuDB } from '#tables/body/ShenShuDB';
import type { ShenShuGroup } from '#tables/body/ShenShuGroup';
import { purse } from '#tables/purse';

/** Numbers of the four books that belong to each divine art. */
export const BOOKS = [1, 2, 3, 4] as const;

/** Checks whether the books of divine arts can be upgraded. */
export class ShenShuModel {
  getGroupSteak(type: number): boolean {
    const art = singleton(ShenShuDB).shenShuGroup[type];
    return art !== undefined && BOOKS.some((book) => this.isDue(art, book));
  }

  /** Returns whether a book has a next level that the bag can pay for. */
  isDue(art: ShenShuGroup, book: number): boolean {
    const next = art.getNextPartInfo(book);
    return next !== undefined && purse.canPay(next.cost);
  }

  getShenShuSteak(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.SHEN_SHU)) return false;
    const { groupCount } = singleton(ShenShuDB);
    return Array.from({ length: groupCount }, (_, index) => index + 1).some((type) =>
      this.getGroupSteak(type),
    );
  }
}
