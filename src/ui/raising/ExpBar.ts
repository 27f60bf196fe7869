import { DisplayObject } from '#engine/display/DisplayObject';
import type { UIObject } from '#engine/ui/UIObject';
import { Global } from '#framework/clock/Global';
import { showAniEffect } from '#world/render/showAniEffect';

const WIDTH = 516;
const HEIGHT = 22;
const RUN_MS = 500;
/** Vertical centre of the bar. The light at its end extends beyond the edges. */
const MIDDLE = HEIGHT / 2;

/**
 * Bar with a companion's experience, as light that streams along it. It is drawn into a holder of 516 × 22 pixels
 * (`levelPage` in `src/layouts/kit.ts`). The page with the bar has to call `open` and `close` whenever it opens and
 * closes itself.
 */
export class ExpBar {
  /** Number of times that the bar will still run full before it stops. */
  sweeps = 0;
  private readonly fill = new DisplayObject();
  private readonly clip = { x: 0, y: 0, width: 0, height: HEIGHT };
  private readonly end = new DisplayObject();
  private line = 0;
  private blink = 0;

  constructor(holder: UIObject) {
    holder.display.addChild(this.fill);
    holder.display.addChild(this.end);
    this.width = 0;
  }

  open(): void {
    const pos = { x: 0, y: MIDDLE };
    this.line = showAniEffect(true, this.line, 'expline', { parent: this.fill, pos, loop: -1 });
    this.blink = showAniEffect(true, this.blink, 'expblink', { parent: this.end, pos, loop: -1 });
  }

  close(): void {
    this.stop();
    this.line = showAniEffect(false, this.line, '');
    this.blink = showAniEffect(false, this.blink, '');
  }

  /** Fills the bar at once to a share from 0 to 1. */
  show(share: number): void {
    this.stop();
    this.width = widthOf(share);
  }

  /** Lets the bar grow to a new share, from 0 to 1. After a level-up it first fills up and then starts again. */
  run(share: number, sweeps = 0): void {
    this.stop();
    this.sweeps = sweeps;
    this.runOn(share);
  }

  private runOn(share: number): void {
    const { sweeps } = this;
    if (sweeps === 0) {
      Global.getTween(this).to({ width: widthOf(share) }, RUN_MS);
      return;
    }
    const duration = Math.trunc((RUN_MS / (share + sweeps)) * share);
    Global.getTween(this)
      .to({ width: WIDTH }, duration)
      .call(() => {
        this.sweeps--;
        this.width = 0;
        this.runOn(share);
      });
  }

  private stop(): void {
    Global.removeTweens(this);
    this.sweeps = 0;
  }

  get width(): number {
    return this.clip.width;
  }
  set width(value: number) {
    this.clip.width = value;
    // An empty bar is hidden, because a mask without an area cannot be drawn.
    this.fill.visible = this.end.visible = value > 0;
    this.fill.mask = this.clip;
    this.end.x = value;
  }
}

const widthOf = (share: number): number => Math.floor(Math.min(share, 1) * WIDTH);
