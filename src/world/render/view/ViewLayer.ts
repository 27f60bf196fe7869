import type { Rectangle } from '#engine/geometry';
import { GameLayer } from '#framework/layers/GameLayer';

/**
 * A root layer of the world that shows what the camera sees. The camera's rectangle is always larger than the stage. So
 * nothing has to be cut off, and the layer only scrolls as a whole.
 */
export class ViewLayer extends GameLayer {
  private readonly view: Rectangle = { x: 0, y: 0, width: 0, height: 0 };

  constructor(id: number) {
    super(id);
    this.touchable = false;
    this.node.enableRenderGroup();
  }

  override get clipRect(): Readonly<Rectangle> {
    return this.view;
  }
  override set clipRect({ x, y, width, height }: Readonly<Rectangle>) {
    const { view } = this;
    view.x = x;
    view.y = y;
    view.width = width;
    view.height = height;
    this.node.pivot.set(x, y);
  }
}
