import { WalkAction } from './WalkAction';

/** The movement of a magic treasure, which never turns */
export class FabaoWalkAction extends WalkAction {
  protected override faceOf(): number {
    return 0;
  }
}
