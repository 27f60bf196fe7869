import { guard } from '#engine/faults';
import type { BadgeIcon } from './BadgeIcon';

/** A badge that a feature has registered: how to find out whether it is due, and the dots that show it. */
export class BadgeUpdate {
  readonly badges: BadgeIcon[] = [];

  constructor(
    readonly id: number,
    private readonly updateCallback: () => unknown,
    private readonly thisObj: unknown,
  ) {}

  /** A check that fails counts as no, and the others go on. */
  isDue(): boolean {
    return Boolean(guard(this.updateCallback, this.thisObj));
  }

  /** Asks for all dots anew. */
  update(): void {
    for (const icon of this.badges) icon.update();
  }
}
