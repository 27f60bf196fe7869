import type { GameEvent } from '#engine/EventDispatcher';
import type { Touch } from '#engine/touch/Touch';
import { Core } from '#framework/core/Core';
import { recyclable } from '#framework/core/recyclable';
import { $DD } from '#tables/DD';
import { gameEngine } from '#world/render/view/GameEngine';
import { GUnit } from '#world/units/GUnit';
import { roleSetting } from '#world/units/settings';
import { dress } from './acting';

/** A map with units. The hero walks to the tapped point. */
export class Field {
  readonly hero: GUnit;

  constructor(id: string, x: number, y: number) {
    const map = $DD.maps[id]!;
    Core.currentMap = map;
    gameEngine.enterMap(map);
    this.hero = this.put('NA10', x, y);
    gameEngine.camera.lookat(this.hero);
    gameEngine.stage!.on('tap', this.walk, this);
  }

  put(key: string, x: number, y: number, faceTo = 0): GUnit {
    const unit = recyclable(GUnit);
    unit.initialize(key, roleSetting);
    dress(unit, key);
    return Object.assign(unit, { x, y, faceTo });
  }

  private walk({ data }: GameEvent<Touch>): void {
    const { x, y } = this.hero.body.parent!.globalToLocal(data.stageX, data.stageY);
    this.hero.toStand();
    this.hero.moveTo(x, y);
  }
}
