import type { Game } from '#server/Game';
import { HOUR } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { bossSettings } from '#tables/boss/bossSettings';

const RESTORED = 'restoredBossTries';

export const multiBossRecord = roleRecord('multiBosses', () => ({
  times: bossSettings.multiTries,
  /** When the next try comes back. */
  recoveryTime: 0,
  hasFought: false,
}));

/** How often players may still fight the bosses that are there for all. Tries that are used come back by the hour. */
export class MultiBossTries {
  constructor(private readonly game: Game) {}

  /** Gives back what is due, and returns what the client is told of it. */
  restore(player: Player) {
    const { tries, clock } = this.game;
    const record = multiBossRecord(player);
    const mayHaveMore = () =>
      record.times < bossSettings.multiTries &&
      tries.used(player, RESTORED) < bossSettings.restoredTries;
    while (record.recoveryTime && record.recoveryTime <= clock.now && mayHaveMore()) {
      record.times++;
      tries.use(player, RESTORED);
      record.recoveryTime += HOUR;
    }
    if (!mayHaveMore()) record.recoveryTime = 0;
    const { times, recoveryTime } = record;
    return { times, recoveryTime, replyCount: tries.used(player, RESTORED) };
  }

  use(player: Player): void {
    const record = multiBossRecord(player);
    record.times = Math.max(0, record.times - 1);
    if (!record.recoveryTime) record.recoveryTime = this.game.clock.now + HOUR;
  }

  refill(player: Player): void {
    Object.assign(multiBossRecord(player), { times: bossSettings.multiTries, recoveryTime: 0 });
  }
}
