import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { heapedCloud } from '../../common/clouds';
import { fade, GOLD } from '../../common/colours';
import { BRUSH } from '../../common/fonts';
import { disc, gradient, withGlow } from '../../common/shapes';
import { glow, line, type Point } from '../../maps/shapes';
import { between, pick, type Random, seededRandom } from '../../random';

const SIZE = [720, 1280] as const;
const TURN = Math.PI * 2;
/** The 28 lunar mansions of Chinese astronomy. */
const mansions = [...'角亢氐房心尾箕斗牛女虚危室壁奎娄胃昴毕觜参井鬼柳星张翼轸'];

/** Paints a night sky with the Milky Way above the clouds. */
export function paintHeavens(): Canvas {
  const [width, height] = SIZE;
  const random = seededRandom(31);
  return paintCanvas(width, height, (context) => {
    context.fillStyle = gradient(
      context,
      [0, 0],
      [0, height],
      '#070a2c',
      '#1b1e6a',
      '#3d3a9c',
      '#7a5cc0',
    );
    context.fillRect(0, 0, width, height);
    paintRiver(context, random);
    for (let star = 0; star < 420; star++) {
      const place = { x: random() * width, y: random() ** 1.3 * height };
      disc(context, place, between(random, 0.5, 2.1), fade('#ffffff', between(random, 0.3, 0.95)));
    }
    for (let star = 0; star < 26; star++) {
      paintStar(context, [random() * width, random() * height * 0.8], between(random, 5, 15));
    }
    for (const [x, y, size] of [
      [-220, 900, 620],
      [330, 870, 640],
      [-120, 1010, 600],
      [260, 1000, 660],
      [-200, 1120, 700],
      [300, 1110, 660],
    ] as const) {
      const cloud = heapedCloud(random, size, size * 0.56, { light: '#c9b8ff', shade: '#4a3fae' });
      context.drawImage(cloud, x, y);
    }
  });
}

/** Paints the night sky behind the results of a draw, dark at its upper and lower edges. */
export function paintResultSky(): Canvas {
  const [width, height] = [720, 660];
  return paintCanvas(width, height, (context) => {
    context.drawImage(paintHeavens(), 0, -180);
    context.fillStyle = gradient(
      context,
      [0, 0],
      [0, height],
      '#0a0828cc',
      '#1a104a66',
      '#0a0828e6',
    );
    context.fillRect(0, 0, width, height);
  });
}

/** Paints the Milky Way from the upper left to the lower right. */
function paintRiver(context: Context, random: Random): void {
  context.save();
  context.globalCompositeOperation = 'screen';
  for (let veil = 0; veil < 90; veil++) {
    const along = random();
    const place: Point = [
      along * 900 - 90 + between(random, -90, 90),
      along * 1050 - 60 + between(random, -110, 110),
    ];
    const colour = pick(random, ['#6a5cff', '#b45cff', '#4aa0ff', '#ff8ad0']);
    glow(context, place, between(random, 60, 170), [
      [0, fade(colour, 0.17)],
      [1, fade(colour, 0)],
    ]);
  }
  for (let star = 0; star < 900; star++) {
    const along = random();
    const spread = (random() + random() + random() - 1.5) * 190;
    const place = { x: along * 900 - 90 + spread, y: along * 1050 - 60 - spread * 0.7 };
    disc(context, place, between(random, 0.4, 1.6), fade('#ffffff', between(random, 0.2, 0.9)));
  }
  context.restore();
}

function paintStar(context: Context, [x, y]: Point, size: number): void {
  glow(context, [x, y], size * 1.6, [
    [0, 'rgba(210,220,255,.8)'],
    [1, 'rgba(160,170,255,0)'],
  ]);
  context.strokeStyle = '#ffffff';
  context.lineWidth = 1.4;
  line(context, [x - size, y], [x + size, y]);
  line(context, [x, y - size], [x, y + size]);
}

