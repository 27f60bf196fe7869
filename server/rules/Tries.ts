import type { Player } from './Player';
import { roleRecord } from './records';

const used = roleRecord('tries', () => ({ counts: {} as Partial<Record<string, number>> }));

/** What players may do only so often a day: `tries.used(player, 'personalBoss:3')`. Midnight gives everything back. */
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

  /** Clients don't ask at midnight. Whoever has told them of tries has to tell them again. */
  listen(listener: (player: Player) => void): void {
    this.listeners.push(listener);
  }
}
