import { cssColor } from '../display/canvas';
import { renderer } from '../display/renderer';
import { TextField } from './TextField';
import { LINE_HEIGHT } from './TextLayout';

/**
 * A text field for the player's input. A tap puts an HTML element over it, because only that opens a phone's keyboard.
 *
 * Events: "focus", "blur", and "change" whenever the player has changed the text. Unfinished characters of an input
 * method do not count.
 */
export class TextInput extends TextField {
  maxLength = Number.POSITIVE_INFINITY;
  multiline = false;

  private value = '';
  private hint = '';
  private hintColor = 0x999999;
  private element: HTMLInputElement | HTMLTextAreaElement | undefined;

  constructor() {
    super();
    this.on('tap', this.focus, this);
  }

  override get text(): string {
    return this.value;
  }
  override set text(value: string) {
    if (value === this.value) return;
    this.value = value;
    if (this.element) this.element.value = value;
    this.show();
  }

  /** Text that is visible while the field is empty. */
  get prompt(): string {
    return this.hint;
  }
  set prompt(value: string) {
    this.hint = value;
    this.show();
  }

  get promptColor(): number {
    return this.hintColor;
  }
  set promptColor(value: number) {
    this.hintColor = value;
    this.show();
  }

  focus(): void {
    if (this.element || !this.stage) return;
    const element = document.createElement(this.multiline ? 'textarea' : 'input');
    this.element = element;
    element.value = this.value;
    if (Number.isFinite(this.maxLength)) element.maxLength = this.maxLength;
    element.addEventListener('input', (event) => {
      if (!(event as InputEvent).isComposing) this.take(element.value);
    });
    element.addEventListener('compositionend', () => this.take(element.value));
    element.addEventListener('blur', () => this.leave(element));
    element.addEventListener('keydown', (event) => {
      if ((event as KeyboardEvent).key === 'Enter' && !this.multiline) element.blur();
    });
    this.placeElement(element);
    renderer.canvas.parentElement!.append(element);
    element.focus();
    this.show();
    this.dispatch('focus');
  }

  blur(): void {
    this.element?.blur();
  }

  /** Selects the whole text, so that the player's first character replaces it. */
  select(): void {
    this.element?.select();
  }

  protected override stageChanged(): void {
    super.stageChanged();
    if (!this.stage) this.blur();
  }

  private take(text: string): void {
    if (text === this.value) return;
    this.value = text;
    this.dispatch('change');
  }

  private leave(element: HTMLElement): void {
    if (element !== this.element) return;
    this.element = undefined;
    element.remove();
    this.show();
    this.dispatch('blur');
  }

  /** Replaces the drawn text by the HTML element while the player types. */
  private show(): void {
    if (this.element) this.textFlow = [];
    else if (this.value !== '') this.textFlow = [{ text: this.value, style: {} }];
    else this.textFlow = [{ text: this.hint, style: { color: this.hintColor } }];
  }

  /** Places the HTML element exactly over the field. */
  private placeElement(element: HTMLElement): void {
    const { color, size, font, bold } = this.getStyle();
    const canvas = renderer.canvas.getBoundingClientRect();
    const place = this.getBounds(this.stage!);
    const { scale } = this.stage!;
    const sizeOnPage = size * scale * (place.width / (this.width || 1));
    Object.assign(element.style, {
      position: 'fixed',
      left: `${canvas.left + place.x * scale}px`,
      top: `${canvas.top + place.y * scale}px`,
      width: `${place.width * scale}px`,
      height: this.multiline ? `${place.height * scale}px` : `${LINE_HEIGHT}em`,
      color: cssColor(color),
      font: `${bold ? 'bold ' : ''}${sizeOnPage}px/${LINE_HEIGHT} ${font}`,
      textAlign: this.textAlign,
      padding: '0',
      border: 'none',
      outline: 'none',
      background: 'none',
      resize: 'none',
    });
  }
}
