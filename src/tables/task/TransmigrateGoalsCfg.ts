import { bool, int, ints, items, link, num, ref, text } from '../columns';
import { record } from '../record';
import { Goal } from './Goal';
import { progressTarget } from './progressTarget';

/**
 * Kinds of breakthrough trials. In `FIGHT`, the hero must beat its own shadow. In all others, it must survive for some
 * time.
 */
export const TrialKind = { FIGHT: 1, THUNDER: 2 } as const;

export class TransmigrateGoalsCfg extends record(
  {
    id: int,
    id2: int,
    name: text,
    completeEventId: int,
    completeEventConfig: ints,
    linkPanel: link,
    hp: num,
    atk: num,
    def: num,
    itemOrder: items,
    transmigrateLv: int,
    name2: text,
    ani: text,
    mapid: ref('MapLine'),
    need: num,
    notice: bool,
    type: int,
    time: int,
  },
  Goal,
) {
  override decode(row: readonly unknown[]): void {
    super.decode(row);
    this.maxjindu = progressTarget(this.completeEventId, this.completeEventConfig);
  }
}
