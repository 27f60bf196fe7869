import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import type { Fight } from './Fight';
import { Fights } from './Fights';

const LEAVE = 3006;
/** The player may have the question before leaving answered for good. */
const LEAVE_QUESTION = 4;

/** One try at a boss whom others wear down, too. It brings something by the harm that is done, also to who leaves early. */
export abstract class BossTry implements Fight {
  abstract readonly mapType: number;
  abstract readonly timeLimit: number;

  /** Asks the server for the result. */
  abstract timeOut(): void;
  /** Leads the hero back. */
  protected abstract leave(): void;

  exit(byButton?: 1): void {
    if (!byButton) this.leave();
    else {
      singleton(Fights).askToLeave(CodeUtil.getMsg(LEAVE), () => this.timeOut(), {
        alertDefine: LEAVE_QUESTION,
      });
    }
  }
}
