import type { GameEvent } from '#engine/EventDispatcher';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { mediatorExec, off, on, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { HpDTO } from '#framework/net/messages.generated';
import { upperLayers } from '#framework/upperLayers';
import { BossDB } from '#tables/boss/BossDB';
import type { PersonalBOSSCfg } from '#tables/boss/PersonalBOSSCfg';
import { $DD } from '#tables/DD';
import { MapManager } from '#world/map/MapManager';
import { MapType } from '#world/map/mapTypes';
import { FightController } from '#world/units/FightController';
import type { InstanceController } from '../instance/InstanceController';
import { showOverlay, whenMapIsLeft } from '../instance/instanceScreens';
import { furyOf, passedMarks } from './fury';
import { getBossService } from './services';

/** Of the bosses that the hero is strong enough for, the highest ones are worth a red dot. */
const WORTH_A_DOT = 3;

/** What is known of the bosses, and the fights with them. */
export class BossProxy implements InstanceController {
  /** How often the hero has beaten each of them today. */
  readonly personalBossInfos: Partial<Record<number, number>> = {};
  passedIds: readonly number[] = [];
  /** Whom the hero has gone to last. */
  personalBossID = 0;
  /** The marks in its hit points that the boss has come down to. */
  personalBossBloodData: string[] = [];

  // ---- the fight

  enterScene(): void {
    toggle(ScreenId.BOSS_FACE, 1);
    showOverlay(this);
    on(Events.UNIT_HP_CHANGED, this.updateHp, this);
    whenMapIsLeft(this.leaveScene);
  }

  readonly leaveScene = (): void => {
    off(Events.UNIT_HP_CHANGED, this.updateHp, this);
  };

  exit(): void {
    if (MapManager.mapType === MapType.PERSONAL_BOSS) getBossService()?.personalBossExit_C2S();
  }

  /** The boss that has come down to a mark gets furious anew. */
  updateHp({ data: { guid, curHp } }: GameEvent<HpDTO>): void {
    const marks = this.foughtBoss?.blood;
    const boss = singleton(FightController).getEntity(guid)?.monsterCfg;
    if (!marks || !boss || curHp <= 0) return;
    const ratio = curHp / boss.hp;
    const passed = new Set([...this.personalBossBloodData, ...passedMarks(marks, ratio)]);
    this.personalBossBloodData = [...passed];
    const fury = furyOf(marks, passed.size, ratio);
    mediatorExec(ScreenId.BOSS_FACE, false, 'updateNuqi', false, fury);
  }

  private get foughtBoss(): PersonalBOSSCfg | undefined {
    return MapManager.mapType === MapType.PERSONAL_BOSS
      ? $DD.PersonalBOSS[this.personalBossID]
      : undefined;
  }

  // ---- personal bosses

  personalTriesLeft({ id, times }: PersonalBOSSCfg): number {
    return times - (this.personalBossInfos[id] ?? 0);
  }

  getPersonalBossSteak(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.BOSS)) return false;
    return singleton(BossDB)
      .personalBossList.filter(isReached)
      .slice(-WORTH_A_DOT)
      .some((boss) => this.personalTriesLeft(boss) > 0);
  }
}

/** Whether the hero may fight a personal boss. */
export const isReached = ({ lv, rebirth }: PersonalBOSSCfg): boolean =>
  Core.hero!.level >= lv && Core.hero!.xiuxianTitle >= rebirth;
