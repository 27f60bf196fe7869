import { vi } from 'vitest';
import { bed } from '../gameBed';
import { TirelessPlayer } from './TirelessPlayer';

/** Whoever gains nothing for so many seconds has lost the way. */
const LONGEST_WAIT = 120;
/** What passes between two frames. With as many as on a good phone, a fortnight would take an hour. */
const FRAME_MS = 50;

/** The tireless player in a world without a browser. Another seed gives other finds and other luck. */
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

  /** Why nobody should go on like this. */
  get complaint(): string | undefined {
    const [fault] = bed.faults;
    if (fault) return `a fault: ${fault instanceof Error ? fault.stack : fault}`;
    if (this.waited >= LONGEST_WAIT) return 'nothing gained for long';
    return this.player.complaints[0];
  }

  /** Until something is wrong. */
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

  /** The hero goes on fighting by itself until its player comes back at such a time as "19:50". */
  async sleepUntil(day: number, time: string): Promise<void> {
    const { clock, players } = bed.server!.game;
    const [hour, minute] = time.split(':').map(Number);
    const connections = bed.sockets.length;
    for (const { session } of players.online) session!.close();
    clock.skip(new Date(clock.startOf(day)).setHours(hour!, minute!) - clock.now);
    await bed.until(() => bed.sockets.length > connections && players.online.length > 0);
  }

  /** By the server's clock. */
  get time(): string {
    const { clock } = bed.server!.game;
    return `day ${clock.day}, ${new Date(clock.now).toTimeString().slice(0, 8)}`;
  }
}

/** Chances that are the same each time. */
function dice(seed: number): () => number {
  let last = seed;
  return () => {
    last = (last * 48271) % 0x7fffffff;
    return last / 0x7fffffff;
  };
}
