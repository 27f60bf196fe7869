import { fade, mix } from '../../common/colours';
import { disc } from '../../common/shapes';
import type { EffectPainter } from '../effect';
import { ring } from '../light';

const RADIUS = 96;
const GLEAMS = 3;
const CENTRE = { x: 0, y: 0 };

/** A transparent bubble around a unit, with reflections along its edge. */
export const shielded =
  (colour: string): EffectPainter =>
  (context, progress) => {
    const film = context.createRadialGradient(0, 0, RADIUS * 0.45, 0, 0, RADIUS);
    film.addColorStop(0, fade(colour, 0.06));
    film.addColorStop(0.75, fade(colour, 0.26));
    film.addColorStop(1, fade(mix(colour, '#ffffff', 0.4), 0.6));
    disc(context, CENTRE, RADIUS, film);
    ring(context, RADIUS, 3, colour, 0.8);
    const turn = (2 * Math.PI) / GLEAMS;
    for (let gleam = 0; gleam < GLEAMS; gleam++) {
      const from = (gleam + progress) * turn;
      ring(context, RADIUS - 3, 6, mix(colour, '#ffffff', 0.6), 0.8, from, from + turn * 0.3);
    }
  };
