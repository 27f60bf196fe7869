import { DisplayObject } from '#engine/DisplayObject';
import { Global } from '#framework/clock/Global';
import { tickMgr } from '#framework/clock/tickMgr';
import { recyclable } from '#framework/core/recyclable';
import { DepthSprite } from '#framework/layers/DepthSprite';
import { ResPrefix } from '#framework/util/resourceNames';
import { $DD } from '#tables/DD';
import type { PstInfo } from '#world/render/PstInfo';
import { ResBitmap } from '#world/render/ResBitmap';
import { type RenderedUnit, UnitRender } from '#world/render/UnitRender';
import { UnitShadow } from '#world/units/UnitShadow';

/** A figure that does one thing again and again. */
export class Figure extends DepthSprite implements RenderedUnit {
  readonly state = 1;
  readonly pst: PstInfo;
  private readonly model = new DisplayObject();
  private readonly render = recyclable(UnitRender);

  /** Heroes carry the weapon of their own name; on screens it lies behind them. */
  constructor(key: string, mount?: string) {
    super();
    this.pst = $DD.pst[key]!;
    this.addChild(new UnitShadow());
    this.addChild(this.model);
    if (mount) this.wear($DD.pst[mount]!, ResPrefix.Cloth + mount);
    this.wear(this.pst, ResPrefix.Cloth + key);
    if (key.startsWith('NA')) {
      const weapon = this.wear(this.pst, ResPrefix.Weapon + key);
      if (key.endsWith('_ui')) this.model.addChildAt(weapon, 0);
    }
    this.render.initialize(this, this.model);
    this.on('addedToStage', () => tickMgr.add(this.tick, this));
    this.on('removedFromStage', () => tickMgr.remove(this.tick, this));
  }

  get faceTo(): number {
    return this.render.faceTo;
  }
  set faceTo(value: number) {
    this.render.faceTo = value;
  }

  act(action: number): this {
    this.render.actionInfo = this.pst.frames[action];
    this.render.resetTime(Global.now);
    return this;
  }

  /** Stands still in one step of the action. */
  freeze(step: number): this {
    this.render.idx = step;
    this.render.playSpeed = 0;
    return this;
  }

  getActionInfo() {
    return this.pst.frames[0] ?? this.pst.frames[3];
  }

  dispatchEvent(): void {
    this.dispatch('hit');
  }
  playComplete(): void {}
  onRenderFrame(): void {}

  private wear(pst: PstInfo, folder: string): ResBitmap {
    const part = recyclable(ResBitmap);
    part.res = pst.getUnitRes(folder);
    return this.model.addChild(part);
  }

  private tick(): void {
    this.render.doData(Global.now);
    this.render.render(Global.now);
  }
}
