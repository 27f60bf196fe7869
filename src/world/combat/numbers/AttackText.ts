import { DisplayObject } from '#engine/display/DisplayObject';
import { UITextField } from '#engine/ui/UITextField';

/** A text of pictures, centred on its own origin. */
export class AttackText extends DisplayObject {
  /** Those that fly now. */
  static readonly flying = new Set<AttackText>();

  private readonly txt = new UITextField();

  /** An art font of the package "libbasic". */
  constructor(font: string) {
    super();
    this.touchable = false;
    this.txt.updateFont(`ui://libbasic/${font}`);
    this.addChild(this.txt.display);
  }

  override get width(): number {
    return this.txt.width;
  }

  override get height(): number {
    return this.txt.height;
  }

  set text(value: string) {
    const { txt } = this;
    txt.text = value;
    txt.x = -txt.width / 2;
    txt.y = -txt.height / 2;
  }
}
