import type { DisplayObject } from '#engine/display/DisplayObject';
import { Global } from '#framework/clock/Global';
import { Events } from '#framework/core/Events';
import { UnitState } from '../units/UnitState';
import { BaseRender } from './BaseRender';
import { getMirrorFace, isMirrored } from './FaceToUtils';
import type { ActionInfo } from './frames/ActionInfo';
import type { FrameInfo } from './frames/FrameInfo';
import type { ResBitmap } from './ResBitmap';

/** Members of a unit that its renderer uses */
export interface RenderedUnit {
  readonly state: number;
  /** Returns the action to show when the renderer has none of its own. */
  getActionInfo(): ActionInfo | undefined;
  /** Called when a frame with an event is shown, such as that of a hit */
  dispatchEvent(event: number, now: number): void;
  /** Called when the action has ended */
  playComplete(now: number): void;
  /** Called when a frame has been drawn */
  onRenderFrame(now: number): void;
}

/** Draws the parts of a unit, such as body and weapon, in the direction of its face. */
export class UnitRender extends BaseRender {
  actionInfo: ActionInfo | undefined;
  private unit!: RenderedUnit;
  /** Contains a bitmap for each part */
  private model!: DisplayObject;
  private face = 0;
  private loadedNum = 0;

  declare recycle: () => void;

  initialize(unit: RenderedUnit, model: DisplayObject): void {
    this.unit = unit;
    this.model = model;
    model.on(Events.TEXTURE_READY, this.countTexture, this);
    this.resetTime(Global.now);
  }

  get faceTo(): number {
    return this.face;
  }
  set faceTo(value: number) {
    if (value === this.face) return;
    this.face = value;
    this.loadedNum = 0;
  }

  /** Whether all parts have shown pictures for the direction in which the unit looks */
  get isResCompleted(): boolean {
    return this.loadedNum >= this.model.children.length;
  }

  doData(now: number): void {
    if (this.actionInfo) this.onData(this.actionInfo, now);
  }

  render(now: number): void {
    const action = this.actionInfo ?? this.unit.getActionInfo();
    if (!action) return;
    // A dead unit doesn't move, but drawing it keeps its pictures in memory.
    if (this.unit.state === UnitState.DEAD) {
      this.drawParts(now);
      return;
    }
    this.onData(action, now);
    this.doRender(now);
    this.catchUp(now);
  }

  /** Redraws the parts that have come into view, because they still show an old picture. */
  private catchUp(now: number): void {
    const { children } = this.model;
    for (let index = 0; index < children.length; index++) {
      const part = children[index] as ResBitmap;
      if (part.isBehind && !part.wasLeftOut) part.draw(this, now);
    }
  }

  /**
   * Draws a frame. Each part keeps its picture until the next one has loaded, or the unit would vanish when it first
   * does something.
   */
  protected override renderFrame({ a, d, f }: FrameInfo, now: number): void {
    this.a = a;
    this.f = f;
    this.d = d < 0 ? getMirrorFace(this.face) : d;
    if (d < 0) this.model.scaleX = isMirrored(this.face) ? -1 : 1;
    this.drawParts(now);
    this.unit.onRenderFrame(now);
  }

  private drawParts(now: number): void {
    for (const part of this.model.children as ResBitmap[]) {
      if (!part.draw(this, now)) part.texture = null;
    }
  }

  protected override dispatchEvent(event: number, now: number): void {
    this.unit.dispatchEvent(event, now);
  }

  protected override doComplete(now: number): void {
    this.unit.playComplete(now);
  }

  override onRecycle(): void {
    super.onRecycle();
    this.model.off(Events.TEXTURE_READY, this.countTexture, this);
    for (const part of this.model.children as ResBitmap[]) part.texture = null;
    this.actionInfo = undefined;
    this.face = 0;
    this.loadedNum = 0;
  }

  private countTexture(): void {
    if (this.isResCompleted) return;
    this.loadedNum++;
    if (this.isResCompleted) this.model.dispatch(Events.UNIT_RESOURCES_READY);
  }
}
