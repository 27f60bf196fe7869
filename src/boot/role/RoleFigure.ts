import type { DisplayObject } from '#engine/DisplayObject';
import { Global } from '#framework/clock/Global';
import { tickMgr } from '#framework/clock/tickMgr';
import { ResPrefix } from '#framework/util/resourceNames';
import { $DD } from '#tables/DD';
import type { ActionInfo } from '#world/render/ActionInfo';
import { BaseRender } from '#world/render/BaseRender';
import type { FrameInfo } from '#world/render/FrameInfo';
import { ResBitmap } from '#world/render/ResBitmap';

const STAND = 0;

/** A hero who stands on a screen and looks at the player. */
export class RoleFigure extends BaseRender {
  private readonly body = new ResBitmap();
  private action!: ActionInfo;

  show(parent: DisplayObject, gender: number): void {
    const name = `NA1${gender}_ui`;
    const look = $DD.pst[name]!;
    this.action = look.frames[STAND]!;
    this.body.res = look.getUnitRes(ResPrefix.Cloth + name);
    this.resetTime(Global.now);
    parent.addChild(this.body);
    tickMgr.add(this.tick, this);
  }

  hide(): void {
    tickMgr.remove(this.tick, this);
    this.body.removedFromParent();
  }

  private tick(): void {
    this.onData(this.action, Global.now);
    this.doRender(Global.now);
  }

  protected override renderFrame({ f }: FrameInfo, now: number): void {
    this.f = f;
    this.body.draw(this, now);
  }

  protected override doComplete(): void {}
}
