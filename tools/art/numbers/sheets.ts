import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas } from '../common/canvas';
import { contactSheet } from '../common/contactSheet';
import type { ContactSheet } from '../job';
import { fonts } from './fonts';
import { paintGlyphs } from './glyphs';

export const sheets: ContactSheet[] = [
  {
    name: 'numbers',
    paint: () =>
      contactSheet(
        Object.entries(fonts).map(([name, font]) => ({
          name,
          picture: write(paintGlyphs(font)),
        })),
        2,
      ),
  },
];

/** Places the pictures of all characters side by side, as the game does. */
function write(glyphs: Record<string, Canvas>): Canvas {
  const pictures = [...'rmza-1234567890'].flatMap((sign) => glyphs[sign] ?? []);
  const width = pictures.reduce((sum, picture) => sum + picture.width, 0);
  return paintCanvas(width, pictures[0]!.height, (context) => {
    let x = 0;
    for (const picture of pictures) {
      context.drawImage(picture, x, 0);
      x += picture.width;
    }
  });
}
