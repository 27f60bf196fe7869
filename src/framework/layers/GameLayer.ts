import { DisplayObject } from '#engine/DisplayObject';

/** One of the numbered layers that everything on screen stands in. */
export class GameLayer extends DisplayObject {
  constructor(readonly id: number) {
    super();
  }
}
