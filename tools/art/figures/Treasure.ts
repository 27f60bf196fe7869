import type { Canvas } from '@napi-rs/canvas';
import type { Cell } from '../common/Cell';
import { type Context, paintCanvas } from '../common/canvas';
import { fade, INK, mix } from '../common/colours';
import { outline } from '../common/finish';
import { colourIcon } from '../common/icons';
import { disc, gradient, type Place, strokeLine, trace, withGlow } from '../common/shapes';
import { type Moment, phaseOf } from './actions';
import type { Figure, Head } from './Figure';
import { paintRadiance } from './Radiant';

/** Stages of the treasure's look: plain, gilded, and in flames. */
type Stage = 0 | 1 | 2;

const SIZE = 42;
const HEIGHT = 62;
const growth = [1, 1.24, 1.42] as const;
const { sin, cos, PI } = Math;

/** A magic object in its light, which floats up and down. It looks the same from all sides. */
export class Treasure implements Figure {
  private constructor(
    readonly cell: Cell,
    private readonly thing: Canvas,
    private readonly colour: string,
    private readonly stage: Stage,
  ) {}

  static async create(cell: Cell, icon: string, colour: string, stage: Stage): Promise<Treasure> {
    const size = Math.ceil(SIZE * growth[stage] * cell.scale);
    const margin = Math.ceil(5 * cell.scale);
    const picture = await colourIcon(icon, size);
    const plain = paintCanvas(size + 2 * margin, size + 2 * margin, (context) =>
      context.drawImage(picture, margin, margin),
    );
    const rimmed = stage ? outline(plain, 2.2 * cell.scale, '#ffd24a') : plain;
    return new Treasure(cell, outline(rimmed, 1.2 * cell.scale, '#2b1c38'), colour, stage);
  }

  paint(moment: Moment): Canvas {
    const { cell, thing, colour, stage } = this;
    const phase = phaseOf(moment);
    const wave = sin(phase);
    const size = thing.width / cell.scale;
    return cell.paint((context) => {
      context.translate(0, -HEIGHT - 6 * stage - wave * 3);
      paintRadiance(context, { colour, middle: { x: 0, y: 0 }, radius: 36 + 5 * stage, rings: 0 });
      if (stage === 2) {
        this.paintTrail(context, phase);
        this.paintFlames(context, phase);
      }
      if (stage) this.paintMount(context);
      context.rotate(wave * (moment.action === 'walk' ? 0.16 : 0.06));
      context.drawImage(thing, -size / 2, -size / 2, size, size);
      if (stage === 2) this.paintGems(context, phase);
    });
  }

  castPoint(): Place {
    return { x: 0, y: -HEIGHT };
  }

  head(): Head {
    return { x: 0, y: -HEIGHT, radius: SIZE / 2 };
  }

  /** Paints the golden wings that carry the treasure. They are larger at the last stage. */
  private paintMount(context: Context): void {
    const size = this.stage === 2 ? 1.2 : 0.92;
    for (const side of [-1, 1]) {
      const feathers = [
        [8, 24],
        [26, 20],
        [40, 6],
        [50, -16],
        [43, -8],
        [42, -22],
        [35, -10],
        [30, -18],
        [24, 2],
        [12, 14],
      ].map(([out, down]): Place => ({ x: side * out! * size, y: down! * size }));
      trace(context, feathers);
      context.fillStyle = gradient(context, [0, -22], [0, 26], '#fff8c8', '#ffc83a', '#b8681f');
      context.fill();
      strokeLine(context, mix('#8a4820', INK, 0.6), 1.5);
    }
  }

  private paintFlames(context: Context, phase: number): void {
    const tongues = 11;
    withGlow(context, this.colour, 5, () => {
      for (const [share, colour] of [
        [1, mix(this.colour, '#d0281a', 0.55)],
        [0.8, mix(this.colour, '#ff9a1f', 0.45)],
        [0.6, mix(this.colour, '#ffffff', 0.65)],
      ] as const) {
        const points: Place[] = [];
        for (let tongue = 0; tongue < tongues; tongue++) {
          const angle = (tongue * 2 * PI) / tongues;
          const long = 46 + 6 * sin(phase + tongue * 2.4) + 14 * Math.max(0, cos(angle));
          for (const [turn, far] of [
            [-0.26, 33],
            [0.08 * sin(phase + tongue), long],
          ] as const)
            points.push({
              x: sin(angle + turn) * far * share,
              y: -cos(angle + turn) * far * share,
            });
        }
        trace(context, points);
        context.fillStyle = colour;
        context.fill();
      }
    });
  }

  /** Paints sparks from the treasure down to the ground. */
  private paintTrail(context: Context, phase: number): void {
    for (let spark = 0; spark < 9; spark++) {
      const share = (spark + phase / (2 * PI)) / 9;
      const x = sin(share * 5 + 0.6) * 16 * share;
      const y = 30 + share * 44;
      disc(context, { x, y }, 9 * (1 - share) + 1, fade(this.colour, 0.75 * (1 - share)));
      disc(context, { x, y }, 4 * (1 - share) + 0.6, fade('#ffffff', 0.9 * (1 - share)));
    }
  }

  /** Paints three gems that circle around the treasure. */
  private paintGems(context: Context, phase: number): void {
    for (let gem = 0; gem < 3; gem++) {
      const angle = (phase + gem * 2 * PI) / 3;
      const place = { x: sin(angle) * 46, y: 8 + cos(angle) * 13 };
      disc(context, place, 6.4, INK);
      disc(context, place, 5.2, this.colour);
      disc(context, { x: place.x - 1.6, y: place.y - 1.8 }, 1.9, '#ffffff');
    }
  }
}
