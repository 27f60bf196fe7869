import { RedPoint } from '#engine/ui/RedPoint';
import { pushOnce, remove } from '#framework/values/lists';
import { badgeManage } from './BadgeManage';
import type { BadgeUpdate } from './BadgeUpdate';

/**
 * A red dot on a button. It is visible while at least one of its badges is due: each badge is one reason for a red dot,
 * such as a mail with gifts.
 */
export class BadgeIcon extends RedPoint {
  /** Reasons for which this dot appears, in ascending order of their badge ids. */
  private intersets: BadgeUpdate[] = [];

  constructor(ids: readonly number[]) {
    super();
    this.add(ids);
  }

  /**
   * Sets the badges for which this dot appears, by their ids. Ids for which no feature has registered a check are
   * ignored.
   */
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
