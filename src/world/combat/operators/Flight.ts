import type { Point } from '#engine/geometry';
import { getTween } from '#engine/time/Tween';
import { Global } from '#framework/clock/Global';
import { Events } from '#framework/core/Events';
import { off, on } from '#framework/core/Facade';
import { getAngle, getDist } from '#framework/util/geometry';
import { AniRender } from '../../render/AniRender';
import type { GUnit } from '../../units/GUnit';
import { AniController } from '../AniController';
import { trySendRealFire } from '../realFire';
import type { SkillContext } from '../SkillContext';

const MS_PER_PIXEL = 2;

/**
 * A projectile on its way to the target's position at the time of the shot. It hits on arrival, whether it is drawn or
 * not. It goes on when the cast has ended, but not when the map changes.
 */
export class Flight {
  private effect = 0;

  constructor(
    private readonly context: SkillContext,
    caster: GUnit,
    target: GUnit,
    key: string | undefined,
  ) {
    const time = MS_PER_PIXEL * getDist(caster, target);
    Global.callLater(this.land, time, this);
    on(Events.MAP_CHANGE_STARTED, this.end, this);
    if (key) this.draw(key, caster, target, time);
  }

  /** Draws the projectile from the caster's chest to the target's. Its animation repeats until it arrives. */
  private draw(key: string, caster: GUnit, target: GUnit, time: number): void {
    const start = chestOf(caster);
    const end = chestOf(target);
    const ani = AniController.playAniByPosition(key, { ...start, loop: -1 });
    if (!ani) return;
    this.effect = ani.guid;
    ani.display.rotation = getAngle(start, end);
    // Projectiles that fly to the left are mirrored, so that they aren't upside down.
    if (end.x < start.x) ani.display.scaleY = -1;
    getTween(ani.display).to({ ...end }, time);
  }

  private land(): void {
    trySendRealFire(this.context);
    this.end();
  }

  private end(): void {
    Global.clearCallLater(this.land, this);
    off(Events.MAP_CHANGE_STARTED, this.end, this);
    AniRender.recycleByGuid(this.effect);
    this.context.recycle();
  }
}

function chestOf({ seenAt: { x, y }, hurtY }: GUnit): Point {
  return { x, y: y + hurtY };
}
