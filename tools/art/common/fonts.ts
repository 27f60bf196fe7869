import { createRequire } from 'node:module';
import { GlobalFonts } from '@napi-rs/canvas';

/** Font of digits and Latin letters, round and heavy. */
export const DIGITS = 'Art Digits';
/** Font of Chinese characters written with a brush. */
export const BRUSH = 'Art Brush';

/** File of the brush font in its package. */
export const BRUSH_FILE =
  '@fontsource/ma-shan-zheng/files/ma-shan-zheng-chinese-simplified-400-normal.woff2';

register('@fontsource/lilita-one/files/lilita-one-latin-400-normal.woff2', DIGITS);
register(BRUSH_FILE, BRUSH);

/**
 * Registers a font from one complete file, because a fresh machine has no fonts. The packages also split each font into
 * many small files, but then threads would choose different ones for the same character.
 */
function register(file: string, family: string): void {
  GlobalFonts.registerFromPath(createRequire(import.meta.url).resolve(file), family);
}
