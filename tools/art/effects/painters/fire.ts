import type { Context } from '../../common/canvas';
import { fade } from '../../common/colours';
import { disc } from '../../common/shapes';
import { seededRandom } from '../../random';
import type { EffectPainter } from '../effect';
import { easeOut, glow, onGround, solid, swell } from '../light';

const TURN = Math.PI * 2;
const GROUND = { x: 0, y: 0 };

/** Layers of a flame from the outside in: colour, size and opacity. */
const LAYERS = [
  ['#d92a12', 1, 0.55],
  ['#ff7a1a', 0.78, 0.7],
  ['#ffc43a', 0.52, 0.85],
  ['#fff6c8', 0.28, 0.95],
] as const;

/** A small flame at a unit's feet. Many of them together still leave the ground visible. */
export const flicker: EffectPainter = (context, progress) => {
  context.scale(0.3, 0.34);
  paintFlames(context, progress, swell(progress, 0.25, 0.5));
};

/** A column of fire from the ground, higher than a hero. */
export const inferno: EffectPainter = (context, progress) => {
  context.scale(0.5, 0.3 + 0.5 * easeOut(progress * 2.5));
  paintFlames(context, progress, swell(progress, 0.15, 0.45));
};

const RING = 168;
/** Layers of the glow below a ring of flames, from the outside in: colour, width and opacity. */
const GLOW = [
  ['#c8200a', 40, 0.28],
  ['#ff5a14', 22, 0.55],
  ['#ffa62a', 11, 0.85],
  ['#fff2b0', 4, 1],
] as const;

/** Glowing ground below a ring of flames. */
export const fireRing: EffectPainter = (context, progress) => {
  const strength = swell(progress, 0.15, 0.5);
  const radius = RING * (0.55 + 0.45 * easeOut(progress * 3));
  onGround(context, () => {
    glow(context, GROUND, radius * 1.15, '#ff5a1f', strength * 0.5);
    solid(context, () => {
      for (const [colour, width, alpha] of GLOW) {
        context.strokeStyle = fade(colour, alpha * strength);
        context.lineWidth = width;
        context.beginPath();
        for (let step = 0; step <= 96; step++) {
          const angle = (step / 96) * TURN;
          const lick = Math.sin(angle * 9 + progress * 9) + Math.sin(angle * 14 - progress * 13);
          const reach = radius + 4.5 * lick;
          context.lineTo(reach * Math.cos(angle), reach * Math.sin(angle));
        }
        context.closePath();
        context.stroke();
      }
    });
  });
};

/** Flames that burn in a loop, small enough for the feet of a unit. */
export const burning: EffectPainter = (context, progress) => {
  context.scale(0.62, 0.5);
  paintFlames(context, progress, 0.85);
};

/**
 * Paints flames around the anchor. Their movement repeats exactly with each loop of the effect, so that no jump is
 * visible.
 */
function paintFlames(context: Context, progress: number, strength: number): void {
  const random = seededRandom(3);
  onGround(context, () => glow(context, GROUND, 66, '#ff6a1f', strength));
  for (const [colour, size, alpha] of LAYERS) {
    for (let tongue = -3; tongue <= 3; tongue++) {
      const phase = random() * TURN;
      const lick = 0.9 + 0.24 * Math.sin(progress * TURN + phase);
      const height = (150 - Math.abs(tongue) * 30) * size * strength * lick;
      const x = tongue * 15 * size + (random() - 0.5) * 8;
      const sway = Math.sin(progress * TURN * 2 + phase) * 9 * size;
      paintTongue(context, x, height, (20 + random() * 8) * size, sway, colour, alpha);
    }
  }
  for (let index = 0; index < 12; index++) {
    const rise = (random() + progress) % 1;
    const place = { x: (random() - 0.5) * 90 + Math.sin(rise * 8 + index) * 6, y: -rise * 175 };
    glow(context, place, 3 + random() * 4, '#ffb03a', swell(rise, 0.1, 0.9) * strength);
  }
}

function paintTongue(
  context: Context,
  x: number,
  height: number,
  width: number,
  sway: number,
  colour: string,
  alpha: number,
): void {
  const light = context.createLinearGradient(0, 4, 0, -height);
  light.addColorStop(0, fade(colour, alpha * 0.5));
  light.addColorStop(0.35, fade(colour, alpha));
  light.addColorStop(1, fade(colour, 0));
  context.fillStyle = light;
  context.beginPath();
  context.moveTo(x - width * 0.5, 2);
  context.bezierCurveTo(
    ...([x - width * 1.2, -height * 0.35] as const),
    ...([x - width * 0.2 + sway, -height * 0.55] as const),
    ...([x + sway * 1.4, -height] as const),
  );
  context.bezierCurveTo(
    ...([x + width * 0.5 + sway, -height * 0.5] as const),
    ...([x + width * 1.1, -height * 0.35] as const),
    ...([x + width * 0.5, 2] as const),
  );
  context.quadraticCurveTo(x, 8, x - width * 0.5, 2);
  context.fill();
}

/** A falling ball of fire that bursts. */
export const meteor: EffectPainter = (context, progress) => {
  const landing = 0.8;
  const left = (1 - progress) / (1 - landing);
  if (left < 1) {
    onGround(context, () => glow(context, GROUND, 90 - 40 * left, '#ff8a2a', left));
    return;
  }
  context.translate(0, -20 - 330 * (1 - progress / landing));
  context.rotate(TURN / 4);
  context.scale(1.25, 1.25);
  fireball(context, (progress * 2) % 1);
};

/** A ball of fire that flies to the right with a trail of flames. */
export const fireball: EffectPainter = (context, progress) => {
  const random = seededRandom(17);
  for (let puff = 0; puff < 40; puff++) {
    const age = (puff / 40 + progress) % 1;
    const sway = Math.sin(age * 5 + random() * TURN) * 8 * age;
    const place = { x: 4 - age * 98, y: (random() - 0.5) * 24 * (1 - age * 0.7) + sway };
    const radius = (21 - 14 * age) * (0.7 + random() * 0.5);
    glow(context, place, radius, age < 0.4 ? '#ff9a2a' : '#e8381a', (1 - age) ** 1.5 * 0.55);
  }
  glow(context, GROUND, 48, '#ff6a1a', 0.8);
  const ball = context.createRadialGradient(7, -4, 1, 0, 0, 21);
  for (const [index, colour] of ['#fffdf0', '#fff0a0', '#ffc43a', '#ff8a1f'].entries()) {
    ball.addColorStop(index * 0.3, colour);
  }
  ball.addColorStop(1, fade('#ff6a1a', 0));
  solid(context, () => disc(context, GROUND, 21, ball));
};
