import type { Canvas } from '@napi-rs/canvas';
import type { Cell } from '../common/Cell';
import { paintCanvas } from '../common/canvas';
import { outline } from '../common/finish';
import { colourIcon } from '../common/icons';
import type { Place } from '../common/shapes';
import { type Moment, phaseOf } from './actions';
import type { Figure, Head } from './Figure';
import { paintRadiance } from './Radiant';

const SIZE = 42;
const HEIGHT = 62;

/** A thing of magic in its light, which sways in the air. All its sides look the same. */
export class Treasure implements Figure {
  private constructor(
    readonly cell: Cell,
    private readonly thing: Canvas,
    private readonly colour: string,
    private readonly rings: number,
  ) {}

  static async create(cell: Cell, icon: string, colour: string, rings: number): Promise<Treasure> {
    const size = Math.ceil(SIZE * cell.scale);
    const margin = Math.ceil(4 * cell.scale);
    const picture = await colourIcon(icon, size);
    const framed = paintCanvas(size + 2 * margin, size + 2 * margin, (context) =>
      context.drawImage(picture, margin, margin),
    );
    return new Treasure(cell, outline(framed, 1.2 * cell.scale, '#2b1c38'), colour, rings);
  }

  paint(moment: Moment): Canvas {
    const { cell, thing, colour, rings } = this;
    const wave = Math.sin(phaseOf(moment));
    const size = thing.width / cell.scale;
    return cell.paint((context) => {
      context.translate(0, -HEIGHT - wave * 3);
      paintRadiance(context, { colour, middle: { x: 0, y: 0 }, radius: 36, rings });
      context.rotate(wave * (moment.action === 'walk' ? 0.16 : 0.06));
      context.drawImage(thing, -size / 2, -size / 2, size, size);
    });
  }

  castPoint(): Place {
    return { x: 0, y: -HEIGHT };
  }

  head(): Head {
    return { x: 0, y: -HEIGHT, radius: SIZE / 2 };
  }
}
