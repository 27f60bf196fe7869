import { readdirSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { GlobalFonts } from '@napi-rs/canvas';

/** Round, heavy digits and Latin letters. */
export const DIGITS = 'Art Digits';
/** Chinese characters written with a brush. */
export const BRUSH = 'Art Brush';

register('@fontsource/lilita-one', DIGITS);
register('@fontsource/ma-shan-zheng', BRUSH);

/** A fresh machine has no fonts at all; a font package comes cut into many files. */
function register(name: string, family: string): void {
  const folder = join(
    dirname(createRequire(import.meta.url).resolve(`${name}/package.json`)),
    'files',
  );
  for (const file of readdirSync(folder).filter((it) => it.endsWith('.woff2'))) {
    GlobalFonts.registerFromPath(join(folder, file), family);
  }
}
