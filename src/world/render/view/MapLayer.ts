import type { Rectangle } from '#engine/geometry';
import { GameLayer } from '#framework/layers/GameLayer';
import type { MapInfo } from '../../map/MapInfo';

/** A layer for the ground of the map. The base class shows nothing. */
export class MapLayer extends GameLayer {
  /** Called when the hero enters another map */
  enter(_map: MapInfo): void {}

  /** Called with the visible part of the map */
  setRect(_view: Readonly<Rectangle>): void {}
}
