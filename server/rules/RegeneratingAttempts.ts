import type { Game } from '#server/Game';
import { HOUR } from './Clock';
import type { Player } from './Player';

interface Plan {
  /** Under which name `Tries` counts those that have come back today. */
  name: string;
  /** `recoveryTime` is when the next try comes back; 0 while none is to come. */
  record(player: Player): { times: number; recoveryTime: number };
  /** How many a player can have, and how many come back a day. */
  most(player: Player): number;
  aDay(): number;
}

/** Tries that come back by the hour once they are used. */
export class RegeneratingAttempts {
  constructor(
    private readonly game: Game,
    private readonly plan: Plan,
  ) {}

  /** Gives back what is due, and returns what the client is told of it. */
  restore(player: Player) {
    const { plan } = this;
    const { tries, clock } = this.game;
    const record = plan.record(player);
    const mayHaveMore = () =>
      record.times < plan.most(player) && tries.used(player, plan.name) < plan.aDay();
    while (record.recoveryTime && record.recoveryTime <= clock.now && mayHaveMore()) {
      record.times++;
      tries.use(player, plan.name);
      record.recoveryTime += HOUR;
    }
    // Also when somebody may have more than before, and has used nothing.
    if (mayHaveMore()) record.recoveryTime ||= clock.now + HOUR;
    else record.recoveryTime = 0;
    const { times, recoveryTime } = record;
    return { times, recoveryTime, replyCount: tries.used(player, plan.name) };
  }

  use(player: Player): void {
    const record = this.plan.record(player);
    record.times = Math.max(0, record.times - 1);
    this.restore(player);
  }

  /** Whoever has bought more than that keeps it. */
  refill(player: Player): void {
    const record = this.plan.record(player);
    record.times = Math.max(record.times, this.plan.most(player));
    record.recoveryTime = 0;
  }
}
