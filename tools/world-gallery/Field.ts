import type { GameEvent } from '#engine/EventDispatcher';
import type { Touch } from '#engine/Touch';
import { getTween } from '#engine/Tween';
import { singleton } from '#framework/core/singleton';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { ConfigUtils } from '#tables/ConfigUtils';
import { $DD } from '#tables/DD';
import type { MapInfo } from '#world/map/MapInfo';
import { getFaceTo8 } from '#world/render/FaceToUtils';
import { gameEngine } from '#world/render/GameEngine';
import { Image } from '#world/render/Image';
import { Figure } from './Figure';

const STAND = 0;
const WALK = 1;
/** Pixels a second. */
const SPEED = 320;

/** A map with figures on it. The hero walks to where one taps. */
export class Field {
  readonly hero: Figure;

  constructor(id: string, x: number, y: number) {
    const map = $DD.maps[id]!;
    gameEngine.enterMap(map);
    layTiles(map, LayerId.TILES, map.hasPng ? map.getUriUp : map.getUriDown);
    if (map.hasPng) layTiles(map, LayerId.FAR_TILES, map.getUriDown);
    this.hero = this.put('NA10', x, y);
    gameEngine.camera.lookat(this.hero);
    gameEngine.stage!.on('tap', this.walk, this);
  }

  put(key: string, x: number, y: number, face = 0): Figure {
    const figure = new Figure(key);
    figure.x = x;
    figure.y = figure.depth = y;
    figure.faceTo = face;
    return layerTree.getLayer(LayerId.UNITS)!.addChild(figure);
  }

  private walk({ data }: GameEvent<Touch>): void {
    const { hero } = this;
    const goal = hero.parent!.globalToLocal(data.stageX, data.stageY);
    const way = Math.hypot(goal.x - hero.x, 2 * (goal.y - hero.y));
    const onStep = () => {
      hero.depth = hero.y;
      layerTree.invalidateSort();
    };
    hero.faceTo = getFaceTo8(hero.x, hero.y, goal.x, goal.y);
    hero.act(WALK);
    getTween(hero, { onStep }, true)
      .to({ x: Math.round(goal.x), y: Math.round(goal.y) }, (way / SPEED) * 1000)
      .call(() => hero.act(STAND));
  }
}

function layTiles(map: MapInfo, layer: number, uriOf: MapInfo['getUriUp']): void {
  for (let row = 0; row <= map.maxPicY; row++) {
    for (let column = 0; column <= map.maxPicX; column++) {
      const tile = layerTree.getLayer(layer)!.addChild(Image.get());
      tile.x = column * map.pWidth;
      tile.y = row * map.pHeight;
      tile.load(singleton(ConfigUtils).getResUrl(uriOf.call(map, column, row)));
    }
  }
}
