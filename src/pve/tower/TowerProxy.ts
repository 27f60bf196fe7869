import type { GameEvent } from '#engine/EventDispatcher';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getProxySync, off, once, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { CollectionDTO } from '#framework/net/messages.generated';
import { showClientTips } from '#framework/tips/SystemTips';
import { $DD } from '#tables/DD';
import type { TowerCfg } from '#tables/dungeon/TowerCfg';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { InstanceController } from '#ui/instance/InstanceController';
import { showOverlay, showResult, whenMapIsLeft } from '#ui/instance/instanceScreens';

/** How far the hero has climbed the tower, and the fight for its next floor. */
export class TowerProxy implements InstanceController {
  /** The highest floor that is cleared; 0 for none. */
  curId = 0;

  /** The floor that comes next, which is also the one that is fought; none above the last. */
  get nextFloor(): TowerCfg | undefined {
    return $DD.Tower[this.curId + 1];
  }

  enterScene(): void {
    showOverlay(this);
    toggle(ScreenId.TOWER_TITLE, 1);
    once(Events.FUBEN_COUNTDOWN_CLOSED, this.startWalk, this);
    whenMapIsLeft(this.leaveScene);
  }

  /** Also when the line was cut. */
  readonly leaveScene = (): void => {
    off(Events.FUBEN_COUNTDOWN_CLOSED, this.startWalk, this);
    this.clearCollectEvent();
    toggle(ScreenId.TOWER_TITLE, -1);
    toggle(ScreenId.TOWER_CHOOSE, -1);
  };

  exit(): void {
    getProxySync(ServiceId.TOWER)?.towerExit_C2S();
  }

  next(): void {
    const floor = this.nextFloor;
    if (!floor) return;
    if (Core.hero!.level >= floor.level) {
      getProxySync(ServiceId.TOWER)?.towerChallenge_C2S(floor.id);
      return;
    }
    // Nothing is left to do on a floor that is cleared.
    showClientTips('等级不足，无法进入下一关');
    this.exit();
  }

  showResult(isWin: boolean): void {
    if (isWin) this.curId++;
    const { drop = [], specialdrop = [] } = (isWin && $DD.Tower[this.curId]) || {};
    const prizes = singleton(GoodsConfigParse).getItemsByArr([...drop, ...specialdrop]);
    if (Core.unitEntity) Core.unitEntity.target = undefined;
    showResult(isWin, this, prizes, isWin && this.nextFloor !== undefined);
    toggle(ScreenId.TOWER_TITLE, -1);
  }

  // ---- where the road forks

  startWalk(): void {
    const { branch = 0, bornPoint1 } = this.nextFloor ?? {};
    if (branch <= 1 || !bornPoint1) return;
    const [x, y] = bornPoint1;
    Core.unitEntity?.walkToPos({ x: x!, y: y! }, this.showChoose);
  }

  readonly showChoose = (): void => toggle(ScreenId.TOWER_CHOOSE, 1);

  /** Something lies on the road that the hero takes. */
  addCollectEvent(): void {
    this.clearCollectEvent();
    once(Events.COLLECTIONS_ENTERED, this.gotoCollect, this);
  }

  clearCollectEvent(): void {
    off(Events.COLLECTIONS_ENTERED, this.gotoCollect, this);
  }

  gotoCollect({ data: [point] }: GameEvent<readonly CollectionDTO[]>): void {
    if (Core.unitEntity && point) Core.unitEntity.target = point.guid;
  }
}
