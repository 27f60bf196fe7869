import { RedPoint } from '#engine/ui/RedPoint';
import { pushOnce, remove } from '#framework/values/lists';
import { badgeManage } from './BadgeManage';
import type { BadgeUpdate } from './BadgeUpdate';

/** A red dot that is visible while one of its badges is due. */
export class BadgeIcon extends RedPoint {
  /** Badges in ascending order of their ids. */
  private intersets: BadgeUpdate[] = [];

  constructor(ids: readonly number[]) {
    super();
    this.add(ids);
  }

  /** Replaces the badges of the dot. Badges that no feature has registered are never due. */
  add(ids: readonly number[]): void {
    this.clearIntersets();
    const sorted = [...ids].sort((a, b) => a - b);
    this.intersets = sorted.flatMap((id) => badgeManage.getBadgeUpdate(id) ?? []);
    for (const { badges } of this.intersets) pushOnce(badges, this);
    this.on('addedToStage', this.update, this);
    this.update();
  }

  /**
   * Shows or hides the dot. Does nothing while the dot is on no visible screen, because the dot is updated as soon as
   * its screen opens.
   */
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
