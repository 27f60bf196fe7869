import { Core } from '#framework/core/Core';
import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { RankDTO, TribeBossDTO } from '#framework/net/messages.generated';
import { CampDB } from '#tables/camp/CampDB';
import type { DungeonsCfg } from '#tables/camp/DungeonsCfg';
import { isCampPartOpen } from '../camp/isCampPartOpen';

const FULL = 100;

/** Progress of the hero's camp in its dungeon. The state of each boss is kept in its table row. */
export class CampDungeonModel {
  /** Id of the present boss. Earlier ones are dead, later ones locked. */
  curBossID = 0;
  /** Number of attempts that the hero has left today. */
  challengeCount = 0;
  /** Id of the boss whose damage ranking was received last. */
  selectBoss = 0;
  myBossRank = 0;

  private get db(): CampDB {
    return singleton(CampDB);
  }

  tribeAllBoss(): void {
    getProxySync(ServiceId.TRIBE)?.tribeALLBoss_C2S();
  }

  // ---- updates from the server

  setTriesUsed(count: number): void {
    this.challengeCount = Math.max(0, this.db.triesInDungeon - count);
  }

  /** Updates the bosses of the camp's dungeon. Those missing from the message are alive with full health. */
  setBosses(bosses: readonly TribeBossDTO[]): void {
    for (const row of this.db.getFubenBoss()) {
      Object.assign(row, { curHp: FULL, maxHp: FULL, state: 0 });
    }
    bosses.forEach(this.setBoss, this);
  }

  setBoss({ id = 0, curHp = 0, maxHp = FULL, state = 0 }: TribeBossDTO): void {
    const row = this.db.getDungeons(id);
    if (row) Object.assign(row, { curHp, maxHp, state });
  }

  setRanks(id: number, ranks: RankDTO[], killer: string): void {
    const row = this.db.getDungeons(id);
    if (row) Object.assign(row, { ranks, killer });
    this.myBossRank = ranks.find(({ guid }) => guid === Core.hero!.id)?.rank ?? 0;
    this.selectBoss = id;
  }

  // ---- red dots

  /** Returns whether the boss is dead and the hero has not claimed its reward. */
  isShareWaiting({ id, curHp, state }: DungeonsCfg): boolean {
    return id <= this.curBossID && curHp === 0 && state === 0;
  }

  campfubenSteak(): boolean {
    if (!isCampPartOpen(ScreenId.CAMP_FUBEN)) return false;
    const rows = this.db.getFubenBoss();
    if (rows.some(this.isShareWaiting, this)) return true;
    return this.challengeCount > 0 && rows.some(({ curHp }) => curHp > 0);
  }
}
