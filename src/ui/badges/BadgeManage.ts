import type { GameEvent } from '#engine/EventDispatcher';
import { ticker } from '#engine/time/ticker';
import { on } from '#framework/core/Facade';
import { BadgeUpdate } from './BadgeUpdate';
import { Badge } from './badges';
import { badgesAfter } from './badgesAfter';

/**
 * Updates the red dots. A check may have to search the whole bag, so events put badges into a queue of which each frame
 * checks one. Features register their checks in `badges` of their `feature.ts`.
 */
class BadgeManage {
  private readonly badgeUpdates = new Map<number, BadgeUpdate>();
  private readonly badgeList = new Set<number>();
  private readonly byEvent = new Map<number | string, readonly number[]>();

  /** Registers the events after which badges are checked. Called once, at the first connection. */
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

  /** Registers the check of a badge. Later registrations of the same badge are ignored. */
  registUpdate(id: number, check: () => unknown, receiver?: unknown): void {
    if (this.badgeUpdates.has(id)) return;
    this.badgeUpdates.set(id, new BadgeUpdate(id, check, receiver));
  }

  getBadgeUpdate(id: number): BadgeUpdate | undefined {
    return this.badgeUpdates.get(id);
  }

  /**
   * Queues the badges that have to be checked after an event. Badges that are already in the queue keep their position.
   */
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
