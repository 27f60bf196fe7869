import { mkdirSync, readFileSync, rmSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

const BEAT_MS = 2000;
/** A claim that nobody has renewed for so long is a dead process's, whoever has its number now. */
const LONGEST_PAUSE_MS = 5 * BEAT_MS;

/** That a file is this process's alone. Who stands still for too long, such as after Ctrl-Z, loses it to the next one. */
export class FileClaim {
  private constructor(private readonly lock: string) {
    setInterval(() => this.renew(), BEAT_MS).unref();
    process.once('exit', () => this.release());
  }

  /** Nothing when another process that lives has the file. */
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
    if (Date.now() - statSync(lock).mtimeMs > LONGEST_PAUSE_MS) return false;
    return process.kill(Number(readFileSync(lock, 'utf8')), 0);
  } catch {
    return false;
  }
}
