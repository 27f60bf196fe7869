import type { Canvas } from '@napi-rs/canvas';
import type { Cell } from '../common/Cell';
import type { Context } from '../common/canvas';
import { mix } from '../common/colours';
import { type Place, strokeLine, withGlow } from '../common/shapes';
import { type Moment, phaseOf } from './actions';
import type { Figure, Head } from './Figure';
import type { Direction } from './View';

/** The eight trigrams: broken and whole lines from the middle outwards. */
const trigrams = ['111', '011', '101', '001', '110', '010', '100', '000'];

/** A figure with a burning rim and a ring of signs that turns round its feet. */
export class Boss implements Figure {
  constructor(
    private readonly figure: Figure,
    private readonly colour: string,
  ) {}

  get cell(): Cell {
    return this.figure.cell;
  }

  paint(moment: Moment): Canvas | undefined {
    const body = this.figure.paint(moment);
    if (!body) return undefined;
    // An eighth of a turn looks like none, so the last picture leads back to the first.
    const turn = phaseOf(moment) / 8;
    return this.cell.paint((context) => {
      this.paintRing(context, turn);
      withGlow(context, mix(this.colour, '#ffd27a', 0.55), 9, () => {
        context.resetTransform();
        context.drawImage(body, 0, 0);
      });
    });
  }

  castPoint(direction: Direction): Place {
    return this.figure.castPoint(direction);
  }

  head(): Head {
    return this.figure.head();
  }

  private paintRing(context: Context, turn: number): void {
    const pale = mix(this.colour, '#fff2c8', 0.6);
    context.save();
    context.scale(1, 0.42);
    context.rotate(turn);
    for (const [radius, width] of [
      [50, 2.4],
      [46, 1],
      [31, 1.6],
    ] as const) {
      context.beginPath();
      context.arc(0, 0, radius, 0, 2 * Math.PI);
      strokeLine(context, pale, width);
    }
    for (const sign of trigrams) {
      context.rotate(Math.PI / 4);
      [...sign].forEach((whole, line) => {
        const away = 35 + line * 3.6;
        context.beginPath();
        context.moveTo(-6, away);
        if (whole === '0') {
          context.lineTo(-1.6, away);
          context.moveTo(1.6, away);
        }
        context.lineTo(6, away);
        strokeLine(context, pale, 1.7);
      });
    }
    context.restore();
  }
}
