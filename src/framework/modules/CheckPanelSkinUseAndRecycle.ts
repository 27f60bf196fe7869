import { Global } from '../clock/Global';
import { traceRelease } from '../log/log';
import { pushOnce } from '../values/lists';
import type { Mediator } from './Mediator';

/** Releases UI packages that no screen has used for 20 seconds. Checked whenever a screen leaves the stage. */
export class CheckPanelSkinUseAndRecycle {
  private readonly delay = 20_000;
  /** Screens that use each loaded UI package, by the name of the package. */
  private readonly ResSkinMap = new Map<string, Mediator<unknown>[]>();

  add(mediator: Mediator<unknown>): void {
    const { uiPkgName } = mediator.view;
    const users = this.ResSkinMap.get(uiPkgName) ?? [];
    this.ResSkinMap.set(uiPkgName, users);
    pushOnce(users, mediator);
  }

  check(): void {
    const limit = Global.now - this.delay;
    for (const [name, users] of this.ResSkinMap) {
      if (!users.every((mediator) => mediator.isIdleSince(limit))) continue;
      while (users.length > 0) users.pop()!.destroyResSkin();
      traceRelease(`d == ${name}`);
      this.ResSkinMap.delete(name);
    }
  }
}
