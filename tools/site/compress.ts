import { readdirSync } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, gzip } from 'node:zlib';

/** Names of files that become smaller when they are compressed. Pictures and sounds are compressed already. */
const packable = /\.(js|json|css|html|txt|zip|pack)$/;
const ways = { '.br': promisify(brotliCompress), '.gz': promisify(gzip) };

/** Adds a compressed copy of each file in a folder, if it is smaller. */
export async function compressFolder(folder: string): Promise<void> {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  await Promise.all(
    files.filter((file) => packable.test(file)).map((file) => compress(join(folder, file))),
  );
}

async function compress(file: string): Promise<void> {
  const content = await readFile(file);
  for (const [ending, pack] of Object.entries(ways)) {
    const packed = await pack(content);
    if (packed.length < content.length) await writeFile(file + ending, packed);
  }
}
