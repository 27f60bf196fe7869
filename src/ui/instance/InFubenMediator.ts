import { timerUtil } from '#framework/clock/timerUtil';
import type { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { mapsWhere } from '#world/map/mapRules';
import type { Fight } from './Fight';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.IN_FUBEN]: InFubenMediator;
  }
}

/** Overlay of all fights on their own maps: remaining time and leave button. */
export class InFubenMediator extends screen('infuben', 'InFuben', {
  includeIn: mapsWhere(({ hasNoExit }) => !hasNoExit),
}) {
  private fight: Fight | undefined;
  private endTime = 0;

  override afterAllReady(): void {
    this.skin.m_btnExit.onClick(() => this.fight?.exit(1));
  }

  showData(fight: Fight, timeLimit = 0): void {
    this.fight = fight;
    this.endTime = DateUtils.serverTime + timeLimit;
    const { m_clock } = this.skin;
    m_clock.visible = timeLimit > 0;
    m_clock.m_txtAim.text = fight.aim ?? '';
    timerUtil.remove(1000, this.tick, this);
    if (timeLimit <= 0) return;
    timerUtil.add(1000, this.tick, this);
    this.tick();
  }

  private tick(): void {
    const left = Math.max(0, this.endTime - DateUtils.serverTime);
    this.skin.m_clock.m_txtTime.text = formatCountDownTime(left);
    if (left > 0) return;
    timerUtil.remove(1000, this.tick, this);
    this.fight?.timeOut?.();
  }

  override sleep(): void {
    timerUtil.remove(1000, this.tick, this);
    this.fight = undefined;
    this.endTime = 0;
  }
}
