import { FrameSteps } from '#framework/clock/FrameSteps';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { alarmClock } from '#framework/time/AlarmClock';
import { dailySteps } from './daily';
import { senders } from './requests';

/** Requests the daily state of all features ten seconds after the server's midnight. */
export class AdditionRequest {
  private readonly requests = new FrameSteps();

  constructor() {
    alarmClock.addClock(0, 0, 10, () => this.refreshAll());
  }

  forceRefresh(): void {
    this.refreshAll();
  }

  refreshAll(): void {
    dispatch(Events.DAILY_REFRESH);
    this.requests.start(senders(dailySteps(!!Core.hero?.dto)));
  }
}
