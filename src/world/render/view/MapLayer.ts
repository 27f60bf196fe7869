import type { Rectangle } from '#engine/geometry';
import { GameLayer } from '#framework/layers/GameLayer';
import type { MapInfo } from '../../map/MapInfo';

/** A layer that shows the ground of the map. This one leaves it empty. */
export class MapLayer extends GameLayer {
  /** The hero has come to another map. */
  enter(_map: MapInfo): void {}

  /** The part of the map that is seen now. */
  setRect(_view: Readonly<Rectangle>): void {}
}
