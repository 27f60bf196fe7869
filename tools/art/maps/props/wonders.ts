import type { Canvas } from '@napi-rs/canvas';
import type { Context } from '../../common/canvas';
import { GOLD, mix } from '../../common/colours';
import { gradient, oval } from '../../common/shapes';
import { between, seededRandom } from '../../random';
import { glow, line, type Point, polygon } from '../shapes';
import { prop } from './prop';

// Natural wonders. In each drawing, the origin is the middle of the object's lower edge.

/** A meteorite with glowing cracks. */
export function fallenStar(light: string): Canvas {
  return prop(
    330,
    270,
    (context) => {
      oval(context, { x: 0, y: -8 }, 140, 34, '#2a2048');
      context.fillStyle = gradient(context, [-90, -190], [100, 0], '#b8a8e0', '#5f4f8a', '#2a2048');
      polygon(
        context,
        [-104, -20],
        [-112, -104],
        [-60, -176],
        [14, -196],
        [84, -158],
        [112, -84],
        [96, -14],
        [0, 6],
      );
      context.fill();
      context.strokeStyle = light;
      context.lineWidth = 8;
      line(context, [-60, -176], [-28, -118], [-66, -66], [-40, -10]);
      line(context, [-28, -118], [40, -100], [84, -158]);
      line(context, [40, -100], [56, -40]);
    },
    (context) =>
      glow(context, [0, -90], 160, [
        [0, `${light}88`],
        [1, `${light}00`],
      ]),
  );
}

/** A small volcano, with light on its left side and rubble at its foot. */
export function volcano(): Canvas {
  const random = seededRandom(12);
  return prop(
    460,
    390,
    (context) => {
      oval(context, { x: 0, y: -14 }, 206, 30, '#1e1422');
      const slope = (from: number, to: number, ...shades: string[]) => {
        context.fillStyle = gradient(context, [from, -236], [to, 0], ...shades);
        context.beginPath();
        context.moveTo(from * 0.34, -232);
        context.bezierCurveTo(from * 0.46, -150, from * 0.66, -70, from, -18);
        context.bezierCurveTo(from * 0.7, 16, to * 0.7, 16, to, -18);
        context.bezierCurveTo(to * 0.66, -70, to * 0.46, -150, to * 0.34, -232);
        context.fill();
      };
      slope(-196, 196, '#b08a88', '#74545c', '#4a323e');
      // The shaded side of the volcano, and furrows on both sides
      context.fillStyle = 'rgba(26,14,34,.55)';
      context.beginPath();
      context.moveTo(66, -232);
      context.bezierCurveTo(90, -150, 129, -70, 196, -18);
      context.bezierCurveTo(150, 8, 90, 12, 40, 6);
      context.bezierCurveTo(70, -60, 22, -130, 26, -224);
      context.fill();
      for (const [top, foot, colour] of [
        [-50, -140, 'rgba(255,226,200,.3)'],
        [-32, -84, 'rgba(30,16,36,.35)'],
        [50, 146, 'rgba(20,10,28,.5)'],
      ] as const) {
        context.strokeStyle = colour;
        context.lineWidth = 9;
        context.beginPath();
        context.moveTo(top, -212);
        context.bezierCurveTo(top * 1.1, -140, foot * 0.7, -90, foot, -22);
        context.stroke();
      }
      const streams = [
        [-14, -34, 2, -26],
        [34, 60, 46, 92],
      ] as const;
      for (const [width, colour] of [
        [20, '#d8401f'],
        [12, '#ff9a3a'],
        [5, '#ffe27a'],
      ] as const) {
        context.strokeStyle = colour;
        context.lineWidth = width;
        for (const [top, left, right, foot] of streams) {
          context.beginPath();
          context.moveTo(top, -228);
          context.bezierCurveTo(left, -160, right, -90, foot, -14);
          context.stroke();
        }
      }
      // A broken rim around the crater
      oval(context, { x: 0, y: -232 }, 78, 25, '#2a1a28');
      oval(context, { x: -3, y: -236 }, 74, 22, '#a88284');
      oval(context, { x: 0, y: -235 }, 58, 15, '#7a1f1a');
      oval(context, { x: 0, y: -232 }, 52, 11, '#ffb03a');
      oval(context, { x: -6, y: -231 }, 30, 6, '#fff0a0');
      for (const [x, y, size] of [
        [-66, -236, 13],
        [-40, -224, 10],
        [10, -218, 12],
        [58, -228, 14],
        [40, -250, 9],
      ] as const)
        boulder(context, x, y, size);
      for (let stone = 0; stone < 26; stone++) {
        const x = -204 + (stone * 408) / 25;
        const y = -16 + 24 * Math.sqrt(1 - (x / 206) ** 2);
        boulder(context, x, y + between(random, -8, 2), between(random, 7, 19));
      }
    },
    (context) =>
      glow(context, [0, -246], 150, [
        [0, 'rgba(255,190,80,.8)'],
        [1, 'rgba(255,80,30,0)'],
      ]),
  );
}

