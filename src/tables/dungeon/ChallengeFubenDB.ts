import { Core } from '#framework/core/Core';
import { BaseDB } from '../BaseDB';

/** Map types of the defence and of the team dungeon. */
const DEFENCE = 9;
const TEAM = 13;

export class ChallengeFubenDB extends BaseDB {
  readonly shouhuFuben = this.table('Guard')[1];
  readonly teamFuben = this.rows('Replica');
  readonly wanshazhenRankRewardes = this.rows('KillReward');
  private readonly replicas = this.table('Replica');

  getFubenName(mapType: number, id: number): string | undefined {
    if (mapType === DEFENCE) return this.shouhuFuben?.name;
    return mapType === TEAM ? this.replicas[id]?.name : undefined;
  }

  /** Whether the hero's level lets him in. */
  checkFubenLevelLimt(mapType: number, id: number): boolean {
    if (mapType === DEFENCE) return true;
    const dungeon = mapType === TEAM ? this.replicas[id] : undefined;
    return dungeon !== undefined && (Core.hero?.level ?? 0) >= dungeon.lv;
  }
}
