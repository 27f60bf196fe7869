import type { Point } from '#engine/geometry';
import { cellOf } from '../../map/cells';
import type { WalkAction } from '../actions/WalkAction';
import { FollowerEntity } from './FollowerEntity';
import { ControlState } from './UnitEntity';

const UPDATE_MS = 200;

/** Keeps a floating unit beside its owner. Neither rocks nor water stop it. */
export abstract class FloatingEntity extends FollowerEntity {
  protected override readonly stateHandler = {
    [ControlState.STANDBY]: this.faceOwner,
    [ControlState.MOVING]: this.actMoving,
  };
  /** Distance from the owner in cells: the unit floats this many cells to the left of its owner, and as many up. */
  protected abstract readonly gap: number;
  protected abstract readonly walk: typeof WalkAction;

  protected override follow(_point: Readonly<Point>): void {
    this.changeState(ControlState.MOVING);
  }

  private actMoving(): void {
    const { owner, gap } = this;
    const unit = this.unit!;
    if (!owner || unit.moving) return;
    this.setAIDelay(UPDATE_MS);
    const { x, y } = cellOf(owner);
    const here = cellOf(unit);
    if (here.x === x - gap && here.y === y - gap) return;
    unit.moveToCell(x - gap, y - gap, this.walk);
  }
}
