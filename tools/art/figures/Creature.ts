import type { Canvas } from '@napi-rs/canvas';
import type { Cell } from '../common/Cell';
import { silhouette } from '../common/canvas';
import { finish } from '../common/finish';
import { colourIcon } from '../common/icons';
import { gradient, type Place } from '../common/shapes';
import { type Moment, phaseOf } from './actions';
import type { Figure, Head } from './Figure';
import { type Direction, View } from './View';

export interface CreatureLook {
  /** A colourful icon of the whole animal. */
  icon: string;
  size: number;
  /** Stored directions look to the right; an icon that looks to the left is flipped. */
  looksLeft?: boolean;
  /** How high it flies. */
  floats: number;
  /** What covers the icon when it is seen from behind. */
  back: [light: string, deep: string];
}

/** An animal from a single picture: it hops, leans, squashes and stretches. */
export class Creature implements Figure {
  private constructor(
    readonly cell: Cell,
    private readonly look: CreatureLook,
    private readonly front: Canvas,
    private readonly back: Canvas,
  ) {}

  static async create(cell: Cell, look: CreatureLook): Promise<Creature> {
    const front = await colourIcon(look.icon, Math.ceil(look.size * cell.scale));
    const back = fromBehind(front, look.back);
    return new Creature(cell, look, front, back);
  }

  paint(moment: Moment): Canvas {
    const { cell, look } = this;
    const view = new View(moment.direction);
    const { hop, ahead, lean, stretch } = move(moment, look.floats > 0);
    const flip = look.looksLeft ? -1 : 1;
    const body = cell.paint((context) => {
      context.translate(ahead * view.sine, ahead * view.cosine * 0.4 - hop - look.floats);
      context.rotate(lean);
      context.scale(flip / stretch, stretch);
      const picture = view.fromBehind ? this.back : this.front;
      context.drawImage(picture, -look.size / 2, -look.size * 0.94, look.size, look.size);
    });
    return finish(body, {
      top: cell.foot.y - (look.size + look.floats) * cell.scale,
      bottom: cell.foot.y,
      edge: cell.edge,
    });
  }

  castPoint(direction: Direction): Place {
    const { size, floats } = this.look;
    return new View(direction).project([0, size * 0.4, size * 0.5 + floats]);
  }

  head(): Head {
    const { floats, size } = this.look;
    return { x: 0, y: -floats - size * 0.47, radius: size * 0.36 };
  }
}

/** The same shape with its marks hardly showing: neither face nor eyes. */
function fromBehind(front: Canvas, colours: [string, string]): Canvas {
  const { width } = front;
  const shape = silhouette(front, (context) =>
    gradient(context, [width * 0.3, 0], [width * 0.7, width], ...colours),
  );
  const context = shape.getContext('2d');
  context.globalCompositeOperation = 'source-atop';
  context.globalAlpha = 0.4;
  context.drawImage(front, 0, 0);
  return shape;
}

function move(moment: Moment, flies: boolean) {
  const { action, picture } = moment;
  const wave = Math.sin(phaseOf(moment));
  if (action === 'attack') {
    return {
      hop: [0, 0, -1, 8, 4, 0][picture]!,
      ahead: [0, -8, -11, 20, 15, 5][picture]!,
      lean: [0, -0.16, -0.22, 0.2, 0.12, 0][picture]!,
      stretch: [1, 0.88, 0.84, 1.12, 1.05, 1][picture]!,
    };
  }
  if (action === 'walk') {
    const up = Math.abs(wave);
    return {
      hop: up * (flies ? 4 : 9),
      ahead: 0,
      lean: wave * 0.06,
      stretch: 1 + (up - 0.5) * 0.14,
    };
  }
  return { hop: flies ? wave * 4 : 0, ahead: 0, lean: 0, stretch: 1 + wave * 0.03 };
}
