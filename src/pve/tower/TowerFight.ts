import type { GameEvent } from '#engine/EventDispatcher';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getProxySync, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { CollectionDTO } from '#framework/net/messages.generated';
import { showClientTips } from '#framework/tips/SystemTips';
import { MapType } from '#tables/map/MapType';
import type { Fight } from '#ui/instance/Fight';
import { TowerProxy } from './TowerProxy';

/** One floor of the tower. Where the road forks the hero waits for the player's choice. */
export class TowerFight implements Fight {
  readonly mapType = MapType.TOWER;
  readonly panels = [ScreenId.TOWER_TITLE, ScreenId.TOWER_CHOOSE];
  /** The player has chosen, and something lies on that road. */
  private collects = false;

  begin(): void {
    toggle(ScreenId.TOWER_TITLE, 1);
  }

  exit(): void {
    getProxySync(ServiceId.TOWER)?.towerExit_C2S();
  }

  next(): void {
    const floor = singleton(TowerProxy).nextFloor;
    if (!floor) return;
    if (Core.hero!.level >= floor.level) {
      getProxySync(ServiceId.TOWER)?.towerChallenge_C2S(floor.id);
      return;
    }
    // Nothing is left to do on a floor that is cleared.
    showClientTips('等级不足，无法进入下一关');
    this.exit();
  }

  @d_interest(Events.FUBEN_COUNTDOWN_CLOSED)
  protected startWalk(): void {
    const { branch = 0, bornPoint1 } = singleton(TowerProxy).nextFloor ?? {};
    if (branch <= 1 || !bornPoint1) return;
    const [x, y] = bornPoint1;
    Core.unitEntity?.walkToPos({ x: x!, y: y! }, () => toggle(ScreenId.TOWER_CHOOSE, 1));
  }

  choose(road: number): void {
    this.collects = true;
    getProxySync(ServiceId.TOWER)?.towerChoose_C2S(road);
  }

  @d_interest(Events.COLLECTIONS_ENTERED)
  protected gotoCollect({ data: [point] }: GameEvent<readonly CollectionDTO[]>): void {
    if (this.collects && Core.unitEntity && point) Core.unitEntity.target = point.guid;
    this.collects = false;
  }
}
