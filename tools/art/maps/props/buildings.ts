import type { Canvas } from '@napi-rs/canvas';
import type { Context } from '../../common/canvas';
import { GOLD, mix } from '../../common/colours';
import { BRUSH } from '../../common/fonts';
import { gradient, oval } from '../../common/shapes';
import { glow, line, type Point, polygon } from '../shapes';
import { prop } from './prop';

type Tones = readonly [light: string, middle: string, dark: string];

const TEAL: Tones = ['#7fd0c8', '#2f8f8f', '#164f5c'];
const SLATE: Tones = ['#a9b4d6', '#56608f', '#2a2c54'];
const RED: Tones = ['#f0705a', '#c23b33', '#6e1a26'];
const STONE: Tones = ['#efece6', '#b3afbd', '#6d6a86'];

export function gate(name: string): Canvas {
  return prop(
    340,
    330,
    (context) => {
      for (const x of [-92, 92]) pillar(context, x, 0, 170, 20);
      box(context, -112, -168, 224, 20, '#8e2530');
      box(context, -112, -168, 224, 4, GOLD);
      frieze(context, -104, -144, 208);
      box(context, -56, -232, 112, 44, '#8e2530');
      roof(context, -168, 128, 30, TEAL);
      roof(context, -224, 82, 36, TEAL);
      plaque(context, 0, -188, name);
      for (const x of [-60, 60]) hangingLantern(context, x, -104);
    },
    (context) => {
      for (const x of [-60, 60]) lanternLight(context, x, -104);
    },
  );
}

export function pavilion(): Canvas {
  return prop(280, 290, (context) => {
    platform(context, 118, 34);
    for (const x of [-62, 62]) pillar(context, x, -34, 100, 10);
    box(context, -58, -78, 116, 7, '#a33034');
    for (let x = -52; x <= 52; x += 13) box(context, x, -72, 4, 26, '#a33034');
    for (const x of [-88, 88]) pillar(context, x, -18, 128, 13);
    frieze(context, -96, -146, 192);
    roof(context, -150, 116, 44, TEAL);
    box(context, -30, -208, 60, 16, '#8e2530');
    roof(context, -204, 54, 32, TEAL);
    finial(context, -236);
  });
}

export function pagoda(): Canvas {
  return prop(300, 460, (context) => {
    platform(context, 112, 30);
    for (let floor = 0; floor < 5; floor++) {
      const [foot, half] = [-22 - floor * 68, 66 - floor * 8];
      const wall = gradient(context, [-half, 0], [half, 0], '#e8725c', '#b23a38', '#6e1a2c');
      box(context, -half, foot - 48, half * 2, 48, wall);
      box(context, -13, foot - 38, 26, 38, '#ffdf96');
      box(context, -1.5, foot - 38, 3, 38, '#7a3a2a');
      for (const x of [-half + 5, half - 5]) box(context, x - 4, foot - 48, 8, 48, '#8e2530');
      roof(context, foot - 46, half + 26, 26, TEAL);
    }
    finial(context, -390);
  });
}

/** A low free-standing wall in front of a yard. */
export function screenWall(character: string): Canvas {
  return prop(300, 170, (context) => {
    box(context, -112, -16, 224, 20, gradient(context, [0, -16], [0, 4], ...STONE));
    box(context, -104, -92, 208, 78, gradient(context, [-104, -92], [104, 0], ...plaster));
    context.strokeStyle = '#b0413c';
    context.lineWidth = 4;
    context.strokeRect(-94, -80, 188, 58);
    oval(context, { x: 0, y: -51 }, 25, 25, '#b0413c');
    context.strokeStyle = GOLD;
    context.lineWidth = 2.5;
    context.stroke();
    write(context, character, 0, -50, 36, '#ffe9a8');
    for (const side of [-1, 1]) cloudScroll(context, side * 62, -48, side);
    roof(context, -94, 110, 20, TEAL);
  });
}

const plaster: Tones = ['#fffaf0', '#efe2cf', '#c9b3ae'];

/** A wall that runs away from the viewer, so that mostly its tiled top is visible. */
export function sideWall(length: number): Canvas {
  return prop(110, length + 40, (context) => {
    box(context, -24, -70, 48, 70, gradient(context, [-24, 0], [24, 0], '#d2564c', '#7c2230'));
    const tiles = gradient(context, [-36, 0], [36, 0], SLATE[0], SLATE[1], SLATE[2]);
    box(context, -36, -length, 72, length - 62, tiles);
    context.strokeStyle = 'rgba(30,28,70,.5)';
    context.lineWidth = 2;
    for (let y = -length + 12; y < -64; y += 12) line(context, [-36, y + 4], [0, y], [36, y + 4]);
    box(context, -5, -length, 10, length - 58, GOLD);
    box(context, -5, -length, 3, length - 58, '#fff0b0');
  });
}

