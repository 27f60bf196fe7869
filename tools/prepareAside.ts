import { fork } from 'node:child_process';
import { once } from 'node:events';
import { fileURLToPath } from 'node:url';
import { Workshop } from './art/Workshop';

const script = fileURLToPath(new URL('prepare.ts', import.meta.url));

/** Creates all generated files except the pictures, in a separate process that prints its own errors. */
export async function prepareAside(): Promise<Workshop> {
  const [code] = await once(fork(script, ['tables'], { execArgv: ['--import', 'tsx'] }), 'exit');
  if (code !== 0) process.exit(1);
  return Workshop.reopen();
}
