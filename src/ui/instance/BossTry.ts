import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import type { Fight } from './Fight';
import { Fights } from './Fights';

const LEAVE = 3006;
/** Id under which the alert remembers that the player does not want to be asked before leaving. */
const LEAVE_ALERT = 4;

/**
 * Base of fights against a boss whose health many players wear down, each in attempts of their own. Rewards depend on
 * the damage, also if the player leaves early.
 */
export abstract class BossTry implements Fight {
  abstract readonly mapType: number;
  abstract readonly timeLimit: number;

  /** Requests the result from the server. */
  abstract timeOut(): void;
  /** Returns the hero to its field. */
  protected abstract leave(): void;

  exit(byButton?: 1): void {
    if (!byButton) this.leave();
    else {
      singleton(Fights).askInFight(CodeUtil.getMsg(LEAVE), () => this.timeOut(), {
        alertDefine: LEAVE_ALERT,
      });
    }
  }
}
