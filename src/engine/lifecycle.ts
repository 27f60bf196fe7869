import { EventDispatcher } from './EventDispatcher';

/** Tells once for each change when the page goes to the background ("pause") and when it is back ("resume"). */
class Lifecycle extends EventDispatcher {
  private hidden = false;

  watch(page: Document): void {
    page.addEventListener('visibilitychange', () => this.change(page.hidden));
  }

  change(hidden: boolean): void {
    if (hidden === this.hidden) return;
    this.hidden = hidden;
    this.dispatch(hidden ? 'pause' : 'resume');
  }
}

export const lifecycle = new Lifecycle();
