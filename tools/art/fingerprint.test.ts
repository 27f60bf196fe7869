import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, relative } from 'node:path';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { Fingerprints } from './fingerprint';
import { sourceFolder } from './folders';

let folder: string;
const write = (name: string, text: string) => writeFileSync(join(folder, name), text);
const print = (definition?: unknown) =>
  new Fingerprints().of({
    sources: [join(relative(sourceFolder, folder), 'wolf.ts')],
    definition,
  });

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'art-'));
  write('wolf.ts', "import { fur } from './fur';\nimport type { Look } from './look';");
  write('fur.ts', 'export const fur = 1;');
  write('look.ts', 'export interface Look {}');
});
afterEach(() => rmSync(folder, { recursive: true }));

it.each([
  ['an imported script', () => write('fur.ts', 'export const fur = 2;'), true],
  ['a script that only gives types', () => write('look.ts', 'export type Look = 1;'), false],
])('paints a picture again only if a change can affect it: %s', (_, change, counts) => {
  const before = print();
  change();
  expect(print() !== before).toBe(counts);
});

it('paints a picture again when its definition has changed', () => {
  expect(print({ eyes: 'green' })).not.toBe(print({ eyes: 'blue' }));
});
