import type { Point } from '#engine/geometry';
import { getTween } from '#engine/time/Tween';
import { LayerId } from '#framework/layers/LayerId';
import { pointPolarAdd } from '#framework/util/geometry';
import { random2 } from '#framework/values/numbers';
import type { EffectEntry } from '#tables/skill/effectEntry';
import { type AniOptions, AniRender } from '../../render/AniRender';
import { AniController } from '../AniController';
import { EffectOperator } from './EffectOperator';

const DEFAULT_WIDTH = 392;
const DEFAULT_HEIGHT = 157;
/** Degrees without lights at each end of the arc around the magic circle */
const ARC_GAP = 20;
const LIGHTS_MS = 200;
const FADE_MS = 300;

/** Plays effects over a magic circle, which fades when most of them have ended, or when the cast ends */
export abstract class CircleOperator extends EffectOperator {
  private readonly circles: number[] = [];
  private readonly lights: number[] = [];

  protected override get layer(): number {
    return LayerId.EFFECTS;
  }

  protected showCircle(
    circle: EffectEntry | undefined,
    centre: Readonly<Point>,
    scale: number,
  ): void {
    if (circle) this.playOnGround(circle, { ...centre, scale }, this.circles);
  }

  /** Places lights around the circle, `margin` pixels inside the area of the skill. */
  protected showLights(
    light: EffectEntry | undefined,
    centre: Readonly<Point>,
    arc: number,
    margin: number,
  ): void {
    if (!light) return;
    const { rx, ry } = this.ellipse(margin);
    const step = Math.trunc((arc - 2 * ARC_GAP) / light.count);
    for (let i = 0; i < light.count; i++) {
      const place = pointPolarAdd(centre, rx, ry, ARC_GAP + i * step);
      this.callLater(random2(0, LIGHTS_MS), () =>
        this.playOnGround(light, { ...place, loop: -1 }, this.lights),
      );
    }
  }

  private playOnGround({ name }: EffectEntry, options: AniOptions, guids: number[]): void {
    const ani = AniController.playAniByPosition(name, options, LayerId.EFFECTS_UNDER_UNITS);
    if (!ani) return;
    ani.display.alpha = this.opacity;
    guids.push(ani.guid);
  }

  protected fadeCircle(): void {
    for (const guid of this.lights.splice(0)) AniRender.recycleByGuid(guid);
    for (const guid of this.circles.splice(0)) fadeOut(guid);
  }

  override onRecycle(): void {
    this.fadeCircle();
    super.onRecycle();
  }

  // ---- effects above the circle

  protected randomPoint(centre: Readonly<Point>): Point {
    const { rx, ry } = this.ellipse(20);
    return pointPolarAdd(centre, random2(10, rx), random2(10, ry), random2(0, 360));
  }

  /**
   * Returns the delay in milliseconds of an effect that belongs to a batch. Each batch starts `delay` after the
   * previous one.
   */
  protected batchStart(index: number, size: number, delay: number): number {
    return Math.floor(index / Math.max(1, size)) * Math.max(0, delay);
  }

  private ellipse(margin: number): { rx: number; ry: number } {
    const { width, rang } = this.context.skillCfg;
    return { rx: (width || DEFAULT_WIDTH) - margin, ry: (rang || DEFAULT_HEIGHT) - margin };
  }
}

function fadeOut(guid: number): void {
  const ani = AniRender.getRunningAni(guid);
  if (ani)
    getTween(ani.display)
      .to({ alpha: 0 }, FADE_MS)
      .call(AniRender.recycleByGuid, undefined, [guid]);
}
