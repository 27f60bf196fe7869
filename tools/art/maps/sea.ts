import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../common/canvas';
import { fade, mix } from '../common/colours';
import { gradient, oval } from '../common/shapes';
import { between, type Random } from '../random';
import type { Area } from './Area';
import { glow, line, type Point } from './shapes';
import { paintWall } from './walls';

/** The sea around a map's islands or floor: water, ice, lava or an abyss. */
export interface Sea {
  near: string;
  far: string;
  /** Colour of the foam at the shore and on the waves. */
  foam: string;
  kind: 'waves' | 'ice' | 'lava' | 'abyss';
  /** Height of the land above the sea, and the colours of its rock. */
  drop: number;
  rock: readonly [light: string, dark: string];
  /** Objects on the sea, such as boats. */
  afloat?: readonly Canvas[];
}

/** Paints the sea, and the rocks that rise from it below the land. */
export function paintSea(context: Context, random: Random, sea: Sea, land: Area): void {
  const { width, height } = land;
  context.fillStyle = gradient(context, [0, 0], [width * 0.5, height], sea.near, sea.far);
  context.fillRect(0, 0, width, height);
  for (let patch = 0; patch < 220; patch++) {
    const tone = patch % 2 ? mix(sea.near, '#ffffff', 0.35) : mix(sea.far, '#000018', 0.4);
    const stops = [
      [0, fade(tone, 0.3)],
      [1, fade(tone, 0)],
    ] as const;
    glow(context, [random() * width, random() * height], between(random, 90, 340), stops, 0.4);
  }
  surfaces[sea.kind](context, random, sea, width, height);
  if (sea.kind !== 'abyss') paintShore(context, sea, land);
  paintWall(context, random, land, sea.drop, sea.rock);
}

function paintShore(context: Context, { foam, drop }: Sea, land: Area): void {
  const shore = paintCanvas(land.width, land.height, (surface) => {
    land.halo(surface, foam, 44, 0.1);
    land.halo(surface, foam, 17, 0.4);
  });
  context.drawImage(shore, 0, drop);
}

type Surface = (context: Context, random: Random, sea: Sea, width: number, height: number) => void;

const surfaces: Record<Sea['kind'], Surface> = {
  waves(context, random, { foam }, width, height) {
    context.lineCap = 'round';
    for (let wave = 0; wave < (width * height) / 2600; wave++) {
      const [x, y, half] = [random() * width, random() * height, between(random, 10, 34)];
      context.strokeStyle = fade(foam, between(random, 0.15, 0.5));
      context.lineWidth = between(random, 1.5, 3);
      context.beginPath();
      context.moveTo(x - half, y);
      context.quadraticCurveTo(x - half / 2, y - 6, x, y);
      context.quadraticCurveTo(x + half / 2, y + 5, x + half, y);
      context.stroke();
    }
  },
  ice(context, random, { foam }, width, height) {
    for (let crack = 0; crack < 120; crack++) {
      let at: Point = [random() * width, random() * height];
      let way = random() * Math.PI * 2;
      const path = [at];
      for (let bend = 0; bend < 7; bend++) {
        way += between(random, -0.7, 0.7);
        const length = between(random, 30, 80);
        at = [at[0] + Math.cos(way) * length, at[1] + Math.sin(way) * length * 0.5];
        path.push(at);
      }
      context.strokeStyle = fade(foam, between(random, 0.4, 0.9));
      context.lineWidth = between(random, 1.5, 4);
      line(context, ...path);
    }
    for (let gleam = 0; gleam < 260; gleam++) {
      const [x, y, half] = [random() * width, random() * height, between(random, 20, 70)];
      context.strokeStyle = 'rgba(255,255,255,.35)';
      context.lineWidth = between(random, 2, 7);
      line(context, [x, y], [x + half, y - half * 0.5]);
    }
  },
  /** Lava: plates of dark crust with a glow between them. */
  lava(context, random, { far, foam }, width, height) {
    for (let plate = 0; plate < (width * height) / 7000; plate++) {
      const place = { x: random() * width, y: random() * height };
      const [across, down] = [between(random, 16, 62), between(random, 7, 22)];
      oval(context, place, across + 5, down + 4, fade(foam, 0.55));
      oval(context, place, across, down, mix(far, '#2a1020', between(random, 0.5, 0.8)));
    }
  },
  /** An abyss: patches of mist. */
  abyss(context, random, { foam }, width, height) {
    for (let shred = 0; shred < 240; shred++) {
      const stops = [
        [0, fade(foam, 0.22)],
        [1, fade(foam, 0)],
      ] as const;
      glow(context, [random() * width, random() * height], between(random, 60, 260), stops, 0.22);
    }
  },
};
