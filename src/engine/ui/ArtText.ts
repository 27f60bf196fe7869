/*
 * Shows a string as a row of bitmaps, one for each character that has a picture in the sheet.
 * `open` requests a missing sheet, and a failed request goes through `retry` back to `request`.
 * When the sheet comes, `arrived` only tells the owner, and the letters appear with the next
 * `write`. `align` comes after `write`, because it needs the new total width.
 */
import { Bitmap } from '../display/Bitmap';
import { resources } from '../files/resources';
import type { SpriteSheet } from '../files/SpriteSheet';
import { freeRoom, type TextField } from '../text/TextField';
import { ArtFont } from './ArtFont';
import { packages } from './packages';
import { Retry } from './Retry';

/** Text whose letters are pictures. They are drawn inside the text field, which itself stays empty. */
export class ArtText {
  width = 0;
  height = 0;
  private readonly glyphs: Bitmap[] = [];
  private readonly retry: Retry;
  private isDisposed = false;

  /** Creates the text; undefined if the address is not that of an art font. */
  static open(address: string, field: TextField, arrived: () => void): ArtText | undefined {
    const font = packages.find(address);
    if (!(font instanceof ArtFont)) return undefined;
    field.text = '';
    const text = new ArtText(font.sheet, field, arrived);
    if (!resources.getRes(font.sheet)) text.request();
    return text;
  }

  private constructor(
    private readonly sheet: string,
    private readonly field: TextField,
    private readonly arrived: () => void,
  ) {
    this.retry = new Retry(field, () => this.request());
  }

  private request(): void {
    resources.getResByUrl<SpriteSheet>(this.sheet, this.sheetCame, this, 'font');
  }

  private sheetCame(sheet: SpriteSheet | undefined): void {
    // The request is not cancelled by `dispose`, so its answer may still come afterwards. It must
    // then neither call the owner nor start the retries again.
    if (this.isDisposed) return;
    if (sheet) this.arrived();
    else this.retry.start();
  }

  write(text: string): void {
    const sheet = resources.getRes<SpriteSheet>(this.sheet);
    this.width = 0;
    this.height = 0;
    let count = 0;
    // Without the sheet, the loop runs over an empty string: the size stays 0 and all existing
    // letters are hidden below.
    for (const character of sheet ? text : '') {
      const texture = sheet!.getTexture(character);
      if (!texture) continue;
      const glyph = this.glyph(count++);
      glyph.texture = texture;
      glyph.x = this.width;
      this.width += texture.width;
      this.height = Math.max(this.height, texture.height);
    }
    // Bitmaps are kept for reuse. If a text of five letters is followed by one of three, the last
    // two are only hidden. Being at the end of the row, they do not shift the visible ones in
    // `align`.
    this.glyphs.forEach((glyph, index) => {
      glyph.visible = index < count;
    });
  }

  /** Aligns the letters in the field. */
  align(): void {
    const { field } = this;
    let x = (field.width - this.width) * freeRoom[field.textAlign];
    for (const glyph of this.glyphs) {
      glyph.x = x;
      x += glyph.width;
    }
  }

  dispose(): void {
    this.isDisposed = true;
    this.retry.stop();
    for (const glyph of this.glyphs) {
      glyph.texture = null;
      glyph.node.removeFromParent();
    }
  }

  private glyph(index: number): Bitmap {
    let glyph = this.glyphs[index];
    if (!glyph) {
      glyph = new Bitmap();
      this.glyphs.push(glyph);
      this.field.node.addChild(glyph.node);
    }
    return glyph;
  }
}
