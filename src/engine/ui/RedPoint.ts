import { DisplayObject } from '../display/DisplayObject';
import type { UIComponent } from './UIComponent';
import type { UIObject } from './UIObject';
import { UIShape } from './UIShape';

const SIZE = 22;

/** A red dot at the corner of a button or another part of a screen. It means that the player can do something there. */
export class RedPoint extends DisplayObject {
  constructor() {
    super();
    this.touchable = false;
    const dot = new UIShape({ fill: [0xff7a5c, 0xd6261c], line: 0xfffaf0, round: true });
    dot.setSize(SIZE, SIZE);
    this.addChild(dot.display);
  }

  /**
   * Shows the dot at the right or left corner of the target. With `beside`, the dot becomes a sibling of the target.
   * Otherwise it is inside the target, at the corner of its first part, whose picture may still be loading.
   */
  addParent(target: UIObject, right = true, dx = 0, dy = 0, beside = true): void {
    target.settleLayout();
    const [first] = (target as Partial<UIComponent>).children ?? [];
    const itself = { x: 0, y: 0, width: target.width, scaleX: 1 };
    const { x, y, width, scaleX } = beside ? target : (first ?? itself);
    const size = beside ? SIZE : SIZE * target.scaleX;
    this.x = x + (right ? width * scaleX - size : 0) + dx;
    this.y = y + dy;
    const { display } = target;
    (beside ? (display.parent ?? display) : display).addChild(this);
  }
}
