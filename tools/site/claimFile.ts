import { mkdirSync, readFileSync, rmSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

const BEAT_MS = 2000;
/** A claim that nobody has renewed for so long is a dead process's, whoever has its number now. */
const LONGEST_PAUSE_MS = 5 * BEAT_MS;

/** Claims a file for this process. False when another one that lives has it. */
export function claimFile(file: string): boolean {
  const claim = `${file}.lock`;
  mkdirSync(dirname(file), { recursive: true });
  if (!isAlive(claim)) rmSync(claim, { force: true });
  try {
    writeFileSync(claim, String(process.pid), { flag: 'wx' });
  } catch {
    return false;
  }
  setInterval(() => utimesSync(claim, new Date(), new Date()), BEAT_MS).unref();
  process.once('exit', () => rmSync(claim, { force: true }));
  return true;
}

function isAlive(claim: string): boolean {
  try {
    if (Date.now() - statSync(claim).mtimeMs > LONGEST_PAUSE_MS) return false;
    return process.kill(Number(readFileSync(claim, 'utf8')), 0);
  } catch {
    return false;
  }
}
