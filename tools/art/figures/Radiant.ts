import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../common/canvas';
import { fade, mix } from '../common/colours';
import { type Place, strokeLine, withGlow } from '../common/shapes';
import { glow } from '../maps/shapes';
import type { Moment } from './actions';
import type { Pictures } from './Figure';

export interface Radiance {
  colour: string;
  middle: Place;
  radius: number;
  /** Number of light rings behind the figure: one for an upgraded look, two for a highly upgraded one. */
  rings: number;
}

/** Adds a glow with rings of light behind another figure's pictures. */
export class Radiant implements Pictures {
  constructor(
    private readonly figure: Pictures,
    private readonly radiance: Radiance,
  ) {}

  get cell() {
    return this.figure.cell;
  }

  paint(moment: Moment): Canvas | undefined {
    const picture = this.figure.paint(moment);
    if (!picture) return undefined;
    const { cell, radiance } = this;
    return paintCanvas(cell.width, cell.height, (context) => {
      context.translate(cell.foot.x, cell.foot.y);
      context.scale(cell.scale, cell.scale);
      paintRadiance(context, radiance);
      context.resetTransform();
      context.drawImage(picture, 0, 0);
    });
  }
}

const RAYS = 16;

export function paintRadiance(context: Context, { colour, middle, radius, rings }: Radiance): void {
  const pale = mix(colour, '#ffffff', 0.6);
  context.save();
  context.translate(middle.x, middle.y);
  glow(context, [0, 0], radius, [
    [0, fade(pale, 0.2 + 0.2 * rings)],
    [0.6, fade(colour, 0.16 * rings)],
    [1, fade(colour, 0)],
  ]);
  withGlow(context, colour, radius * 0.06, () => {
    for (let ring = 0; ring < rings; ring++) {
      context.beginPath();
      context.arc(0, 0, radius * (0.82 - 0.14 * ring), 0, 2 * Math.PI);
      strokeLine(context, fade(mix(colour, pale, 0.5), 0.7), radius * (0.045 - 0.015 * ring));
    }
    paintRays(context, radius, pale);
  });
  context.restore();
}

/** Paints rays of alternating length from the outer ring outwards. */
function paintRays(context: Context, radius: number, colour: string): void {
  context.fillStyle = fade(colour, 0.8);
  for (let ray = 0; ray < RAYS; ray++) {
    context.save();
    context.rotate((ray * 2 * Math.PI) / RAYS);
    context.beginPath();
    context.ellipse(0, -radius * 0.87, radius * 0.018, radius * (ray % 2 ? 0.05 : 0.09), 0, 0, 7);
    context.fill();
    context.restore();
  }
}
