import type { Canvas } from '@napi-rs/canvas';
import type { Cell } from '../../common/Cell';
import type { Context } from '../../common/canvas';
import { finish } from '../../common/finish';
import { type Moment, phaseOf } from '../actions';
import type { Pictures } from '../Figure';
import { View } from '../View';

/** Paints a mount whose back is at the origin, where the rider's feet are. */
export interface MountPainter {
  paint(context: Context, view: View, phase: number): void;
  /** Light that lies behind it and has no outline. */
  glow(context: Context, view: View, phase: number): void;
}

/** What one flies on; it is drawn under the rider. */
export class Mount implements Pictures {
  constructor(
    readonly cell: Cell,
    private readonly painter: MountPainter,
  ) {}

  paint(moment: Moment): Canvas {
    const { cell, painter } = this;
    const view = new View(moment.direction);
    const phase = phaseOf(moment);
    const body = finish(
      cell.paint((context) => painter.paint(context, view, phase)),
      {
        top: cell.foot.y - 40 * cell.scale,
        bottom: cell.foot.y + 50 * cell.scale,
        edge: cell.edge,
      },
    );
    return cell.paint((context) => {
      painter.glow(context, view, phase);
      context.resetTransform();
      context.drawImage(body, 0, 0);
    });
  }
}
