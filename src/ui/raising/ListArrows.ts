import type { Button } from '#engine/ui/Button';
import type { List } from '#engine/ui/List';

/** Arrows beside a list with hidden rows. Each has a red dot while a hidden row on its side has one. */
export class ListArrows {
  constructor(
    private readonly list: Pick<List, 'count' | 'grid' | 'pane' | 'settleLayout'>,
    private readonly back: Button,
    private readonly on: Button,
    private readonly isDue: (index: number) => boolean,
  ) {
    const { pane } = list;
    back.onClick(() => pane.step(-1, -1));
    on.onClick(() => pane.step(1, 1));
    pane.on('scroll', this.refresh, this);
  }

  refresh(): void {
    const { list, back, on } = this;
    list.settleLayout();
    const { grid, pane } = list;
    const from = -pane.offset;
    const to = from + grid.viewLength;
    back.enabled = from > 0;
    on.enabled = to < grid.contentLength;
    back.isShowRedPoint(this.isDueWithin(Number.NEGATIVE_INFINITY, from));
    on.isShowRedPoint(this.isDueWithin(to, Number.POSITIVE_INFINITY));
  }

  /** Returns whether a row between two positions has a red dot. The centre of a row counts as its position. */
  private isDueWithin(from: number, to: number): boolean {
    const { count, grid } = this.list;
    for (let index = 0; index < count; index++) {
      const middle = grid.startOf(index) + grid.step / 2;
      if (middle > from && middle < to && this.isDue(index)) return true;
    }
    return false;
  }
}
