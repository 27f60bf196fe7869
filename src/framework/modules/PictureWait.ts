import type { DisplayObject } from '#engine/display/DisplayObject';
import { BEFORE_ALL_OTHERS, type GameEvent } from '#engine/EventDispatcher';
import { ticker } from '#engine/time/ticker';
import type { Touch } from '#engine/touch/Touch';
import type { UIComponent } from '#engine/ui/UIComponent';

/** On a bad line a page shows without the pictures that are still missing then. */
const PATIENCE_MS = 1500;
/** For so long the second of two quick taps may still be meant for the button that has opened the page or its tab. */
const NEW_MS = 400;

type Held = { alpha: number };

/**
 * Pages show as a whole, and so do their tabs: this holds them back until their pictures are there. A second tap on the
 * button that opens a page or a popup must not hit something in it that nobody has seen yet.
 */
export class PictureWait {
  /** The page or parts of it, with the alpha that they have then. */
  private readonly held = new Map<Held, number>();
  private longestWait = 0;
  private newUntil = 0;

  constructor(private readonly page: DisplayObject & { ui: UIComponent | undefined }) {}

  start(parts: readonly Held[]): void {
    for (const part of parts) this.hold(part);
    this.longestWait = ticker.now + PATIENCE_MS;
    // Lists have their rows then, and nothing is drawn yet.
    ticker.layout.add(this.check, this);
    this.watchTaps();
  }

  /** A popup shows at once, but takes no second tap either. */
  watchTaps(): void {
    this.newUntil = ticker.now + NEW_MS;
    this.page.on('tap', this.ignoreTap, this, BEFORE_ALL_OTHERS, true);
  }

  /** The page goes. */
  end(): void {
    this.show();
    this.page.off('tap', this.ignoreTap, this, true);
  }

  private show(): void {
    this.newUntil = ticker.now + NEW_MS;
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

  /** Tabs may have a list or a figure in common. */
  private holdShared(): void {
    for (const part of this.page.ui!.children) if (!part.display.isWhole) this.hold(part);
  }
}
