import { Advancing, entryAt } from '../Advancing';
import type { Look } from '../columns';

/** An outfit, weapon skin or treasure that looks grander as it advances. */
export class AdvancingLook extends Advancing {
  declare readonly specialEffect: readonly Look[];
  /** Picture for the first advance levels. Some tables have this column, others `bg`. */
  declare readonly url?: string;
  declare readonly bg?: string;

  /** Returns the picture of an advance level. */
  getUrlByLevel(level: number): string {
    return entryAt(level, this.specialEffect)?.[1] ?? this.url ?? this.bg!;
  }
}
