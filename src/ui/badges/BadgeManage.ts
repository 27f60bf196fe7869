import type { GameEvent } from '#engine/EventDispatcher';
import { ticker } from '#engine/time/ticker';
import { on } from '#framework/core/Facade';
import { BadgeUpdate } from './BadgeUpdate';
import { Badge } from './badges';
import { badgesAfter } from './badgesAfter';

/**
 * Keeps the red dots right. A check may walk the whole bag, so after an event the badges wait in a queue, and each frame
 * looks at one of them. The checks are the `badges` of each `feature.ts`.
 */
class BadgeManage {
  private readonly badgeUpdates = new Map<number, BadgeUpdate>();
  private readonly badgeList = new Set<number>();
  private readonly byEvent = new Map<number | string, readonly number[]>();

  /** Called once, at the first connection. */
  init(): void {
    for (const [events, badges] of badgesAfter) {
      for (const event of events) {
        this.byEvent.set(event, [...(this.byEvent.get(event) ?? []), ...badges]);
        on(event, this.queue, this);
      }
    }
    ticker.add(this.refreshNext, this);
    this.registUpdate(Badge.AUTHENTICATE, () => true);
  }

  /** The first check of a badge stays. */
  registUpdate(id: number, check: () => unknown, receiver?: unknown): void {
    if (this.badgeUpdates.has(id)) return;
    this.badgeUpdates.set(id, new BadgeUpdate(id, check, receiver));
  }

  getBadgeUpdate(id: number): BadgeUpdate | undefined {
    return this.badgeUpdates.get(id);
  }

  /** One that waits already keeps its place. */
  private queue({ type }: GameEvent): void {
    for (const id of this.byEvent.get(type)!) this.badgeList.add(id);
  }

  private refreshNext(): void {
    for (const id of this.badgeList) {
      this.badgeList.delete(id);
      this.badgeUpdates.get(id)?.update();
      return;
    }
  }
}

export const badgeManage = new BadgeManage();
