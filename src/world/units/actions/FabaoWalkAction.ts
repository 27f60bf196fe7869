import { WalkAction } from './WalkAction';

/** A magic treasure floats along without turning. */
export class FabaoWalkAction extends WalkAction {
  protected override faceOf(): number {
    return 0;
  }
}
