import { strToU8 } from 'fflate';
import type { TextRun } from '../text/markup';
import type { UITextField } from './UITextField';

/** A file with a font that contains only the letters of the titles. */
export interface TitleFontFile {
  letters: string;
  /** The font in base 64. */
  font: string;
}

/**
 * Additional scale of titles, because the letters of their font are smaller than those of other fonts at the same size.
 */
const GROWTH = 1.25;

/** Font of the titles. It is loaded while the game is running; until then titles use the device's font. */
class TitleFont {
  private letters: ReadonlySet<string> | undefined;
  private readonly waiting = new Set<UITextField>();

  /** Returns a title in this font. If a letter is missing, the whole title uses the device's font. */
  write(text: string, size: number): TextRun[] {
    const isCovered = this.letters && [...text].every((letter) => this.letters!.has(letter));
    const style = isCovered ? { font: 'Titles', size: size * GROWTH } : {};
    return [{ text, style }];
  }

  /** Draws a title again when the font is loaded. */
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
