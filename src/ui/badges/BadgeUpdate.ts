import { guard } from '#engine/faults';
import type { BadgeIcon } from './BadgeIcon';

/** One reason for red dots, with the function that checks whether it applies, and all dots that depend on it. */
export class BadgeUpdate {
  readonly badges: BadgeIcon[] = [];

  constructor(
    readonly id: number,
    private readonly updateCallback: () => unknown,
    private readonly thisObj: unknown,
  ) {}

  /**
   * Returns whether there is a reason for a red dot now. An error in the check counts as no, so that other checks still
   * run.
   */
  isDue(): boolean {
    return Boolean(guard(this.updateCallback, this.thisObj));
  }

  /** Updates all dots that show the badge. */
  update(): void {
    for (const icon of this.badges) icon.update();
  }
}
