import { Global } from '../clock/Global';

const DEFAULT_LIMIT = 500;

/** Commands without a limit: moving, flying, picking up, skills and rankings. */
const UNLIMITED = new Set([1202, 1204, 1205, 1206, 1301, 1302, 1951]);

/** Refuses a request if the same command was sent a short time before, by default less than 500 ms. */
class RequestThrottle {
  private readonly windowEnds = new Map<string, number>();

  check(key: number | string, limit = DEFAULT_LIMIT): boolean {
    const span = limit | 0;
    if (UNLIMITED.has(Number(key)) || span <= 0) return true;
    const name = String(key);
    if (Global.now < (this.windowEnds.get(name) ?? 0)) return false;
    this.windowEnds.set(name, Global.now + span);
    return true;
  }

  remove(key: number | string): void {
    this.windowEnds.delete(String(key));
  }
}

export const RequestLimit = new RequestThrottle();
