/*
 * Drives a flight with one curve for the unit and one for each ghost. `leaveGhosts` and `addGhost`
 * call for each other until the time or the number of pictures runs out. A later picture gets only
 * the time that is left, so all land together, and they stay until the owner calls `stop`.
 */
import type { Point } from '#engine/geometry';
import { Global } from '#framework/clock/Global';
import { recyclable } from '#framework/core/recyclable';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { clamp } from '#framework/values/numbers';
import { isMirrored } from '../../render/FaceToUtils';
import type { GUnit } from '../GUnit';
import { Bezier } from './Bezier';
import { GhostImage } from './GhostImage';

const GHOSTS = 15;
const LAST_ALPHA = 1 / 32;

/** Moves a unit through the air. Fading pictures of the unit follow it, and arrive together with it. */
export class MultiShadow {
  private readonly beziers: Bezier[] = [];
  private readonly endTime: number;
  private readonly interval: number;
  private ghosts = 0;

  constructor(
    private readonly unit: GUnit,
    private readonly path: readonly Readonly<Point>[],
    duration: number,
    onComplete: () => void,
  ) {
    this.endTime = Global.now + duration;
    // 700 ms give a picture every 50 ms. 400 ms would give 28, which is raised to 40, so fewer
    // than 15 pictures appear.
    this.interval = clamp(Math.floor(duration / (GHOSTS - 1)), 40, 80);
    this.beziers.push(new Bezier(unit, path, duration, { onComplete }));
  }

  leaveGhosts(): void {
    Global.callLater(this.addGhost, this.interval, this);
  }

  /**
   * Recycles the pictures only, as the first curve's target is the unit itself. Emptying the list
   * keeps a second call from recycling a picture twice.
   */
  stop(): void {
    Global.clearCallLater(this.addGhost, this);
    for (const bezier of this.beziers) {
      bezier.stop();
      if (bezier.target instanceof GhostImage) bezier.target.recycle();
    }
    this.beziers.length = 0;
  }

  private addGhost(): void {
    const { unit, beziers } = this;
    const left = this.endTime - Global.now;
    if (left <= 0 || this.ghosts === GHOSTS) return;
    const ghost = recyclable(GhostImage);
    ghost.texture = unit.getBodyTexture();
    ghost.scaleX = isMirrored(unit.faceTo) ? -unit.scale : unit.scale;
    ghost.scaleY = unit.scale;
    // Falls from 15/16 for the first picture to 1/16 for the fifteenth, still above `LAST_ALPHA`.
    ghost.alpha = (GHOSTS - this.ghosts) / (GHOSTS + 1);
    layerTree.getLayer(this.layer)?.addChild(ghost);
    beziers.push(new Bezier(ghost, this.path, left, { alpha: LAST_ALPHA }));
    this.ghosts++;
    this.leaveGhosts();
  }

  /** Layer of the trail: behind a unit that comes nearer, otherwise in front of it */
  private get layer(): number {
    const comesNearer = [0, 1, 7].includes(this.unit.faceTo);
    return comesNearer ? LayerId.EFFECTS_UNDER_UNITS : LayerId.EFFECTS;
  }
}
