import { mkdirSync, readFileSync, rmSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

const RENEWAL_MS = 2000;
/** Age from which a claim counts as left behind by a dead process, even if another process has its id by now. */
const MAX_AGE_MS = 5 * RENEWAL_MS;

/**
 * Lock that gives one process the exclusive use of a file. A process that is paused for too long, for example by
 * Ctrl-Z, loses it.
 */
export class FileClaim {
  private constructor(private readonly lock: string) {
    setInterval(() => this.renew(), RENEWAL_MS).unref();
    process.once('exit', () => this.release());
  }

  /** Claims a file for this process. Returns undefined while another running process has the file. */
  static take(file: string): FileClaim | undefined {
    const lock = `${file}.lock`;
    mkdirSync(dirname(file), { recursive: true });
    if (!isAlive(lock)) rmSync(lock, { force: true });
    try {
      writeFileSync(lock, String(process.pid), { flag: 'wx' });
    } catch {
      return undefined;
    }
    return new FileClaim(lock);
  }

  get isHeld(): boolean {
    try {
      return readFileSync(this.lock, 'utf8') === String(process.pid);
    } catch {
      return false;
    }
  }

  release(): void {
    if (this.isHeld) rmSync(this.lock, { force: true });
  }

  private renew(): void {
    if (this.isHeld) utimesSync(this.lock, new Date(), new Date());
  }
}

function isAlive(lock: string): boolean {
  try {
    if (Date.now() - statSync(lock).mtimeMs > MAX_AGE_MS) return false;
    return process.kill(Number(readFileSync(lock, 'utf8')), 0);
  } catch {
    return false;
  }
}