export function stoneLantern(): Canvas {
  return prop(
    80,
    120,
    (context) => {
      const stone = gradient(context, [-16, 0], [16, 0], ...STONE);
      box(context, -15, -6, 30, 10, stone);
      box(context, -6, -42, 12, 38, stone);
      box(context, -15, -47, 30, 7, stone);
      box(context, -10, -66, 20, 20, '#ffe596');
      box(context, -2, -66, 4, 20, '#7a3a2a');
      context.fillStyle = stone;
      context.beginPath();
      context.moveTo(-23, -63);
      context.quadraticCurveTo(-8, -68, 0, -84);
      context.quadraticCurveTo(8, -68, 23, -63);
      context.closePath();
      context.fill();
    },
    (context) => lanternLight(context, 0, -56),
  );
}

/** Red paper lanterns on both arms of a pole. */
export function lanternPole(): Canvas {
  const lamps: readonly Point[] = [
    [-44, -128],
    [44, -128],
    [-44, -84],
    [44, -84],
  ];
  return prop(
    150,
    230,
    (context) => {
      box(context, -14, -8, 28, 12, gradient(context, [-14, 0], [14, 0], ...STONE));
      box(context, -4, -176, 8, 170, '#7a2430');
      box(context, -56, -168, 112, 7, '#7a2430');
      for (const [x, y] of lamps) {
        context.strokeStyle = '#5b2a1a';
        context.lineWidth = 2;
        line(context, [x, y - 34], [x, y + 32]);
        const paper = gradient(context, [x - 20, y], [x + 20, y], '#ff9a4a', '#f0402a', '#98182a');
        oval(context, { x, y }, 20, 17, paper);
        box(context, x - 9, y - 19, 18, 4, '#ffd36a');
        box(context, x - 9, y + 15, 18, 4, '#ffd36a');
      }
    },
    (context) => {
      for (const [x, y] of lamps) lanternLight(context, x, y);
    },
  );
}

/** The hall at the end of a temple yard. */
export function hall(name: string): Canvas {
  return prop(
    860,
    470,
    (context) => {
      platform(context, 380, 64);
      stairs(context, 92, 64);
      box(
        context,
        -300,
        -226,
        600,
        164,
        gradient(context, [0, -226], [0, -62], '#5b1a2c', '#a5343a'),
      );
      for (let x = -250; x <= 250; x += 100) door(context, x, -64);
      for (let x = -300; x <= 300; x += 100) pillar(context, x, -58, 168, 20);
      frieze(context, -318, -236, 636);
      roof(context, -236, 350, 74, SLATE);
      box(context, -190, -334, 380, 34, '#7c2230');
      frieze(context, -196, -330, 392);
      roof(context, -322, 226, 62, SLATE);
      plaque(context, 0, -306, name, 1.5);
      for (const x of [-150, 150]) hangingLantern(context, x, -196);
    },
    (context) => {
      for (const x of [-150, 150]) lanternLight(context, x, -196);
    },
  );
}

function box(
  context: Context,
  x: number,
  y: number,
  width: number,
  height: number,
  fill: string | CanvasGradient,
): void {
  context.fillStyle = fill;
  context.fillRect(x, y, width, height);
}

/** Paints a red pillar on a stone base, with golden rings. */
function pillar(context: Context, x: number, foot: number, height: number, width: number): void {
  const half = width / 2;
  const side: [[number, number], [number, number]] = [
    [x - half, 0],
    [x + half, 0],
  ];
  box(context, x - half, foot - height, width, height, gradient(context, ...side, ...RED));
  box(context, x - half, foot - height + 18, width, 5, GOLD);
  const stone = gradient(context, ...side, ...STONE);
  box(context, x - half * 1.5, foot - width * 0.7, width * 1.5, width * 0.9, stone);
}

/** Paints a turquoise beam with a row of gold and white dots. */
function frieze(context: Context, x: number, y: number, width: number): void {
  box(context, x, y, width, 12, '#2f7f7a');
  const dots = Math.round(width / 19);
  for (let dot = 0; dot < dots; dot++) {
    oval(
      context,
      { x: x + ((dot + 0.5) * width) / dots, y: y + 6 },
      3.4,
      3.4,
      dot % 2 ? GOLD : '#e9efe8',
    );
  }
}

/** Paints a tiled roof with raised corners. */
function roof(context: Context, y: number, width: number, height: number, tones: Tones): void {
  const eaves = () => {
    context.quadraticCurveTo(width * 0.8, y + 9, width * 0.6, y + 9);
    context.lineTo(-width * 0.6, y + 9);
    context.quadraticCurveTo(-width * 0.8, y + 9, -width - 16, y - 14);
  };
  context.fillStyle = gradient(context, [0, y - height], [0, y + 8], ...tones);
  context.beginPath();
  context.moveTo(-width - 16, y - 14);
  context.quadraticCurveTo(-width * 0.6, y + 2, -width * 0.42, y - height);
  context.lineTo(width * 0.42, y - height);
  context.quadraticCurveTo(width * 0.6, y + 2, width + 16, y - 14);
  eaves();
  context.fill();

  context.save();
  context.clip();
  context.strokeStyle = mix(tones[2], '#000018', 0.2);
  context.globalAlpha = 0.55;
  context.lineWidth = 2;
  const tiles = Math.round(width / 10);
  for (let tile = -tiles; tile <= tiles; tile++) {
    const across = (tile / tiles) * width;
    context.beginPath();
    context.moveTo(across * 0.42, y - height);
    context.quadraticCurveTo(across * 0.6, y - height * 0.3, across * 1.02, y + 10);
    context.stroke();
  }
  context.restore();

  context.strokeStyle = GOLD;
  context.lineWidth = 4;
  context.beginPath();
  context.moveTo(width + 16, y - 14);
  eaves();
  context.stroke();
  context.lineWidth = 6;
  line(context, [-width * 0.44, y - height], [width * 0.44, y - height]);
}