function boulder(context: Context, x: number, y: number, size: number): void {
  oval(context, { x, y }, size, size * 0.72, '#281a28');
  oval(context, { x: x - size * 0.1, y: y - size * 0.12 }, size * 0.84, size * 0.55, '#6a4c56');
  oval(context, { x: x - size * 0.3, y: y - size * 0.3 }, size * 0.42, size * 0.2, '#b89494');
}

/** Glowing mushrooms as high as trees. */
export function mushrooms(cap: string, seed = 1): Canvas {
  const random = seededRandom(seed);
  const stems = [-64, 60, 0].map((x, index): readonly [number, number, number] => [
    x,
    [96, 124, 186][index]! * between(random, 0.85, 1.1),
    [44, 54, 78][index]!,
  ]);
  return prop(
    280,
    290,
    (context) => {
      for (const [x, height, half] of stems) {
        context.fillStyle = gradient(
          context,
          [x - 14, 0],
          [x + 14, 0],
          '#fff8ec',
          '#d8c0dc',
          '#8a6a9a',
        );
        polygon(context, [x - 17, 4], [x - 9, -height], [x + 9, -height], [x + 17, 4]);
        context.fill();
        const light = mix(cap, '#ffffff', 0.6);
        context.fillStyle = gradient(context, [x, -height - half], [x, -height + 12], light, cap);
        context.beginPath();
        context.ellipse(x, -height, half, half * 0.86, 0, Math.PI, 0);
        context.quadraticCurveTo(x, -height + half * 0.42, x - half, -height);
        context.fill();
        for (const [across, up] of [
          [-0.5, 0.28],
          [0.02, 0.56],
          [0.5, 0.26],
        ] as const) {
          const spot = { x: x + across * half, y: -height - up * half };
          oval(context, spot, half * 0.13, half * 0.1, '#fffbe0');
        }
      }
    },
    (context) => {
      for (const [x, height, half] of stems) {
        glow(context, [x, -height - half * 0.3], half * 1.5, [
          [0, `${cap}66`],
          [1, `${cap}00`],
        ]);
      }
    },
  );
}

/** A bronze lightning rod. */
export function lightningRod(): Canvas {
  const tip: Point = [0, -262];
  return prop(
    200,
    350,
    (context) => {
      context.fillStyle = gradient(context, [-50, 0], [50, 0], '#d8e4e8', '#8a9cac', '#44506e');
      context.fillRect(-52, -20, 104, 24);
      context.fillRect(-38, -40, 76, 22);
      context.fillStyle = gradient(context, [-16, 0], [16, 0], '#ffe6a0', '#c08a3a', '#5f3a2c');
      polygon(context, [-17, -38], [-6, -250], [6, -250], [17, -38]);
      context.fill();
      context.strokeStyle = GOLD;
      context.lineWidth = 9;
      for (const [y, half] of [
        [-92, 40],
        [-146, 32],
        [-198, 24],
      ] as const) {
        context.beginPath();
        context.ellipse(0, y, half, half * 0.32, 0, 0, 2 * Math.PI);
        context.stroke();
      }
      oval(context, { x: tip[0], y: tip[1] }, 17, 17, '#e8fcff');
    },
    (context) => {
      glow(context, tip, 96, [
        [0, 'rgba(190,240,255,.95)'],
        [0.3, 'rgba(120,180,255,.5)'],
        [1, 'rgba(110,120,255,0)'],
      ]);
      context.strokeStyle = '#ffffff';
      context.lineWidth = 4;
      line(context, tip, [34, -226], [18, -206], [52, -150], [38, -136], [60, -92]);
      line(context, tip, [-36, -234], [-24, -204], [-58, -168]);
    },
  );
}

/** A spire of ice as high as a house. */
export function iceSpire(): Canvas {
  return prop(340, 400, (context) => {
    for (const [x, height, half, lean] of [
      [-92, 170, 34, -0.2],
      [96, 196, 36, 0.18],
      [-38, 270, 44, -0.07],
      [40, 330, 50, 0.05],
    ] as const) {
      context.save();
      context.translate(x, 4);
      context.rotate(lean);
      for (const [from, to, tones] of [
        [-half, -half * 0.1, ['#ffffff', '#d4f4ff', '#8accf0']],
        [-half * 0.1, half, ['#c8f0ff', '#6aaee4', '#3a6ac0']],
      ] as const) {
        context.fillStyle = gradient(context, [0, -height], [0, 0], ...tones);
        polygon(
          context,
          [from, 0],
          [from, -height * 0.74],
          [0, -height],
          [to, -height * 0.78],
          [to, 0],
        );
        context.fill();
      }
      context.restore();
    }
  });
}
