import { DisplayObject } from '#engine/display/DisplayObject';
import { UITextField } from '#engine/ui/UITextField';

/** Damage number or word in a bitmap font. Its position is that of its centre. */
export class AttackText extends DisplayObject {
  /** Texts that are moving on the screen */
  static readonly flying = new Set<AttackText>();

  private readonly txt = new UITextField();
  private textWidth = 0;
  private textHeight = 0;

  /** Creates a text in a bitmap font of the package "libbasic". */
  constructor(font: string) {
    super();
    this.touchable = false;
    this.txt.updateFont(`ui://libbasic/${font}`);
    this.addChild(this.txt.display);
  }

  override get width(): number {
    return this.textWidth;
  }

  override get height(): number {
    return this.textHeight;
  }

  set text(value: string) {
    const { txt } = this;
    txt.text = value;
    this.textWidth = txt.width;
    this.textHeight = txt.height;
    txt.x = -this.textWidth / 2;
    txt.y = -this.textHeight / 2;
  }
}
