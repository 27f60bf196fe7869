import { Core } from '#framework/core/Core';
import { BaseDB } from '../BaseDB';
import { MapType } from '../map/MapType';

export class ChallengeFubenDB extends BaseDB {
  readonly shouhuFuben = this.table('Guard')[1];
  readonly teamFuben = this.rows('Replica');
  readonly wanshazhenRankRewardes = this.rows('KillReward');
  private readonly replicas = this.table('Replica');

  getFubenName(mapType: number, id: number): string | undefined {
    if (mapType === MapType.DEFENSE) return this.shouhuFuben?.name;
    return mapType === MapType.TEAM_DUNGEON ? this.replicas[id]?.name : undefined;
  }

  /** Returns whether the hero's level is high enough for a dungeon. */
  checkFubenLevelLimt(mapType: number, id: number): boolean {
    if (mapType === MapType.DEFENSE) return true;
    const dungeon = mapType === MapType.TEAM_DUNGEON ? this.replicas[id] : undefined;
    return dungeon !== undefined && (Core.hero?.level ?? 0) >= dungeon.lv;
  }
}
