import { DisplayObject } from '#engine/display/DisplayObject';

/** One of the numbered layers that everything on screen stands in. */
export class GameLayer extends DisplayObject {
  constructor(readonly id: number) {
    super();
  }
}
