import { DisplayObject } from '#engine/display/DisplayObject';
import type { Point, Rectangle } from '#engine/geometry';
import { removeTweens } from '#engine/time/Tween';
import { ViewLayer } from '../../render/view/ViewLayer';

/**
 * A decoration that moves above or below the map and doesn't affect the game. It ends when it is removed from the map.
 */
export abstract class DecorateElement extends DisplayObject {
  constructor(
    /** Point of the map to which the decoration belongs */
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

  /** The visible part of the layer that contains the decoration */
  protected get view(): Readonly<Rectangle> {
    let layer = this.parent!;
    while (!(layer instanceof ViewLayer)) layer = layer.parent!;
    return layer.clipRect;
  }
}
