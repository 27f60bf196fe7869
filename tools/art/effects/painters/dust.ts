import type { Context } from '../../common/canvas';
import { fade } from '../../common/colours';
import { disc, type Place } from '../../common/shapes';
import { seededRandom } from '../../random';
import type { EffectPainter } from '../effect';
import { easeOut, FLATNESS, polar, solid } from '../light';

const PUFFS = 22;
const TURN = 2 * Math.PI;

/** A heavy object hits the ground: dust spreads and pebbles jump up. */
export const dust: EffectPainter = (context, progress) => {
  const random = seededRandom(5);
  const left = 1 - progress ** 1.5;
  solid(context, () => {
    for (let puff = 0; puff < PUFFS; puff++) {
      const place = polar((puff / PUFFS) * TURN + random() * 0.3, 34 + 74 * easeOut(progress));
      const radius = (11 + 11 * random()) * (0.6 + 0.7 * progress);
      const tone = puff % 3 ? '#e6d3ae' : '#b99a70';
      const y = place.y * FLATNESS - 14 * progress * random();
      cloud(context, { x: place.x, y }, 1.35 * radius, tone, 0.7 * left);
    }
    for (let pebble = 0; pebble < 9; pebble++) {
      const { x, y } = polar((pebble / 9) * TURN + random(), 26 + 80 * progress);
      const leap = (60 + 50 * random()) * progress * (1 - progress) * 2;
      disc(context, { x, y: y * FLATNESS - leap }, 2.5 + 2.5 * random(), fade('#6f5538', left));
    }
  });
};

/** Clouds have no outline, because overlapping ones would look like discs. */
function cloud(
  context: Context,
  place: Place,
  radius: number,
  tone: string,
  strength: number,
): void {
  const { x, y } = place;
  const haze = context.createRadialGradient(x, y, 0, x, y, radius);
  haze.addColorStop(0, fade(tone, strength));
  haze.addColorStop(0.45, fade(tone, strength * 0.7));
  haze.addColorStop(1, fade(tone, 0));
  disc(context, place, radius, haze);
}
