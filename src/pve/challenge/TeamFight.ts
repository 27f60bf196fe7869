import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { ReplicaCfg } from '#tables/dungeon/ReplicaCfg';
import { MapType } from '#tables/map/MapType';
import { PartyFight } from './PartyFight';

/** Dungeon for a party of three. */
export class TeamFight extends PartyFight {
  readonly mapType = MapType.TEAM_DUNGEON;

  constructor(readonly dungeon: ReplicaCfg | undefined) {
    super(dungeon);
  }

  begin(): void {
    this.showPanels(this.dungeon?.mvpReward, 'MVP可获得奖励', 'mvp');
  }

  exit(): void {
    getProxySync(ServiceId.TEAM_FUBEN)?.teamFubenExit_C2S();
  }

  askForDamage(): void {
    getProxySync(ServiceId.TEAM_FUBEN)?.teamFubenRoleDamage_C2S();
  }

  protected reviveUnit(guid: number, yb: boolean): void {
    getProxySync(ServiceId.TEAM_FUBEN)?.teamFubenRoleRevive_C2S({ guid, yb });
  }
}
