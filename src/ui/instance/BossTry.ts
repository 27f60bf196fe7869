import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import type { AlertParams } from '#framework/upperLayers';
import type { ItemVO } from '#tables/items/ItemVO';
import { Answer } from '../alert/AlertMediator';
import { hideAlert, showAlert } from '../alert/alert';
import type { Fight } from './Fight';
import { Fights } from './Fights';

const LEAVE = 3006;
/** The player may have the question before leaving answered for good. */
const LEAVE_QUESTION = 4;

/** One try at a boss whom others wear down, too. It brings something by the harm that is done, also to who leaves early. */
export abstract class BossTry implements Fight {
  abstract readonly mapType: number;
  abstract readonly timeLimit: number;
  private question: AlertParams | undefined;

  /** Asks the server for the result. */
  abstract timeOut(): void;
  /** Leads the hero back. */
  protected abstract leave(): void;

  exit(byButton?: 1): void {
    if (!byButton) this.leave();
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
