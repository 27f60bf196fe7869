import { clock, type Stop } from '../clock';
import { PlatformService } from './PlatformService';

const GAME_TIME_KEY = 'vq_game_time_key';
/** Keeps no session alive beyond the login. */
const GAME_WITHOUT_HEARTBEAT = 1008;

/** Keeps the operator's session alive, and totals for how long the game was in front today. */
export class StatService extends PlatformService {
  private heartMs = 60_000;
  private stopHeart?: Stop;
  private begin?: number;

  override setAccountID(accountId: string, sessionId: string): void {
    super.setAccountID(accountId, sessionId);
    this.beat();
    this.setHeart(this.heartMs);
  }

  /** Anything but a positive number changes nothing. */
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

  /** From now on the time in front counts. */
  registGameTimeHandle(): void {
    this.begin = clock.now();
    this.owner.addHandler({
      onVQGameShow: () => {
        this.begin = clock.now();
      },
      onVQGameHide: () => this.getGameTime(),
    });
  }

  /** Today's seconds in front, those since the last call included. */
  getGameTime(success?: (seconds: number) => void, failure?: () => void): void {
    const now = clock.now();
    const begin = (this.begin ??= now);
    const added = Math.floor((now - begin) / 1000);
    const storage = this.owner.ccstorage;
    const add = (stored: unknown): void => {
      const total = (Number(stored) || 0) + added;
      const written = (): void => {
        // The answer may come so late that the game is back in front and counts anew.
        if (added && this.begin === begin) this.begin = now;
        success?.(total);
      };
      if (!added) written();
      else storage.setStorage(GAME_TIME_KEY, total, written, failure, 1, this.getResetTime());
    };
    storage.getStorage(GAME_TIME_KEY, add, failure);
  }

  /** The hour at which a new day begins. */
  getResetTime(): number {
    return this.owner.cloud.cfg.online_award?.reset_time ?? 0;
  }
}
