import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { alarmClock } from '#framework/time/AlarmClock';
import { dailySteps } from './daily';
import { RequestQueue } from './RequestQueue';

/** Asks for every feature's daily state ten seconds after the server's midnight. */
export class AdditionRequest {
  private readonly queue = new RequestQueue();

  constructor() {
    alarmClock.addClock(0, 0, 10, () => this.refreshAll());
  }

  forceRefresh(): void {
    this.refreshAll();
  }

  refreshAll(): void {
    dispatch(Events.DAILY_REFRESH);
    this.queue.start(dailySteps(!!Core.hero?.dto));
  }
}
