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

/** How far the hero's camp has come down the abyss. The rows of the bosses hold what is known of each. */
export class CampDungeonModel {
  /** Those before it are killed, those after it locked. */
  curBossID = 0;
  /** The tries that are left today. */
  challengeCount = 0;
  /** Whose ranks have come last, and the hero's place in them: 0 for none. */
  selectBoss = 0;
  myBossRank = 0;

  private get db(): CampDB {
    return singleton(CampDB);
  }

  tribeAllBoss(): void {
    getProxySync(ServiceId.TRIBE)?.tribeALLBoss_C2S();
  }

  // ---- what the server says

  setTriesUsed(count: number): void {
    this.challengeCount = Math.max(0, this.db.triesInDungeon - count);
  }

  /** Those that aren't named live, and nobody has hurt them. */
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

  // ---- what there is to do

  /** Whether the boss is dead and the hero has not claimed its share. */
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
