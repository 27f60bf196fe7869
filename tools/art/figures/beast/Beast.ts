import type { Canvas } from '@napi-rs/canvas';
import type { Cell } from '../../common/Cell';
import { finish } from '../../common/finish';
import type { Place } from '../../common/shapes';
import type { Moment } from '../actions';
import type { Figure, Head } from '../Figure';
import { paintLayers } from '../Layer';
import { addSlashes } from '../slashes';
import { type Direction, View } from '../View';
import { BeastBody } from './BeastBody';
import type { BeastLook } from './BeastLook';
import { beastPose } from './beastPose';

/** An animal on four legs. */
export class Beast implements Figure {
  constructor(
    readonly cell: Cell,
    private readonly look: BeastLook,
  ) {}

  paint(moment: Moment): Canvas {
    const { cell, look } = this;
    const view = new View(moment.direction);
    const pose = beastPose(moment, look.stance);
    const layers = new BeastBody(view, look, pose).layers();
    const body = finish(
      cell.paint((context) => paintLayers(context, layers)),
      { top: cell.foot.y - 80 * cell.scale, bottom: cell.foot.y, edge: cell.edge },
    );
    if (!pose.claws) return body;
    const reach = pose.ahead + look.body.length + 28 + 2 * pose.neck;
    const slashes = { count: 3, size: pose.claws } as const;
    return addSlashes(cell, body, view, [0, reach, look.body.legs + 8], slashes);
  }

  castPoint(direction: Direction): Place {
    const { legs, length } = this.look.body;
    return new View(direction).project([0, length + 20, legs + 20]);
  }

  head(): Head {
    const pose = beastPose({ action: 'stand', picture: 0, pictures: 7, direction: 0 });
    const { x, y } = new BeastBody(new View(0), this.look, pose).head;
    return { x, y: y - 3, radius: 23 };
  }
}
