import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { screen } from '#framework/modules/screen';
import { ControlState } from '#world/units/control/UnitEntity';

const BOSS = 1;
const LENGTH_MS = 1500;

/** The breath before a fight. The hero waits until it is over. */
export class FubenReadyMediator extends screen('fubenwait', 'FubenWait') {
  startFubenReady(kind: number): void {
    this.skin.m_bossfuben.visible = kind === BOSS;
    this.skin.m_tiaozhan.visible = kind !== BOSS;
    Global.callLater(this.close, LENGTH_MS, this);
  }

  override sleep(): void {
    Global.clearCallLater(this.close, this);
    Core.unitEntity?.changeState(ControlState.STANDBY);
    dispatch(Events.FUBEN_COUNTDOWN_CLOSED);
  }
}
