import type { GameEvent } from '#engine/EventDispatcher';
import { Global } from '#framework/clock/Global';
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
import { Fights } from '#ui/instance/Fights';
import { isPageOpen, MAX_LOADING_MS } from '#world/overlayQueue';
import { TowerProxy } from './TowerProxy';

export const Road = { LEFT: 1, RIGHT: 2 } as const;

const anyRoad = (): number => (Math.random() < 0.5 ? Road.LEFT : Road.RIGHT);

/**
 * Fight on a floor of the tower. On some floors the road forks, and the hero waits until the player has chosen a road.
 */
export class TowerFight implements Fight {
  readonly mapType = MapType.TOWER;
  readonly panels = [ScreenId.TOWER_TITLE, ScreenId.TOWER_CHOOSE];
  /** Chosen road at the fork. */
  road: number | undefined;
  /** Whether the hero has chosen a road and goes to the object that will appear there. */
  private collects = false;

  begin(): void {
    singleton(Fights).showPanel(ScreenId.TOWER_TITLE);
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
    // Leaves the floor, because the hero has cleared it and is too weak for the next one.
    showClientTips('等级不足，无法进入下一关');
    this.exit();
  }

  @d_interest(Events.FUBEN_COUNTDOWN_CLOSED)
  protected startWalk(): void {
    const { branch = 0, bornPoint1 } = singleton(TowerProxy).nextFloor ?? {};
    if (branch <= 1 || !bornPoint1) return;
    const [x, y] = bornPoint1;
    Core.unitEntity?.walkToPos({ x: x!, y: y! }, () => this.askForRoad());
  }

  /**
   * Opens the choice of a road, unless another screen is open. If the panel never opens, a road is chosen at random.
   */
  private askForRoad(): void {
    if (isPageOpen()) {
      this.choose();
      return;
    }
    toggle(ScreenId.TOWER_CHOOSE, 1);
    Global.callLater(this.choose, MAX_LOADING_MS, this);
  }

  end(): void {
    Global.clearCallLater(this.choose, this);
  }

  /** Chooses a road, by default at random unless one has been chosen before. */
  choose(road = this.road ?? anyRoad()): void {
    Global.clearCallLater(this.choose, this);
    this.road = road;
    this.collects = true;
    getProxySync(ServiceId.TOWER)?.towerChoose_C2S(road);
  }

  @d_interest(Events.COLLECTIONS_ENTERED)
  protected gotoCollect({ data: [point] }: GameEvent<readonly CollectionDTO[]>): void {
    if (this.collects && Core.unitEntity && point) Core.unitEntity.target = point.guid;
    this.collects = false;
  }
}
