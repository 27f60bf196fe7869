import { vi } from 'vitest';
import { bed } from '../gameBed';
import { TirelessPlayer } from './TirelessPlayer';

/** Seconds without progress after which the player counts as stuck. */
const LONGEST_WAIT = 120;
/** Milliseconds between two frames. With the frame rate of a good phone, two weeks would take an hour. */
const FRAME_MS = 50;

/** `TirelessPlayer` in a world without a browser. The seed determines rewards and luck. */
export class TirelessDays {
  readonly player = new TirelessPlayer();
  private progress = '';
  private waited = 0;

  constructor(
    seed: number,
    private readonly tell: (line: string) => void = () => {},
  ) {
    vi.spyOn(Math, 'random').mockImplementation(dice(seed));
  }

  /** Reason why the player has to stop, if there is one: an error, or no progress for too long. */
  get complaint(): string | undefined {
    const [fault] = bed.faults;
    if (fault) return `a fault: ${fault instanceof Error ? fault.stack : fault}`;
    if (this.waited >= LONGEST_WAIT) return 'nothing gained for long';
    return this.player.complaints[0];
  }

  /** Plays for a number of minutes, or until something is wrong. */
  async play(minutes: number): Promise<void> {
    this.waited = 0;
    for (let second = 1; second <= 60 * minutes && !this.complaint; second++) {
      await bed.live(1000, FRAME_MS);
      this.player.act();
      const { progress } = this.player;
      this.waited = progress === this.progress ? this.waited + 1 : 0;
      this.progress = progress;
      if (second % 30 === 0 || this.complaint) this.report();
    }
  }

  private report(): void {
    const { diary } = this.player;
    this.tell(`${this.time}: ${this.progress}: ${diary.splice(0).join(', ')}`);
  }

  /** Leaves the hero alone until a time such as "19:50". It continues to fight automatically. */
  async sleepUntil(day: number, time: string): Promise<void> {
    const { clock, players } = bed.server!.game;
    const [hour, minute] = time.split(':').map(Number);
    const connections = bed.sockets.length;
    for (const { session } of players.online) session!.close();
    clock.skip(new Date(clock.startOf(day)).setHours(hour!, minute!) - clock.now);
    await bed.until(() => bed.sockets.length > connections && players.online.length > 0);
  }

  /** Time of day on the server's clock. */
  get time(): string {
    const { clock } = bed.server!.game;
    return `day ${clock.day}, ${new Date(clock.now).toTimeString().slice(0, 8)}`;
  }
}

/** Returns random numbers that are the same in each run. */
function dice(seed: number): () => number {
  let last = seed;
  return () => {
    last = (last * 48271) % 0x7fffffff;
    return last / 0x7fffffff;
  };
}
