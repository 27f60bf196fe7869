import { strToU8 } from 'fflate';
import type { TextRun } from '../text/markup';
import type { UITextField } from './UITextField';

/** A file with the letters that titles need, and a font that has these and no others. */
export interface TitleFontFile {
  letters: string;
  /** In base 64. */
  font: string;
}

/** Its letters are smaller than those of other fonts of the same size. */
const GROWTH = 1.25;

/** The font of titles comes while the game runs already. Until then they are written in the device's own. */
class TitleFont {
  private letters: ReadonlySet<string> | undefined;
  private readonly waiting = new Set<UITextField>();

  /** A text with letters that the font lacks keeps the device's as a whole. */
  write(text: string, size: number): TextRun[] {
    const isCovered = this.letters && [...text].every((letter) => this.letters!.has(letter));
    const style = isCovered ? { font: 'Titles', size: size * GROWTH } : {};
    return [{ text, style }];
  }

  /** Has a title written anew when the font comes. */
  whenReady(title: UITextField): void {
    if (!this.letters) this.waiting.add(title);
  }

  forget(title: UITextField): void {
    this.waiting.delete(title);
  }

  async use({ letters, font }: TitleFontFile): Promise<void> {
    const bytes = strToU8(atob(font), true);
    document.fonts.add(await new FontFace('Titles', bytes).load());
    this.letters = new Set([...letters, ' ', '\n', '\r']);
    for (const title of this.waiting) title.write();
    this.waiting.clear();
  }
}

export const titleFont = new TitleFont();
