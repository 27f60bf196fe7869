import type { DisplayObject } from '#engine/display/DisplayObject';
import { BEFORE_ALL_OTHERS, type GameEvent } from '#engine/EventDispatcher';
import { ticker } from '#engine/time/ticker';
import type { Touch } from '#engine/touch/Touch';
import type { UIComponent } from '#engine/ui/UIComponent';

/** Time after which a screen is shown without the pictures that are still missing. */
const MAX_WAIT_MS = 1500;
/**
 * Time after opening in which a tap is ignored, because it may be the second half of a double tap on the button that
 * opened the screen or tab.
 */
const DOUBLE_TAP_MS = 400;

type Held = { alpha: number };

/**
 * Hides a screen or tab until its pictures have loaded, so that it appears as a whole. It also ignores the second tap
 * of a double tap, which the player meant for the previous screen.
 */
export class PictureWait {
  /** Hidden parts of the screen, with the opacity that they get back when they are shown. */
  private readonly held = new Map<Held, number>();
  private longestWait = 0;
  private newUntil = 0;

  constructor(private readonly page: DisplayObject & { ui: UIComponent | undefined }) {}

  start(parts: readonly Held[]): void {
    for (const part of parts) this.hold(part);
    this.longestWait = ticker.now + MAX_WAIT_MS;
    // Check the pictures in `ticker.layout`, which runs after lists have created their rows, and before anything is
    // drawn.
    ticker.layout.add(this.check, this);
    this.watchTaps();
  }

  /** Shows a popup at once, but still ignores the second tap of a double tap. */
  watchTaps(): void {
    this.newUntil = ticker.now + DOUBLE_TAP_MS;
    this.page.on('tap', this.ignoreTap, this, BEFORE_ALL_OTHERS, true);
  }

  /** Stops waiting, because the screen closes. */
  end(): void {
    this.show();
    this.page.off('tap', this.ignoreTap, this, true);
  }

  private show(): void {
    this.newUntil = ticker.now + DOUBLE_TAP_MS;
    for (const [part, alpha] of this.held) part.alpha = alpha;
    this.held.clear();
    ticker.layout.remove(this.check, this);
  }

  private ignoreTap(tap: GameEvent<Touch | undefined>): void {
    const isNew = ticker.now < this.newUntil && tap.data?.isSecondTap;
    if (isNew || this.held.has(this.page)) tap.stop();
  }

  private hold(part: Held): void {
    if (this.held.has(part)) return;
    this.held.set(part, part.alpha);
    part.alpha = 0;
  }

  private check(now: number): void {
    const { page } = this;
    if (page.isWhole || now >= this.longestWait) this.show();
    else if (!this.held.has(page)) this.holdShared();
  }

  /** After a change of tabs, also hides the parts outside the new tab whose pictures are still missing. */
  private holdShared(): void {
    for (const part of this.page.ui!.children) if (!part.display.isWhole) this.hold(part);
  }
}
