import { DisplayObject } from '#engine/display/DisplayObject';

/** One of the numbered layers that contain everything on the screen. */
export class GameLayer extends DisplayObject {
  constructor(readonly id: number) {
    super();
  }
}
