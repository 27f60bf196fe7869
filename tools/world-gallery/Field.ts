import type { GameEvent } from '#engine/EventDispatcher';
import type { Touch } from '#engine/Touch';
import { getTween } from '#engine/Tween';
import { Core } from '#framework/core/Core';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { $DD } from '#tables/DD';
import { getFaceTo8 } from '#world/render/FaceToUtils';
import { gameEngine } from '#world/render/GameEngine';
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
    Core.currentMap = map;
    gameEngine.enterMap(map);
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
