import { DisplayObject } from '#engine/display/DisplayObject';
import type { Point, Rectangle } from '#engine/geometry';
import { removeTweens } from '#engine/time/Tween';
import { ViewLayer } from '../../render/view/ViewLayer';

/** Something that moves over or under a map and plays no part in the game. Taken off the map it comes to its end. */
export abstract class DecorateElement extends DisplayObject {
  constructor(
    /** The point of the map that it belongs to. */
    protected readonly home: Readonly<Point>,
  ) {
    super();
    this.touchable = false;
    this.x = home.x;
    this.y = home.y;
    this.on('addedToStage', this.start, this);
    this.on('removedFromStage', () => removeTweens(this));
  }

  protected abstract start(): void;

  /** What is seen of the part of the world that it stands in. */
  protected get view(): Readonly<Rectangle> {
    let layer = this.parent!;
    while (!(layer instanceof ViewLayer)) layer = layer.parent!;
    return layer.clipRect;
  }
}
