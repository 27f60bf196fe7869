import { DisplayObject } from '#engine/display/DisplayObject';
import { UITextField } from '#engine/ui/UITextField';
import { tickMgr } from '#framework/clock/tickMgr';

/** Vertical distance in pixels between two digits of the wheel */
const STEP = 51;
const SPEED = 10;
const WINDOW = { x: 2, y: 2, width: 43, height: STEP };
/** Positions of the four text fields, as multiples of `STEP`. Only the second field is visible. */
const places = [-1, 0, 1, 2];

const wrap = (digit: number): number => (digit + 10) % 10;

/** One digit of a counter, which rolls until it is stopped. */
export class ZdlNum {
  readonly display = new DisplayObject();
  /** Called for each new digit while the counter rolls. */
  changed: ((wheel: ZdlNum) => void) | undefined;
  private readonly fields = places.map(() => new UITextField());
  private current = 0;
  private target = 0;

  constructor(font: string) {
    for (const field of this.fields) {
      field.setProp('font', font);
      field.setProp('textAlign', 'center');
      field.width = WINDOW.width;
      this.display.addChild(field.display);
    }
    this.display.mask = WINDOW;
  }

  setNum(digit: number): void {
    this.current = digit;
    this.rest((place) => wrap(digit + place));
  }

  start(target: number): void {
    this.target = target;
    tickMgr.add(this.roll, this);
  }

  stop(): void {
    if (!tickMgr.remove(this.roll, this)) return;
    this.rest(() => this.target);
  }

  private rest(digitAt: (place: number) => number): void {
    this.fields.forEach((field, i) => {
      field.text = digitAt(places[i]!);
      field.y = STEP * places[i]!;
    });
  }

  private roll(): void {
    let isNewDigit = false;
    for (const field of this.fields) {
      field.y -= SPEED;
      if (field.y > -2 * STEP) continue;
      field.y += places.length * STEP;
      this.current = wrap(this.current + 1);
      field.text = wrap(this.current + 2);
      isNewDigit = true;
    }
    // Called last, because the listener may stop the digit, which moves the text fields to their final positions.
    if (isNewDigit) this.changed?.(this);
  }
}
