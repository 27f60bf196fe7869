import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { fade, mix } from '../../common/colours';
import { outline } from '../../common/finish';
import { disc, gradient, oval } from '../../common/shapes';
import { paintTrigrams } from '../../maps/paving';
import { glow, type Point } from '../../maps/shapes';
import { between, type Random, seededRandom } from '../../random';

const SIZE = [720, 1280] as const;
const TURN = Math.PI * 2;
const leafTones = ['#c4ec84', '#5fb86a', '#2b8560'] as const;

/** Paints clear water from above, with fish, lotus at its edges and a stone circle in the centre. */
export function paintLake(): Canvas {
  const [width, height] = SIZE;
  const random = seededRandom(12);
  return paintCanvas(width, height, (context) => {
    context.fillStyle = gradient(
      context,
      [0, 0],
      [0, height],
      '#7fe3d8',
      '#3fb8c8',
      '#2f8fc0',
      '#256aa8',
    );
    context.fillRect(0, 0, width, height);
    paintGlitter(context, random);
    for (const [x, y, turn, colour] of [
      [210, 360, 0.6, '#ff7a3a'],
      [520, 330, 2.4, '#ffffff'],
      [170, 820, -0.8, '#ffffff'],
      [560, 850, 3.6, '#ff7a3a'],
      [360, 930, 1.3, '#ffc23a'],
    ] as const) {
      paintKoi(context, [x, y], turn, colour);
    }
    paintIslet(context, [360, 640]);
    for (const [x, y, spread, largest] of [
      [0, 150, 120, 150],
      [720, 190, 120, 150],
      [-10, 1120, 120, 150],
      [730, 1100, 120, 150],
      [360, 1270, 120, 150],
      [236, 424, 44, 74],
      [500, 470, 40, 66],
      [244, 900, 40, 70],
    ] as const) {
      for (let leaf = 0; leaf < 8; leaf++) {
        const size = between(random, largest / 2, largest);
        const picture = leaf % 4 === 3 ? lotusFlower(size) : lotusLeaf(size, random() * TURN);
        const shift = [
          between(random, -1, 1) * spread,
          between(random, -0.66, 0.66) * spread,
        ] as const;
        context.drawImage(picture, x + shift[0] - size / 2, y + shift[1] - size / 2);
      }
    }
  });
}

function paintGlitter(context: Context, random: Random): void {
  context.lineCap = 'round';
  for (let ripple = 0; ripple < 260; ripple++) {
    const [x, y, half] = [random() * 720, random() * 1280, between(random, 10, 44)];
    context.strokeStyle = fade('#ffffff', between(random, 0.08, 0.34));
    context.lineWidth = between(random, 1.5, 4);
    context.beginPath();
    context.moveTo(x - half, y);
    context.bezierCurveTo(
      x - half * 0.4,
      y - half * 0.3,
      x + half * 0.4,
      y + half * 0.3,
      x + half,
      y,
    );
    context.stroke();
  }
}

function paintKoi(context: Context, [x, y]: Point, turn: number, colour: string): void {
  const body = (shift: number, paint: (part: string) => string) => {
    context.save();
    context.translate(x + shift * 0.5, y + shift);
    context.rotate(turn);
    for (const side of [-1, 1])
      oval(context, { x: 12, y: side * 13 }, 13, 5, paint(colour), side * 0.7);
    context.fillStyle = paint(colour);
    context.beginPath();
    context.moveTo(-34, 0);
    context.quadraticCurveTo(-66, -22, -74, -12);
    context.quadraticCurveTo(-62, 0, -74, 14);
    context.quadraticCurveTo(-62, 20, -34, 0);
    context.fill();
    oval(context, { x: 0, y: 0 }, 42, 14, paint(colour));
    oval(context, { x: 10, y: -3 }, 15, 8, paint(colour === '#ffffff' ? '#ff5a32' : '#fff4e0'));
    oval(context, { x: -18, y: 3 }, 9, 6, paint(colour === '#ffffff' ? '#ff5a32' : '#fff4e0'));
    context.restore();
  };
  body(16, () => 'rgba(16,60,110,.2)');
  body(0, (part) => part);
}

/** Paints the small island on which the die lies. */
function paintIslet(context: Context, [x, y]: Point): void {
  oval(context, { x, y: y + 46 }, 196, 122, 'rgba(14,60,104,.35)');
  for (const [lift, tone] of [
    [26, '#7d7896'],
    [12, '#a49fb4'],
    [0, '#e4dfe0'],
  ] as const) {
    oval(context, { x, y: y + lift }, 178, 104, tone);
  }
  context.lineWidth = 4;
  context.strokeStyle = '#ffffff';
  context.stroke();
  paintTrigrams(context, [x, y], 156);
  glow(
    context,
    [x, y],
    190,
    [
      [0, 'rgba(255,244,200,.7)'],
      [1, 'rgba(255,230,170,0)'],
    ],
    0.6,
  );
}

/** Paints a leaf that is large enough to step on. */
export function lotusLeaf(
  size: number,
  turn = 0.5,
  tones: readonly [string, string, string] = leafTones,
): Canvas {
  const radius = size * 0.46;
  const picture = paintCanvas(size, size, (context) => {
    context.translate(size / 2, size / 2);
    const edge = (share: number) => {
      context.beginPath();
      context.moveTo(0, 0);
      context.arc(0, 0, radius * share, turn + 0.16, turn + TURN - 0.16);
      context.closePath();
    };
    edge(1);
    context.fillStyle = tones[2];
    context.fill();
    edge(0.92);
    context.fillStyle = gradient(context, [-radius, -radius], [radius, radius], ...tones);
    context.fill();
    context.strokeStyle = fade(tones[0], 0.7);
    context.lineWidth = size * 0.014;
    for (let vein = 1; vein < 12; vein++) {
      const angle = turn + (vein * TURN) / 12;
      context.beginPath();
      context.moveTo(Math.cos(angle) * radius * 0.1, Math.sin(angle) * radius * 0.1);
      context.lineTo(Math.cos(angle) * radius * 0.8, Math.sin(angle) * radius * 0.8);
      context.stroke();
    }
  });
  return outline(picture, size * 0.014, '#12493f');
}

/** Paints an open flower from above. */
export function lotusFlower(size: number, colour = '#ff86b4'): Canvas {
  const picture = paintCanvas(size, size, (context) => {
    context.translate(size / 2, size / 2);
    for (const [ring, petals] of [10, 8, 6].entries()) {
      const reach = size * (0.44 - ring * 0.1);
      for (let petal = 0; petal < petals; petal++) {
        context.save();
        context.rotate(((petal + ring / 2) * TURN) / petals);
        context.fillStyle = gradient(
          context,
          [0, 0],
          [0, -reach],
          mix(colour, '#ffffff', 0.85),
          mix(colour, '#ffffff', ring * 0.2),
        );
        context.beginPath();
        context.moveTo(0, 0);
        context.bezierCurveTo(-reach * 0.42, -reach * 0.4, -reach * 0.24, -reach * 0.8, 0, -reach);
        context.bezierCurveTo(reach * 0.24, -reach * 0.8, reach * 0.42, -reach * 0.4, 0, 0);
        context.fill();
        context.strokeStyle = fade('#b83a70', 0.5);
        context.lineWidth = size * 0.01;
        context.stroke();
        context.restore();
      }
    }
    disc(context, { x: 0, y: 0 }, size * 0.09, '#ffd24a');
  });
  return outline(picture, size * 0.014, '#7a1f50');
}
