import { DisplayObject } from '../DisplayObject';
import { Shape } from '../Shape';

const SIZE = 22;

/** A red dot at a corner of something: there is news behind it. */
export class RedPoint extends DisplayObject {
  constructor() {
    super();
    this.touchable = false;
    const dot = new Shape();
    dot.graphics
      .circle(SIZE / 2, SIZE / 2, SIZE / 2 - 1)
      .fill(0xe0281c)
      .stroke({ color: 0xfffaf0, width: 2 });
    this.addChild(dot);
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

/** Who makes the dots of controls. The badge system, which knows when they are due, replaces it. */
export const redPoints = { make: (): RedPoint => new RedPoint() };
