/** Makes everything that is generated rather than committed, in the order of need. */
import { fileURLToPath } from 'node:url';
import { generateMessages } from './messages';

export async function prepare(): Promise<void> {
  generateMessages();
}

if (process.argv[1] === fileURLToPath(import.meta.url)) await prepare();
