import type { DisplayObject } from '#engine/display/DisplayObject';
import { Global } from '#framework/clock/Global';
import { tickMgr } from '#framework/clock/tickMgr';

/** Moves a display object to and fro for a moment, in steps */
export abstract class Shake {
  /** Milliseconds between two steps. */
  protected gap = 30;
  protected target: DisplayObject | undefined;
  private shaking = false;
  private steps = 0;
  private lastStep = 0;

  setShakeUnit(target: DisplayObject): void {
    this.target = target;
  }

  /** Restarts the shake. Does nothing without a target. */
  shake(): void {
    if (!this.target) return;
    this.shaking = true;
    this.steps = 0;
    this.lastStep = Global.now;
    tickMgr.add(this.tick, this);
  }

  /** Ends the shake and puts the target back. */
  endShake(): void {
    if (!this.shaking) return;
    this.shaking = false;
    tickMgr.remove(this.tick, this);
    this.rest();
  }

  /** Moves the target. Steps are counted from 1. Returns false after the last one. */
  protected abstract step(count: number): boolean;

  protected rest(): void {
    this.place(0, 0);
  }

  protected place(x: number, y: number): void {
    this.target!.x = Math.trunc(x);
    this.target!.y = Math.trunc(y);
  }

  private tick(): void {
    if (Global.now < this.lastStep + this.gap) return;
    this.lastStep = Global.now;
    if (!this.step(++this.steps)) this.endShake();
  }
}
