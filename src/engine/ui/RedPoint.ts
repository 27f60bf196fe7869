import { DisplayObject } from '../DisplayObject';
import { UIShape } from './UIShape';

const SIZE = 22;

/** A red dot at a corner of something: there is news behind it. */
export class RedPoint extends DisplayObject {
  constructor() {
    super();
    this.touchable = false;
    const dot = new UIShape({ fill: [0xff7a5c, 0xd6261c], line: 0xfffaf0, round: true });
    dot.setSize(SIZE, SIZE);
    this.addChild(dot.display);
  }

  /**
   * Puts the dot to the right or left corner of the target: beside it, or into it at the corner of its first child.
   */
  addParent(target: DisplayObject, right = true, dx = 0, dy = 0, beside = true): void {
    if (target.children[0] === this) this.removedFromParent();
    const corner = beside ? target : (target.children[0] ?? target);
    if (beside) this.placeAt(target.x, target.y, right ? target.width - SIZE : 0, dx, dy);
    else {
      const { x, y, width } = corner.getBounds(target);
      this.placeAt(x, y, right ? width - SIZE * target.scaleX : 0, dx, dy);
    }
    (beside ? (target.parent ?? target) : target).addChild(this);
  }

  private placeAt(x: number, y: number, offset: number, dx: number, dy: number): void {
    this.x = x + offset + dx;
    this.y = y + dy;
  }
}
