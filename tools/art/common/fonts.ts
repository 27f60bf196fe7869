import { createRequire } from 'node:module';
import { GlobalFonts } from '@napi-rs/canvas';

/** Round, heavy digits and Latin letters. */
export const DIGITS = 'Art Digits';
/** Chinese characters written with a brush. */
export const BRUSH = 'Art Brush';

/** Where the brush lies among the packages. */
export const BRUSH_FILE =
  '@fontsource/ma-shan-zheng/files/ma-shan-zheng-chinese-simplified-400-normal.woff2';

register('@fontsource/lilita-one/files/lilita-one-latin-400-normal.woff2', DIGITS);
register(BRUSH_FILE, BRUSH);

/**
 * A fresh machine has no fonts at all. One whole file for each: of the small ones that the packages hold too, threads
 * would pick different ones for the same character.
 */
function register(file: string, family: string): void {
  GlobalFonts.registerFromPath(createRequire(import.meta.url).resolve(file), family);
}
