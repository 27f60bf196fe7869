import { singleton } from '#framework/core/singleton';
import type { EntryDTO5 } from '#framework/net/messages.generated';
import { accMul } from '#framework/values/numberTexts';
import { type InspireCfg, InspireKind } from '#tables/boss/InspireCfg';
import { CampDB } from '#tables/camp/CampDB';
import type { FactionsBossCfg } from '#tables/camp/FactionsBossCfg';
import { BeastState } from '#tables/camp/FactionsBossCfg';
import { $DD } from '#tables/DD';

/** The camp's beast as the server has last told of it, and what has been bought for the fight. */
export class CampCallBossModel {
  /** 0 once the beast is gone. */
  curBossID = 0;
  /** When it can be fought today, in server time. */
  worldBossOpenTimer = 0;
  worldBossOverTimer = 0;
  /** How often members have been inspired, by kind. */
  readonly bufferCount: Record<number, number> = { [InspireKind.CAMP]: 0, [InspireKind.OWN]: 0 };
  /** Who has done how much damage. */
  playerList: readonly EntryDTO5[] = [];
  /** The fight that has been entered last, by its end. */
  private lastFight = 0;

  get curBoss(): FactionsBossCfg {
    return singleton(CampDB).getCallBoss()[0]!;
  }

  updateBossInfo({ key = 0, value2 }: EntryDTO5): void {
    const row = singleton(CampDB)
      .getCallBoss()
      .find(({ id }) => id === key);
    if (!row) return;
    row.state = Number(value2);
    this.curBossID = key;
    this.worldBossOpenTimer = row.time.todayTime;
    this.worldBossOverTimer = this.worldBossOpenTimer + singleton(CampDB).beastMs;
  }

  setState(state: number): void {
    this.curBoss.state = state;
    if (state === BeastState.OVER) this.curBossID = 0;
  }

  /** Another evening begins without inspiration. */
  beginFight(): void {
    if (this.lastFight === this.worldBossOverTimer) return;
    this.lastFight = this.worldBossOverTimer;
    for (const kind of Object.values(InspireKind)) this.bufferCount[kind] = 0;
    this.playerList = [];
  }

  // ---- inspiration

  /** What the next one brings and costs, or the last one did. */
  findCountByInspireVO(type: number): InspireCfg {
    const rows = singleton(CampDB).getTypeInspireArr(type);
    return rows[this.bufferCount[type]!] ?? rows.at(-1)!;
  }

  /** How much harder the hero strikes, in percent. */
  get damageBonus(): number {
    return Object.values(InspireKind).reduce(
      (sum, kind) => sum + this.bufferCount[kind]! * percentOf(this.findCountByInspireVO(kind)),
      0,
    );
  }
}

export const percentOf = ({ buffId }: InspireCfg): number =>
  Math.trunc(accMul($DD.Buff[buffId]!.effectvalue1, 100));
