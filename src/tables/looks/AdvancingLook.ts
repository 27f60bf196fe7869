import { Advancing, entryAt } from '../Advancing';
import type { Look } from '../columns';

/** What the hero wears, which looks grander the further it is advanced. */
export class AdvancingLook extends Advancing {
  declare readonly specialEffect: readonly Look[];
  /** The first picture. The tables have one column or the other. */
  declare readonly url?: string;
  declare readonly bg?: string;

  /** The picture at an advance level. */
  getUrlByLevel(level: number): string {
    return entryAt(level, this.specialEffect)?.[1] ?? this.url ?? this.bg!;
  }
}
