import { RedPoint } from '#engine/ui/RedPoint';
import { pushOnce, remove } from '#framework/values/lists';
import { badgeManage } from './BadgeManage';
import type { BadgeUpdate } from './BadgeUpdate';

/** A red dot that shows while one of its badges is due. */
export class BadgeIcon extends RedPoint {
  /** By rising id. */
  private intersets: BadgeUpdate[] = [];

  constructor(ids: readonly number[]) {
    super();
    this.add(ids);
  }

  /** Takes the place of the badges that the dot had. One that no feature has registered is never due. */
  add(ids: readonly number[]): void {
    this.clearIntersets();
    const sorted = [...ids].sort((a, b) => a - b);
    this.intersets = sorted.flatMap((id) => badgeManage.getBadgeUpdate(id) ?? []);
    for (const { badges } of this.intersets) pushOnce(badges, this);
    this.on('addedToStage', this.update, this);
    this.update();
  }

  /** Off the stage it stays as it is: it looks again as soon as it comes back. */
  update(): boolean | undefined {
    if (!this.stage) return undefined;
    this.visible = this.intersets.some((badge) => badge.isDue());
    return this.visible;
  }

  clearIntersets(): void {
    for (const { badges } of this.intersets) remove(badges, this);
    this.intersets = [];
    this.off('addedToStage', this.update, this);
  }

  dispose(): void {
    this.clearIntersets();
  }
}
