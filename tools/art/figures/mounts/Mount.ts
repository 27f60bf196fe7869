import type { Canvas } from '@napi-rs/canvas';
import type { Cell } from '../../common/Cell';
import type { Context } from '../../common/canvas';
import { finish } from '../../common/finish';
import { type Moment, phaseOf, STRIDE } from '../actions';
import type { Pictures } from '../Figure';
import { bob, SEAT } from '../saddle';
import { View } from '../View';

/** Paints one kind of mount. The origin of the canvas is the mount's back. */
export interface MountPainter {
  paint(context: Context, view: View, phase: number): void;
  /** Paints the parts in front of the rider: a head, or petals and clouds around the feet. */
  paintFront?(context: Context, view: View, phase: number): void;
  /** Paints the light behind the mount. It is a separate step, because light gets no outline. */
  glow(context: Context, view: View, phase: number): void;
}

/**
 * Pictures of a mount. The game draws the whole mount below the rider, and parts such as its head once more above the
 * rider. The pictures of these parts come last on the sheet.
 */
export class Mount implements Pictures {
  constructor(
    readonly cell: Cell,
    private readonly painter: MountPainter,
  ) {}

  paint(moment: Moment): Canvas {
    const { cell, painter } = this;
    const view = new View(moment.direction);
    const phase = phaseOf({ ...moment, pictures: STRIDE });
    const onBack = (context: Context) => context.translate(0, -SEAT - bob(phase));
    if (moment.picture >= STRIDE) {
      return this.finish((context) => {
        onBack(context);
        painter.paintFront?.(context, view, phase);
      });
    }
    const body = this.finish((context) => {
      onBack(context);
      painter.paint(context, view, phase);
    });
    return cell.paint((context) => {
      onBack(context);
      painter.glow(context, view, phase);
      context.resetTransform();
      context.drawImage(body, 0, 0);
    });
  }

  private finish(paint: (context: Context) => void): Canvas {
    const { foot, scale, edge } = this.cell;
    const [top, bottom] = [foot.y - 40 * scale, foot.y + 50 * scale];
    return finish(this.cell.paint(paint), { top, bottom, edge });
  }
}
