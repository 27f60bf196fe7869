/*
 * Puts the display layer's input field into a layout. Text and settings live in the display object
 * alone, and the accessors here pass them through.
 */
import { TextInput as InputField } from '../text/TextInput';
import { UITextField } from './UITextField';

/** A text field for the player's input. Sends "change", "focus" and "blur". */
export class TextInput extends UITextField {
  /**
   * Narrows the inherited type only. Without `declare`, a real field could be created here and
   * overwrite the object handed to `super`.
   */
  declare readonly display: InputField;

  constructor() {
    super(new InputField());
    this.touchable = true;
    // Typing does not pass through the `text` setter, so the fit is renewed on blur.
    this.display.on('blur', this.refit, this);
  }

  protected override get hearsTaps(): boolean {
    return true;
  }

  override get text(): string {
    return this.display.text;
  }
  override set text(value: string | number) {
    this.display.text = String(value);
    this.refit();
  }

  /** Text that is visible while the field is empty. */
  get prompt(): string {
    return this.display.prompt;
  }
  set prompt(value: string) {
    this.display.prompt = value;
  }

  set hintColor(value: number) {
    this.display.promptColor = value;
  }

  get maxLength(): number {
    return this.display.maxLength;
  }
  set maxLength(value: number) {
    this.display.maxLength = value;
  }

  get multiline(): boolean {
    return this.display.multiline;
  }
  set multiline(value: boolean) {
    this.display.multiline = value;
  }
}
