import type { DisplayObject } from '#engine/display/DisplayObject';
import { TextField } from '#engine/text/TextField';
import { singleton } from '#framework/core/singleton';
import { type Nameplate, NameplateVisibility, NameRank } from '../units/head/NameplateVisibility';

/** Pixels from the top of the icon up to the top of its label */
const RISE = 15;
/** Number of times that a label may move up to avoid others. Beyond that, labels overlap for a moment. */
const MAX_RISES = 5;
/** All labels on the map */
const labels = new Set<DropLabel>();

/** The name of an item on the ground. Labels of items in the same place are stacked. */
export class DropLabel extends TextField implements Nameplate {
  readonly rank = NameRank.DROP;
  readonly bodyWidth = 0;

  constructor() {
    super();
    this.setStyle({ size: 22, stroke: 4, strokeColor: 0x2b2a2a });
  }

  show(layer: DisplayObject, middle: number, iconY: number): void {
    this.x = Math.round(middle - this.width / 2);
    this.y = iconY - RISE;
    for (let rise = 0; rise < MAX_RISES && this.isCovered; rise++) this.y -= this.height;
    labels.add(this);
    singleton(NameplateVisibility).add(this);
    layer.addChild(this);
  }

  hide(): void {
    labels.delete(this);
    singleton(NameplateVisibility).remove(this);
    this.removedFromParent();
  }

  private get isCovered(): boolean {
    for (const other of labels) {
      const isBeside = this.x >= other.x + other.width || other.x >= this.x + this.width;
      if (!isBeside && Math.abs(other.y - this.y) < this.height) return true;
    }
    return false;
  }

  get middle(): number {
    return this.x + this.width / 2;
  }

  get nameWidth(): number {
    return this.width;
  }

  get top(): number {
    return this.y;
  }

  get nameBottom(): number {
    return this.y + this.height;
  }

  get feet(): number {
    return this.nameBottom;
  }
}
