import type { EventType, GameEvent, Handler } from '../EventDispatcher';
import { parseMarkup } from '../text/markup';
import { freeRoom, type TextAlign, TextField } from '../text/TextField';
import type { TextLine, TextStyle } from '../text/TextLayout';
import type { Touch } from '../touch/Touch';
import { ArtText } from './ArtText';
import type { Size } from './arrange';
import { Loader } from './Loader';
import type { TextProps } from './layout';
import { titleFont } from './titleFont';
import { UIObject } from './UIObject';

/** Names of the text properties in the engine, by their names in layout files. */
const styleNames: Partial<Record<string, keyof TextStyle>> = {
  size: 'size',
  color: 'color',
  edge: 'strokeColor',
  edgeWidth: 'stroke',
  bold: 'bold',
  italic: 'italic',
  underline: 'underline',
  spacing: 'spacing',
  leading: 'leading',
} satisfies Partial<Record<keyof TextProps, keyof TextStyle>>;

/**
 * A text. One that is too wide for its area is drawn smaller, unless it wraps. A tap on a link sends "link" with the
 * link's `target`.
 */
export class UITextField extends UIObject {
  declare readonly display: TextField;
  private written = '';
  private hasTags = false;
  private isTitle = false;
  /** Text made of pictures. If the font consists of pictures, it replaces the display object's own text. */
  private art: ArtText | undefined;
  private readonly pictures: Loader[] = [];
  /** Size of the text when it was last measured. */
  private readonly size: Size = { width: 0, height: 0 };

  constructor(display = new TextField()) {
    super(display);
    // Captions cover the buttons that they name, so taps must pass through.
    this.touchable = false;
  }

  get text(): string {
    return this.written;
  }
  set text(value: string | number) {
    const text = String(value ?? '');
    if (text === this.written) return;
    this.written = text;
    this.write();
  }

  get color(): number {
    return this.display.textColor;
  }
  set color(value: number) {
    this.display.textColor = value;
  }

  /** Whether tags in the text are interpreted. */
  get markup(): boolean {
    return this.hasTags;
  }
  set markup(value: boolean) {
    this.hasTags = value;
    this.write();
  }

  /** Sets the font: an art font such as "ui://libbasic/normal", or one of the device. */
  updateFont(address: string): void {
    this.art?.dispose();
    this.art = ArtText.open(address, this.display, () => this.write());
    if (!this.art) this.display.setStyle({ font: address });
    this.write();
  }

  override setProp(prop: string, value: unknown): void {
    const style = styleNames[prop];
    if (style) this.restyle({ [style]: value });
    else if (prop === 'brush') this.becomeTitle();
    else if (prop === 'font') this.updateFont(value as string);
    else if (prop === 'textAlign') this.display.textAlign = value as TextAlign;
    else if (prop === 'wrap') this.display.wrap = value as boolean;
    else super.setProp(prop, value);
  }

  // ---- size of the text

  get textWidth(): number {
    this.settle();
    return this.measure(this.spot.width).width * this.shrink;
  }

  get textHeight(): number {
    this.settle();
    return this.measure(this.spot.width).height * this.shrink;
  }

  get numLines(): number {
    return this.lines.length;
  }

  get lines(): readonly Readonly<TextLine>[] {
    this.settle();
    return this.display.lines;
  }

  override get wraps(): boolean {
    return this.display.wrap;
  }

  override measure(width?: number): Size {
    const { art, display } = this;
    if (art) return art;
    if (display.wrap) display.width = width;
    return { width: display.textWidth, height: display.textHeight };
  }

  override put(x: number, y: number, width: number, height: number): void {
    super.put(x, y, width, height);
    this.fit();
  }

  /** Scales the text to its area. */
  private fit(): void {
    const { art, display, spot } = this;
    if (spot.width === 0) return;
    const own = this.measure(spot.width);
    Object.assign(this.size, { width: own.width, height: own.height });
    this.shrink = own.width > spot.width ? spot.width / own.width : 1;
    display.width = spot.width / this.shrink;
    display.height = spot.height / this.shrink;
    art?.align();
    if (this.hasTags) this.showPictures();
    this.follow();
  }

  /** Keeps a text that is drawn smaller in the middle of its line. */
  protected override follow(): void {
    super.follow();
    this.display.y += (this.size.height * (1 - this.shrink)) / 2;
  }

  /** Places pictures in the gaps that the text leaves for them. */
  private showPictures(): void {
    const { display, pictures } = this;
    let count = 0;
    let top = 0;
    for (const line of display.lines) {
      const left = (display.width - line.width) * freeRoom[display.textAlign];
      for (const { image, x, size } of line.runs) {
        if (image === undefined) continue;
        const picture = pictures[count++] ?? this.addPicture();
        picture.url = image;
        picture.put(left + x, top + (line.height - size) / 2, size, size);
      }
      top += line.height + line.leading;
    }
    for (const picture of pictures.splice(count)) picture.dispose();
  }

  private addPicture(): Loader {
    const picture = new Loader();
    this.pictures.push(picture);
    this.display.addChild(picture.display);
    return picture;
  }

  // ---- links

  override on<T = any>(
    type: EventType,
    handler: Handler<T>,
    receiver?: unknown,
    priority?: number,
  ): void {
    super.on(type, handler, receiver, priority);
    if (type === 'tap' || type === 'link') this.touchable = true;
    if (type === 'link') this.display.on('tap', this.followLink, this);
  }

  private followLink({ data }: GameEvent<Touch>): void {
    const { x, y } = this.display.globalToLocal(data.stageX, data.stageY);
    const target = this.display.runAt(x, y)?.target;
    if (target !== undefined) this.dispatch('link', { target });
  }

  private becomeTitle(): void {
    this.isTitle = true;
    titleFont.whenReady(this);
  }

  /** Passes the text on to the display object or the art font. */
  write(): void {
    const { art, display, written } = this;
    if (art) art.write(written);
    else if (this.hasTags) display.textFlow = parseMarkup(written);
    else if (this.isTitle) display.textFlow = titleFont.write(written, display.size);
    else display.text = written;
    this.refit();
  }

  /**
   * Measures the text again. The layout is only updated if the size has changed, which is rare for countdowns and
   * numbers.
   */
  protected refit(): void {
    if (!this.parent) this.settle();
    else if (this.hasSameSize() || !this.ownSizeChanged()) this.fit();
  }

  private hasSameSize(): boolean {
    const { size, spot } = this;
    if (spot.width === 0) return false;
    const { width, height } = this.measure(spot.width);
    return width === size.width && height === size.height;
  }

  private restyle(changes: Partial<TextStyle>): void {
    this.display.setStyle(changes);
    if (this.isTitle) this.write();
    else this.refit();
  }

  override dispose(): void {
    this.art?.dispose();
    titleFont.forget(this);
    for (const picture of this.pictures) picture.dispose();
    super.dispose();
    // Release the picture, because the code of a closed screen may keep this text field in memory.
    this.display.dropPicture();
  }
}
