import type { Game } from '#server/Game';
import { HOUR } from './Clock';
import type { Player } from './Player';

interface Plan {
  /** Key under which `Tries` counts the attempts regained today. */
  name: string;
  /** Returns the saved data. `recoveryTime` is the time of the next regained attempt, or 0 if there is none. */
  record(player: Player): { times: number; recoveryTime: number };
  /** Returns the maximum number of attempts that a player can have. `aDay` returns how many are regained per day. */
  most(player: Player): number;
  aDay(): number;
}

/** Attempts that are regained one per hour after use. */
export class RegeneratingAttempts {
  constructor(
    private readonly game: Game,
    private readonly plan: Plan,
  ) {}

  /** Adds the attempts that have been regained since the last call, and returns the data for the client. */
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
    // Attempts are also regained if the maximum has risen since the last use.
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

  /** Fills the attempts up to the maximum. A player who has bought more keeps them. */
  refill(player: Player): void {
    const record = this.plan.record(player);
    record.times = Math.max(record.times, this.plan.most(player));
    record.recoveryTime = 0;
  }
}
