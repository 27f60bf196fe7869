import { pictureSheet, sheetFiles } from '../common/pictureSheet';
import type { ArtJob } from '../job';
import { fonts } from './fonts';
import { GLYPH_SCALE, paintGlyphs } from './glyphs';

export const jobs: ArtJob[] = Object.entries(fonts).map(([name, font]) => ({
  name,
  sources: ['numbers/glyphs.ts', 'common/pictureSheet.ts'],
  definition: font,
  files: sheetFiles(`font/${name}`),
  paint: () => pictureSheet(`font/${name}`, paintGlyphs(font), GLYPH_SCALE),
}));
