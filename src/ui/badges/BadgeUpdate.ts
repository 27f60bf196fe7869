import { guard } from '#engine/faults';
import type { BadgeIcon } from './BadgeIcon';

/** A registered badge with its check and the dots that show it. */
export class BadgeUpdate {
  readonly badges: BadgeIcon[] = [];

  constructor(
    readonly id: number,
    private readonly updateCallback: () => unknown,
    private readonly thisObj: unknown,
  ) {}

  /** Returns whether the badge is due. A check that throws counts as no, so that the others still run. */
  isDue(): boolean {
    return Boolean(guard(this.updateCallback, this.thisObj));
  }

  /** Updates all dots that show the badge. */
  update(): void {
    for (const icon of this.badges) icon.update();
  }
}
