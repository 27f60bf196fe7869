import { Bitmap } from '#engine/display/Bitmap';
import { type TextAlign, TextField } from '#engine/text/TextField';
import type { DSpriteSheet } from './DSpriteSheet';

/** A label whose text is drawn in a texture that it shares with many other labels */
export class VavezLabel extends Bitmap {
  static readonly modoleSize = 18;

  /** The text that is drawn into the texture */
  readonly textField = new TextField();
  private sheet: DSpriteSheet | undefined;
  private html = '';

  declare recycle: () => void;

  constructor() {
    super();
    this.textField.size = VavezLabel.modoleSize;
    this.on('addedToStage', () => this.sheet?.addChild(this));
    this.on('removedFromStage', () => this.sheet?.removeChild(this));
  }

  get dSpriteSheet(): DSpriteSheet | undefined {
    return this.sheet;
  }
  set dSpriteSheet(value: DSpriteSheet | undefined) {
    this.sheet = value;
    this.textField.width = 100;
    this.textField.height = 20;
  }

  get text(): string {
    return this.textField.text;
  }
  set text(value: string) {
    this.change(() => (this.textField.text = value));
  }

  get htmlText(): string {
    return this.text && this.html;
  }
  set htmlText(value: string) {
    this.html = value;
    this.change(() => this.textField.setHtmlText(value));
  }

  get textFlow(): TextField['textFlow'] {
    return this.textField.textFlow;
  }
  set textFlow(value: TextField['textFlow']) {
    this.change(() => (this.textField.textFlow = value));
  }

  get textColor(): number {
    return this.textField.textColor;
  }
  set textColor(value: number) {
    this.change(() => (this.textField.textColor = value));
  }

  get size(): number {
    return this.textField.size;
  }
  set size(value: number) {
    this.change(() => (this.textField.size = value));
  }

  get textAlign(): TextAlign {
    return this.textField.textAlign;
  }
  set textAlign(value: TextAlign) {
    this.change(() => (this.textField.textAlign = value));
  }

  /** Width in which the text has to fit, in pixels */
  get textWidth(): number {
    return this.textField.width;
  }
  set textWidth(value: number) {
    this.change(() => (this.textField.width = value));
  }

  get textHeight(): number {
    return this.textField.height;
  }
  set textHeight(value: number) {
    this.change(() => (this.textField.height = value));
  }

  /** Labels with the same key look the same. The key of an empty label is empty. */
  get key(): string {
    const { textColor, size, textAlign } = this;
    return this.text && [this.getRealText(), textColor, size, textAlign].join();
  }

  /** Returns the text, including the styles of its parts. */
  getRealText(): string {
    return this.textFlow.map(({ text, style }) => text + Object.values(style).join('')).join('');
  }

  /** Called when the text has been drawn. */
  onRender(): void {}

  onRecycle(): void {
    this.removedFromParent();
    this.texture = null;
    this.x = this.y = 0;
    this.scaleX = this.scaleY = 1;
    this.rotation = 0;
  }

  private change(write: () => void): void {
    const oldKey = this.key;
    write();
    this.sheet?.onChange(oldKey, this);
  }
}
