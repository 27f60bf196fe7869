import type { Player } from './Player';
import { roleRecord } from './records';

const used = roleRecord('tries', () => ({ counts: {} as Partial<Record<string, number>> }));

/**
 * Counts attempts that are limited per day: `tries.used(player, 'personalBoss:3')`. All counts are reset at midnight.
 */
export class Tries {
  private readonly listeners: ((player: Player) => void)[] = [];

  used(player: Player, what: string): number {
    return used(player).counts[what] ?? 0;
  }

  use(player: Player, what: string, count = 1): void {
    used(player).counts[what] = this.used(player, what) + count;
  }

  giveBack(player: Player): void {
    used(player).counts = {};
    for (const listener of this.listeners) listener(player);
  }

  /**
   * Calls the listener when all counts are reset. Clients don't request them at midnight, so features have to send them
   * again.
   */
  listen(listener: (player: Player) => void): void {
    this.listeners.push(listener);
  }
}