/** Rings of an astronomical instrument, which rotate against each other. */
export const starRings = {
  /** A ring as wide as the screen, with the names of all lunar mansions. */
  mansions: (size: number) =>
    paintRing(size, [1, 0.965, 0.815, 0.79], (context, radius) => {
      context.font = `${radius * 0.115}px "${BRUSH}"`;
      context.textAlign = 'center';
      context.textBaseline = 'middle';
      aroundRing(context, mansions.length, (index) => {
        context.fillStyle = index % 7 ? '#ffe9b0' : '#ffffff';
        context.fillText(mansions[index]!, 0, -radius * 0.89);
      });
      aroundRing(context, mansions.length * 3, (index) => {
        if (index % 3 !== 1) disc(context, { x: 0, y: -radius * 0.802 }, radius * 0.006, GOLD);
      });
    }),
  /** The celestial globe, in glass and gold. */
  globe: paintGlobe,
  /** A ring with eight places for prizes. */
  orbit: (size: number) =>
    paintRing(size, [1, 0.975], (context, radius) => {
      aroundRing(context, 72, (index) => {
        const length = index % 9 ? 0.03 : 0.07;
        line(context, [0, -radius * 0.965], [0, -radius * (0.965 - length)]);
      });
    }),
} satisfies Record<string, (size: number) => Canvas>;

function paintRing(
  size: number,
  circles: readonly number[],
  paint: (context: Context, radius: number) => void,
): Canvas {
  const radius = size / 2 - 12;
  return paintCanvas(size, size, (context) => {
    context.translate(size / 2, size / 2);
    withGlow(context, '#ffb84a', 10, () => {
      context.strokeStyle = GOLD;
      for (const [index, share] of circles.entries()) {
        context.lineWidth = index % 3 ? 2 : 5;
        context.beginPath();
        context.arc(0, 0, radius * share, 0, TURN);
        context.stroke();
      }
      context.lineWidth = 3;
      paint(context, radius);
    });
  });
}

function aroundRing(context: Context, count: number, paint: (index: number) => void): void {
  for (let index = 0; index < count; index++) {
    context.save();
    context.rotate((index * TURN) / count);
    paint(index);
    context.restore();
  }
}

function paintGlobe(size: number): Canvas {
  const random = seededRandom(5);
  const radius = size * 0.36;
  const hoop = (context: Context, tilt: number, from: number, to: number) => {
    context.save();
    context.rotate(tilt);
    context.scale(1, 0.3);
    context.beginPath();
    context.arc(0, 0, radius * 1.24, from, to);
    context.restore();
    for (const [width, colour] of [
      [0.05, '#4a2208'],
      [0.036, '#f2b53c'],
      [0.012, '#fff3c0'],
    ] as const) {
      context.lineWidth = size * width;
      context.strokeStyle = colour;
      context.stroke();
    }
  };
  return paintCanvas(size, size, (context) => {
    context.translate(size / 2, size / 2);
    glow(context, [0, 0], size / 2, [
      [0.6, 'rgba(150,190,255,.8)'],
      [1, 'rgba(120,110,255,0)'],
    ]);
    for (const tilt of [-0.45, 0.45]) hoop(context, tilt, Math.PI, TURN);
    const glass = context.createRadialGradient(
      -radius * 0.3,
      -radius * 0.35,
      radius * 0.1,
      0,
      0,
      radius,
    );
    for (const [at, colour] of [
      [0, '#9a6cff'],
      [0.45, '#4a36c8'],
      [0.85, '#1b1668'],
      [1, '#8fd8ff'],
    ] as const) {
      glass.addColorStop(at, colour);
    }
    disc(context, { x: 0, y: 0 }, radius, glass);
    context.save();
    context.clip();
    for (let star = 0; star < 260; star++) {
      const [turn, away] = [random() * 5, random()];
      const angle = turn + away * 4 + (star % 2) * Math.PI;
      const place = {
        x: Math.cos(angle) * away * radius,
        y: Math.sin(angle) * away * radius * 0.62,
      };
      disc(
        context,
        place,
        size * between(random, 0.002, 0.006),
        fade(star % 5 ? '#ffffff' : '#ffd98a', between(random, 0.4, 1)),
      );
    }
    glow(
      context,
      [0, 0],
      radius * 0.5,
      [
        [0, 'rgba(255,240,210,.95)'],
        [0.3, 'rgba(255,170,230,.45)'],
        [1, 'rgba(170,110,255,0)'],
      ],
      0.62,
    );
    for (let star = 0; star < 7; star++) {
      paintStar(
        context,
        [between(random, -0.7, 0.7) * radius, between(random, -0.7, 0.7) * radius],
        size * 0.022,
      );
    }
    context.restore();
    context.save();
    context.rotate(-0.6);
    context.fillStyle = 'rgba(255,255,255,.5)';
    context.beginPath();
    context.ellipse(0, -radius * 0.74, radius * 0.42, radius * 0.12, 0, 0, TURN);
    context.fill();
    context.restore();
    for (const tilt of [-0.45, 0.45]) hoop(context, tilt, 0, Math.PI);
  });
}
