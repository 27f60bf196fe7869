import type { Point } from '#engine/geometry';
import { cellOf } from '../../map/cells';
import type { WalkAction } from '../actions/WalkAction';
import { FollowerEntity } from './FollowerEntity';
import { ControlState } from './UnitEntity';

const LOOK_INTERVAL = 200;

/** Keeps a unit beside its owner that no rock and no water stops. */
export abstract class FloatingEntity extends FollowerEntity {
  protected override readonly stateHandler = {
    [ControlState.STANDBY]: this.faceOwner,
    [ControlState.MOVING]: this.actMoving,
  };
  /** How many columns to the left of its owner it floats, and as many rows above. */
  protected abstract readonly gap: number;
  protected abstract readonly walk: typeof WalkAction;

  protected override follow(_point: Readonly<Point>): void {
    this.changeState(ControlState.MOVING);
  }

  private actMoving(): void {
    const { owner, gap } = this;
    const unit = this.unit!;
    if (!owner || unit.moving) return;
    this.setAIDelay(LOOK_INTERVAL);
    const { x, y } = cellOf(owner);
    const here = cellOf(unit);
    if (here.x === x - gap && here.y === y - gap) return;
    unit.moveToCell(x - gap, y - gap, this.walk);
  }
}
