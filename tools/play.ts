/** Lets the tireless player play the first week, and tells what it did. A number makes it another player. */
import { spawnSync } from 'node:child_process';
import { prepareTables } from './prepare';

await prepareTables();
const { status } = spawnSync(
  'npx',
  ['--no-install', 'vitest', 'run', '--project', 'unit', 'src/boot/firstMinutes'],
  {
    stdio: 'inherit',
    shell: process.platform === 'win32',
    env: { MINUTES: '60', DAYS: '7', SEED: process.argv[2] ?? '1', ...process.env },
  },
);
process.exit(status ?? 1);
