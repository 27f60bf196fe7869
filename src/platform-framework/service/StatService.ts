import { clock, type Stop } from '../clock';
import { PlatformService } from './PlatformService';

const GAME_TIME_KEY = 'vq_game_time_key';
/** Id of a game whose session is not kept alive after the login. */
const GAME_WITHOUT_HEARTBEAT = 1008;

/** Keeps the operator's session alive, and counts for how long the game was visible today. */
export class StatService extends PlatformService {
  private heartMs = 60_000;
  private stopHeart?: Stop;
  private begin?: number;

  override setAccountID(accountId: string, sessionId: string): void {
    super.setAccountID(accountId, sessionId);
    this.beat();
    this.setHeart(this.heartMs);
  }

  /** Sets the interval of heartbeats. Ignores everything but positive numbers. */
  setHeart(ms: unknown): void {
    if (typeof ms !== 'number' || !(ms > 0)) return;
    this.heartMs = ms;
    this.stopHeart?.();
    if (this.accountid && this.gameid !== GAME_WITHOUT_HEARTBEAT) {
      this.stopHeart = clock.every(ms, () => this.beat());
    }
  }

  private beat(): void {
    this.ask('Stat', 'updateSession', this.session);
  }

  /** Starts to count the time in which the game is visible. */
  registGameTimeHandle(): void {
    this.begin = clock.now();
    this.owner.addHandler({
      onVQGameShow: () => {
        this.begin = clock.now();
      },
      onVQGameHide: () => this.getGameTime(),
    });
  }

  /** Returns for how many seconds the game was visible today, through the callback. */
  getGameTime(success?: (seconds: number) => void, failure?: () => void): void {
    const now = clock.now();
    const begin = (this.begin ??= now);
    const added = Math.floor((now - begin) / 1000);
    const storage = this.owner.ccstorage;
    const add = (stored: unknown): void => {
      const total = (Number(stored) || 0) + added;
      const written = (): void => {
        // If the game has been hidden and shown again before this answer, another period has begun, and its start must
        // stay.
        if (added && this.begin === begin) this.begin = now;
        success?.(total);
      };
      if (!added) written();
      else storage.setStorage(GAME_TIME_KEY, total, written, failure, 1, this.getResetTime());
    };
    storage.getStorage(GAME_TIME_KEY, add, failure);
  }

  /** Returns the hour at which a new day begins. */
  getResetTime(): number {
    return this.owner.cloud.cfg.online_award?.reset_time ?? 0;
  }
}
