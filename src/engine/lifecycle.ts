import { EventDispatcher } from './EventDispatcher';

/**
 * Sends "pause" when the page goes to the background, and "resume" when it returns. Each is sent once for each change.
 */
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
