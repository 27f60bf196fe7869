import type { DisplayObject } from '#engine/display/DisplayObject';
import { guard } from '#engine/faults';
import type { Point } from '#engine/geometry';
import { Global } from '#framework/clock/Global';
import { tickMgr } from '#framework/clock/tickMgr';
import { recyclable } from '#framework/core/recyclable';
import { $DD } from '#tables/DD';
import { BaseRender } from './BaseRender';
import type { AniInfo } from './frames/AniInfo';
import type { FrameInfo } from './frames/FrameInfo';
import { LightBitmap } from './LightBitmap';
import { ResBitmap } from './ResBitmap';

/** Interval at which an effect advances while it is out of view */
const HIDDEN_STEP_MS = 200;

export interface AniOptions {
  /** Parent of the effect, which is added on top unless `childIdx` is given */
  parent?: DisplayObject;
  childIdx?: number;
  x?: number;
  y?: number;
  /** Position that overrides `x` and `y` */
  pos?: Readonly<Point>;
  scale?: number;
  /** Whether the effect starts at once */
  play?: boolean;
  /** Number of repetitions; -1 for an endless effect */
  loop?: number;
  /** Called with `params` at the end, but not if the effect is removed before */
  onCompleteFunc?: Function;
  /** Called with the effect after each step */
  onUpdateFunc?: (ani: AniRender) => unknown;
  thisObj?: unknown;
  params?: readonly unknown[];
  /** Whether the effect goes on when its display leaves the stage */
  noRemoveStageRecycle?: boolean;
}

/**
 * Plays an effect: `AniRender.getAni('upgrade', { parent, play: true })`. At its end, or when its display leaves the
 * stage, the object returns to its pool. To stop an effect later, keep its `guid`, never the object.
 */
export class AniRender extends BaseRender {
  static readonly runningAnis = new Map<number, AniRender>();
  private static lastGuid = 0;

  /** Unique for every effect that is played; 0 while the object is in its pool */
  guid = 0;
  aniInfo!: AniInfo;
  display!: ResBitmap;
  onCompleteFunc: AniOptions['onCompleteFunc'];
  onUpdateFunc: AniOptions['onUpdateFunc'];
  thisObj: unknown;
  params: readonly unknown[] = [];
  noRemoveStageRecycle = false;
  /** Time of the next step while the effect is out of view */
  private nextHiddenStep = 0;

  declare recycle: () => void;

  /** Returns an effect from the pool, or undefined if the table of effects lacks the key. */
  static getAni(key: string | number | undefined, options: AniOptions = {}): AniRender | undefined {
    const aniInfo = $DD.ani[key!];
    if (!aniInfo) return undefined;
    const ani = recyclable(AniRender);
    ani.guid = ++AniRender.lastGuid;
    AniRender.runningAnis.set(ani.guid, ani);
    ani.init(aniInfo, options);
    return ani;
  }

  static getRunningAni(guid: number): AniRender | undefined {
    return AniRender.runningAnis.get(guid);
  }

  static recycleByGuid(guid: number): void {
    AniRender.runningAnis.get(guid)?.recycle();
  }

  play(time = Global.now): void {
    this.playSpeed = 1;
    this.resetTime(time);
    tickMgr.add(this.render, this);
    if (!this.noRemoveStageRecycle) this.display.on('removedFromStage', this.recycle, this);
  }

  private init(aniInfo: AniInfo, options: AniOptions): void {
    const display = aniInfo.light ? LightBitmap.get(aniInfo.light) : recyclable(ResBitmap);
    display.res = aniInfo.getRes();
    this.aniInfo = aniInfo;
    this.display = display;
    this.onCompleteFunc = options.onCompleteFunc;
    this.onUpdateFunc = options.onUpdateFunc;
    this.thisObj = options.thisObj;
    this.params = options.params ?? [];
    this.noRemoveStageRecycle = options.noRemoveStageRecycle ?? false;
    this.loop = options.loop ?? 0;
    this.nextHiddenStep = 0;
    this.place(options);
    if (options.play) this.play();
  }

  private place({ parent, childIdx, scale = 1, pos, x = 0, y = 0 }: AniOptions): void {
    const { display } = this;
    display.x = pos?.x ?? x;
    display.y = pos?.y ?? y;
    display.scaleX = scale;
    display.scaleY = scale;
    parent?.addChildAt(display, childIdx ?? parent.children.length);
  }

  private render(): void {
    const { now } = Global;
    if (this.display.wasLeftOut && now < this.nextHiddenStep) return;
    this.nextHiddenStep = now + HIDDEN_STEP_MS;
    const { guid, idx } = this;
    this.onData(this.aniInfo.actionInfo, now);
    // If the effect has ended, the object may already play another one.
    if (this.guid !== guid) return;
    if (this.idx !== idx) this.onUpdateFunc?.call(this.thisObj, this);
    this.doRender(now);
    this.display.turn(now);
  }

  protected override renderFrame({ f }: FrameInfo, now: number): void {
    this.f = f;
    this.display.draw(this, now);
  }

  protected override doComplete(): void {
    const { guid, onCompleteFunc } = this;
    if (onCompleteFunc) guard(onCompleteFunc, this.thisObj, this.params);
    if (this.guid === guid) this.recycle();
  }

  override onRecycle(): void {
    super.onRecycle();
    AniRender.runningAnis.delete(this.guid);
    this.guid = 0;
    tickMgr.remove(this.render, this);
    this.display.off('removedFromStage', this.recycle, this);
    this.display.recycle();
    this.onCompleteFunc = undefined;
    this.onUpdateFunc = undefined;
    this.thisObj = undefined;
    this.params = [];
  }
}
