import { fade, mix } from '../../common/colours';
import { seededRandom } from '../../random';
import type { EffectPainter } from '../effect';
import { easeOut, glow, spark, swell } from '../light';

const TURN = Math.PI * 2;

/** Fills an experience bar with light that streams to the right from the anchor. */
export function streamingLight(colour: string, width: number, height: number): EffectPainter {
  return (context, progress) => {
    const random = seededRandom(41);
    const body = context.createLinearGradient(0, -height / 2, 0, height / 2);
    body.addColorStop(0, mix(colour, '#ffffff', 0.55));
    body.addColorStop(0.45, colour);
    body.addColorStop(1, mix(colour, '#3a1a6a', 0.45));
    context.fillStyle = body;
    context.fillRect(0, -height / 2, width, height);
    context.beginPath();
    context.rect(0, -height / 2, width, height);
    context.clip();
    const wave = width / 4;
    for (let crest = -1; crest < 5; crest++) {
      const x = (crest + progress) * wave;
      const light = context.createLinearGradient(x, 0, x + wave, 0);
      light.addColorStop(0, fade('#ffffff', 0));
      light.addColorStop(0.75, fade('#ffffff', 0.42));
      light.addColorStop(0.9, fade('#ffffff', 0));
      context.fillStyle = light;
      context.fillRect(x, -height / 2, wave, height);
    }
    for (let index = 0; index < 26; index++) {
      const x = ((random() + progress) % 1) * width;
      const place = { x, y: (random() - 0.5) * height * 0.7 };
      glow(context, place, 2 + random() * 3, '#ffffff', 0.8);
    }
  };
}

/** Light at the end of the filled part of a progress bar */
export function tip(colour: string): EffectPainter {
  return (context, progress) => {
    const breath = 0.8 + 0.2 * Math.sin(progress * TURN);
    context.save();
    context.scale(0.5, 1);
    glow(context, { x: 0, y: 0 }, 24 * breath, colour, 1);
    context.restore();
    spark(context, { x: 0, y: 0 }, 20 * breath, colour, breath);
  };
}

/** Light that moves once across a box, with the anchor at its upper left corner. */
export function sweep(colour: string, width: number, height: number): EffectPainter {
  return (context, progress) => {
    const random = seededRandom(3);
    const strength = swell(progress, 0.15, 0.4);
    const front = width * (1.3 * easeOut(progress) - 0.1);
    context.save();
    context.beginPath();
    context.roundRect(0, 0, width, height, 12);
    context.fillStyle = fade(colour, 0.22 * strength);
    context.fill();
    context.strokeStyle = fade(mix(colour, '#ffffff', 0.5), strength);
    context.lineWidth = 3;
    context.stroke();
    context.clip();
    const light = context.createLinearGradient(front - 90, 0, front + 20, 0);
    light.addColorStop(0, fade(colour, 0));
    light.addColorStop(0.75, fade(mix(colour, '#ffffff', 0.6), 0.85 * strength));
    light.addColorStop(1, fade(colour, 0));
    context.transform(1, 0, -0.5, 1, height * 0.25, 0);
    context.fillStyle = light;
    context.fillRect(front - 90, 0, 110, height);
    context.restore();
    for (let index = 0; index < 14; index++) {
      const place = { x: random() * width, y: random() * height };
      const near = Math.max(0, 1 - Math.abs(place.x - front) / 110);
      spark(context, place, 6 + random() * 9, colour, near * strength);
    }
  };
}

/** A slow shimmer across a plate. */
export function shimmer(colour: string, width: number, height: number): EffectPainter {
  return (context, progress) => {
    const random = seededRandom(19);
    for (let index = 0; index < 10; index++) {
      const time = (random() + progress) % 1;
      const place = { x: (random() - 0.5) * width * 0.94, y: (random() - 0.5) * height * 0.8 };
      spark(context, place, 5 + random() * 8, colour, Math.max(0, Math.sin(time * TURN)));
    }
    context.beginPath();
    context.roundRect(-width / 2, -height / 2, width, height, height / 2);
    context.clip();
    const front = (progress * 1.5 - 0.7) * width;
    const light = context.createLinearGradient(front - 50, 0, front + 50, 0);
    light.addColorStop(0, fade(colour, 0));
    light.addColorStop(0.5, fade(mix(colour, '#ffffff', 0.6), 0.65));
    light.addColorStop(1, fade(colour, 0));
    context.transform(1, 0, -0.5, 1, 0, 0);
    context.fillStyle = light;
    context.fillRect(front - 50, -height / 2, 100, height);
  };
}