/** Paints a board with the building's name, which hangs under its roof. */
function plaque(context: Context, x: number, y: number, name: string, size = 1): void {
  const [width, height] = [(name.length * 32 + 20) * size, 38 * size];
  box(context, x - width / 2, y - height / 2, width, height, '#1f2d58');
  context.strokeStyle = GOLD;
  context.lineWidth = 4;
  context.strokeRect(x - width / 2, y - height / 2, width, height);
  write(context, name, x, y, 32 * size, '#ffe9a8');
}

export function write(
  context: Context,
  text: string,
  x: number,
  y: number,
  size: number,
  colour: string,
): void {
  context.font = `${size}px "${BRUSH}"`;
  context.textAlign = 'center';
  context.textBaseline = 'middle';
  context.fillStyle = colour;
  context.fillText(text, x, y);
}

function hangingLantern(context: Context, x: number, y: number): void {
  context.strokeStyle = '#5b2a1a';
  context.lineWidth = 2;
  line(context, [x, y - 28], [x, y - 14]);
  oval(
    context,
    { x, y },
    13,
    14,
    gradient(context, [x - 12, y], [x + 12, y], '#ffb35a', '#ff6a3a', '#b92a22'),
  );
  box(context, x - 7, y - 16, 14, 3, GOLD);
  box(context, x - 7, y + 13, 14, 3, GOLD);
  box(context, x - 1, y + 16, 2, 9, '#e0483a');
}

function lanternLight(context: Context, x: number, y: number): void {
  glow(context, [x, y], 34, [
    [0, 'rgba(255,214,120,.55)'],
    [0.4, 'rgba(255,190,90,.3)'],
    [1, 'rgba(255,150,60,0)'],
  ]);
}

/** Paints the stone platform on which a building stands, seen slightly from above. */
function platform(context: Context, width: number, height: number): void {
  context.fillStyle = gradient(context, [-width, -height], [width, 0], ...STONE);
  polygon(
    context,
    [-width + height * 0.5, -height],
    [width - height * 0.5, -height],
    [width, -12],
    [width, 4],
    [-width, 4],
    [-width, -12],
  );
  context.fill();
  box(context, -width, -12, width * 2, 16, 'rgba(70,60,100,.45)');
  box(context, -width, -13, width * 2, 3, 'rgba(255,255,255,.7)');
}

function stairs(context: Context, width: number, height: number): void {
  const steps = 6;
  for (let step = 0; step < steps; step++) {
    const y = -height + (step * (height + 14)) / steps;
    const half = width + step * 3;
    box(context, -half, y, half * 2, 14, gradient(context, [0, y], [0, y + 14], ...STONE));
  }
}

function door(context: Context, x: number, foot: number): void {
  box(context, x - 36, foot - 118, 72, 118, '#7b2a2a');
  box(context, x - 32, foot - 112, 64, 74, '#ffd98c');
  context.strokeStyle = '#7b2a2a';
  context.lineWidth = 3;
  for (let bar = -32; bar <= 32; bar += 10.6) {
    line(context, [x + bar, foot - 112], [x + bar, foot - 38]);
  }
  for (let bar = 0; bar <= 4; bar++) {
    line(context, [x - 32, foot - 112 + bar * 18], [x + 32, foot - 112 + bar * 18]);
  }
  box(context, x - 2, foot - 118, 4, 118, '#5b1a20');
}

function finial(context: Context, y: number): void {
  const gold = gradient(context, [-8, y], [8, y], '#fff0b0', GOLD, '#a8661a');
  oval(context, { x: 0, y: y - 2 }, 9, 5, gold);
  oval(context, { x: 0, y: y - 11 }, 7, 8, gold);
  oval(context, { x: 0, y: y - 22 }, 3.4, 7, gold);
}

/** Paints a cloud ornament beside the round centre of a wall. */
function cloudScroll(context: Context, x: number, y: number, side: number): void {
  context.strokeStyle = '#5a9fae';
  context.lineWidth = 3;
  for (const [radius, lift] of [
    [9, 0],
    [6, -12],
    [6, 11],
  ] as const) {
    context.beginPath();
    context.arc(x - side * lift * 0.6, y + lift, radius, 0.4, 5.4);
    context.stroke();
  }
}
