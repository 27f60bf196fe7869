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
          picture: write(name === 'miss' ? 'rm' : 'a-1234567890', paintGlyphs(font)),
        })),
        2,
      ),
  },
];

/** Composes a text from the pictures of its characters, as the game does. */
function write(text: string, glyphs: Record<string, Canvas>): Canvas {
  const pictures = [...text].map((sign) => glyphs[sign]!);
  const width = pictures.reduce((sum, picture) => sum + picture.width, 0);
  return paintCanvas(width, pictures[0]!.height, (context) => {
    let x = 0;
    for (const picture of pictures) {
      context.drawImage(picture, x, 0);
      x += picture.width;
    }
  });
}
