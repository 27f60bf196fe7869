import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import type { AlertParams } from '#framework/upperLayers';
import { CampDB } from '#tables/camp/CampDB';
import type { ItemVO } from '#tables/items/ItemVO';
import { MapType } from '#tables/map/MapType';
import { Answer } from '#ui/alert/AlertMediator';
import { hideAlert, showAlert } from '#ui/alert/alert';
import type { Fight } from '#ui/instance/Fight';
import { Fights } from '#ui/instance/Fights';

const LEAVE = 3006;
/** The player may have the question before leaving answered for good. */
const LEAVE_QUESTION = 4;

/** One try at the boss that the camp is fighting now. It brings something by the harm that is done. */
export class CampDungeonFight implements Fight {
  readonly mapType = MapType.CAMP_DUNGEON;
  readonly timeLimit = singleton(CampDB).dungeonMs;
  private question: AlertParams | undefined;

  exit(byButton?: 1): void {
    if (!byButton) getProxySync(ServiceId.TRIBE)?.exitTribeFuben_C2S();
    else this.askToLeave();
  }

  private askToLeave(): void {
    this.question = {
      message: CodeUtil.getMsg(LEAVE),
      alertDefine: LEAVE_QUESTION,
      callback: (answer: Answer) => answer === Answer.YES && this.timeOut(),
    };
    showAlert(this.question);
  }

  timeOut(): void {
    getProxySync(ServiceId.TRIBE)?.tribeBossResult_C2S();
  }

  settled(isWin: boolean, rewards: readonly (ItemVO | undefined)[]): void {
    this.end();
    singleton(Fights).showResult(isWin, rewards);
  }

  /** There is nothing left to ask. */
  end(): void {
    if (this.question) hideAlert(this.question);
    this.question = undefined;
  }
}
