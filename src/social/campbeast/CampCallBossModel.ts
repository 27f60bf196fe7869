import { singleton } from '#framework/core/singleton';
import type { EntryDTO5 } from '#framework/net/messages.generated';
import { accMul } from '#framework/values/numberTexts';
import { type InspireCfg, InspireKind } from '#tables/boss/InspireCfg';
import { CampDB } from '#tables/camp/CampDB';
import type { FactionsBossCfg } from '#tables/camp/FactionsBossCfg';
import { BeastState } from '#tables/camp/FactionsBossCfg';
import { $DD } from '#tables/DD';

/** The camp's beast as the server last sent it, and the bonuses bought for the fight. */
export class CampCallBossModel {
  /** Id of the beast; 0 once it is gone. */
  curBossID = 0;
  /** Today's opening time of the fight, in server time. */
  worldBossOpenTimer = 0;
  worldBossOverTimer = 0;
  /** Number of damage bonuses bought for the whole camp, and for the hero alone. */
  readonly bufferCount: Record<number, number> = { [InspireKind.CAMP]: 0, [InspireKind.OWN]: 0 };
  /** Players who fight the beast, with the damage that each of them has dealt. */
  playerList: readonly EntryDTO5[] = [];
  /** End time of the last fight that the hero entered, which identifies it. */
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

  /** Resets the damage bonuses when a new fight begins. There is one each evening. */
  beginFight(): void {
    if (this.lastFight === this.worldBossOverTimer) return;
    this.lastFight = this.worldBossOverTimer;
    for (const kind of Object.values(InspireKind)) this.bufferCount[kind] = 0;
    this.playerList = [];
  }

  // ---- damage bonuses

  /** Returns the table row of the next damage bonus, or of the last one if all are bought. */
  findCountByInspireVO(type: number): InspireCfg {
    const rows = singleton(CampDB).getTypeInspireArr(type);
    return rows[this.bufferCount[type]!] ?? rows.at(-1)!;
  }

  /** The hero's damage bonus, in percent. */
  get damageBonus(): number {
    return Object.values(InspireKind).reduce(
      (sum, kind) => sum + this.bufferCount[kind]! * percentOf(this.findCountByInspireVO(kind)),
      0,
    );
  }
}

export const percentOf = ({ buffId }: InspireCfg): number =>
  Math.trunc(accMul($DD.Buff[buffId]!.effectvalue1, 100));
