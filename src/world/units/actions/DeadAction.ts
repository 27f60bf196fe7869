import type { DisplayObject } from '#engine/display/DisplayObject';
import { quadIn, sineOut } from '#engine/time/ease';
import { getTween, removeTweens } from '#engine/time/Tween';
import { Core } from '#framework/core/Core';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { pointPolarAdd } from '#framework/util/geometry';
import { AniController } from '../../combat/AniController';
import { MapManager } from '../../map/MapManager';
import { faceToAngel2 } from '../../render/FaceToUtils';
import { FightController } from '../FightController';
import type { GUnit } from '../GUnit';
import { UnitState } from '../UnitState';
import { smokeOf } from './smokeOf';
import { UnitAction } from './UnitAction';

const KNOCK_BACK = 64;
const FALL_MS = 200;
const FADE_MS = 200;
/** Degrees by which the body tips over, and heights of its flight and of its bounce in pixels */
const FALL_DEGREES = 78;
const THROW = -24;
const BOUNCE = -5;
const BOUNCE_MS = 60;
const USUAL_HEIGHT = 110;
const MAX_TILT = 16;
/** Opacity of dead units that may revive */
const GHOST_ALPHA = 0.45;

/**
 * The death of a unit, which falls back and lies still. Monsters fade away. The hero returns to the start of the map.
 */
export class DeadAction extends UnitAction {
  private unit: GUnit | undefined;

  /** Only a revival ends this action. */
  override get canStop(): boolean {
    return false;
  }

  override start(unit: GUnit, now: number): void {
    super.start(unit, now);
    this.unit = unit;
    unit.state = UnitState.DYING;
    unit.moving = false;
    const { x, y } = pointPolarAdd(unit, KNOCK_BACK, KNOCK_BACK, faceToAngel2(unit.faceTo));
    topple(unit.uModel, x < unit.x ? -FALL_DEGREES : FALL_DEGREES);
    const fall = getTween(unit, undefined, true);
    if (unit.isMonster) {
      fall.to({ x, y }, FALL_MS).to({ alpha: 0 }, FADE_MS);
      leaveSmoke(unit, x, y);
    } else fall.to({ x, y, alpha: GHOST_ALPHA }, FALL_MS);
    fall.call(this.end, this);
  }

  override playComplete(): void {}

  private end(): void {
    const unit = this.unit!;
    this._isEnd = true;
    unit.state = UnitState.DEAD;
    if (unit.isMonster) singleton(FightController).removeEntity(unit.guid);
    else if (unit.guid === Core.hero?.id) returnToStart(unit.guid);
  }

  /** Puts the figure upright for a revived unit, or for the next one that uses it. */
  override onRecycle(): void {
    super.onRecycle();
    if (!this.unit) return;
    const { uModel } = this.unit;
    removeTweens(this.unit);
    removeTweens(uModel);
    uModel.rotation = uModel.y = 0;
    this.unit = undefined;
  }
}

/** Shows smoke in the colour of the monster, with a random size, tilt and side. */
function leaveSmoke(unit: GUnit, x: number, y: number): void {
  const smoke = AniController.playAniByPosition('soul', {
    x: x + unit.offsetX,
    y: y + unit.offsetY,
  })?.display;
  if (!smoke) return;
  const size = unit.bodyHeight / USUAL_HEIGHT;
  smoke.tint = smokeOf(unit.monsterCfg?.pak ?? '');
  smoke.scaleY = size * (0.85 + 0.4 * Math.random());
  smoke.scaleX = smoke.scaleY * (Math.random() < 0.5 ? 0.9 : -1.1);
  smoke.rotation = MAX_TILT * (2 * Math.random() - 1);
}

/** Throws the body up and over, so that it lands on its back and bounces. */
function topple(body: DisplayObject, degrees: number): void {
  getTween(body, undefined, true)
    .to({ rotation: degrees * 0.45, y: THROW }, FALL_MS * 0.45, sineOut)
    .to({ rotation: degrees, y: 0 }, FALL_MS * 0.55, quadIn)
    .to({ rotation: degrees * 0.9, y: BOUNCE }, BOUNCE_MS, sineOut)
    .to({ rotation: degrees, y: 0 }, BOUNCE_MS, quadIn);
}

function returnToStart(heroId: number): void {
  const cell = MapManager.rules.birthCell?.() ?? Core.currentMap?.birthPoint;
  if (cell) getProxySync(ServiceId.MAP)?.teleportTo(heroId, cell[0]!, cell[1]!);
}
