import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { ControlState } from '../units/control/UnitEntity';

/** Ends the countdown before a fight, and lets the hero attack. */
export function beginFight(): void {
  Core.unitEntity?.changeState(ControlState.STANDBY);
  dispatch(Events.FUBEN_COUNTDOWN_CLOSED);
}
