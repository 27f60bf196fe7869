import type { Canvas } from '@napi-rs/canvas';
import type { Context } from '../../common/canvas';
import { GOLD, mix } from '../../common/colours';
import { gradient, oval } from '../../common/shapes';
import { glow, line, type Point, polygon } from '../shapes';
import { write } from './buildings';
import { prop } from './prop';

// Remains of old times. In each drawing, the origin is the middle of the object's lower edge.

const BONE = ['#fffdf0', '#e6dcc4', '#9a8c92'] as const;

/** The ribs of a beast as large as a house. */
export function ribs(): Canvas {
  return prop(380, 290, (context) => {
    context.lineCap = 'round';
    for (const [x, height] of [
      [-130, 150],
      [-70, 196],
      [0, 214],
      [70, 190],
      [128, 140],
    ] as const) {
      for (const side of [-1, 1]) {
        context.strokeStyle = gradient(context, [0, -height], [0, 0], ...BONE);
        context.lineWidth = side < 0 ? 13 : 17;
        context.beginPath();
        context.moveTo(x, -height);
        context.bezierCurveTo(
          x + side * 62,
          -height * 0.92,
          x + side * 56,
          -height * 0.3,
          x + side * 22,
          side < 0 ? -14 : 2,
        );
        context.stroke();
      }
      oval(
        context,
        { x, y: -height },
        22,
        15,
        gradient(context, [x - 20, 0], [x + 20, 0], ...BONE),
      );
    }
  });
}

/** A horned skull, half in the ground. */
export function skull(): Canvas {
  return prop(300, 230, (context) => {
    const bone = gradient(context, [-80, -150], [90, 0], ...BONE);
    context.fillStyle = bone;
    for (const side of [-1, 1]) {
      context.beginPath();
      context.moveTo(side * 50, -128);
      context.bezierCurveTo(side * 110, -130, side * 136, -160, side * 124, -200);
      context.bezierCurveTo(side * 100, -178, side * 70, -176, side * 34, -158);
      context.fill();
    }
    oval(context, { x: 0, y: -100 }, 84, 70, bone);
    polygon(context, [-58, -70], [58, -70], [42, 4], [-42, 4]);
    context.fill();
    const dark = '#3a2a44';
    for (const side of [-1, 1]) {
      oval(context, { x: side * 34, y: -92 }, 23, 20, dark, side * 0.3);
      oval(context, { x: side * 34, y: -88 }, 5, 5, '#8fe8c0');
    }
    context.fillStyle = dark;
    polygon(context, [0, -66], [-11, -44], [11, -44]);
    context.fill();
    context.strokeStyle = dark;
    context.lineWidth = 4;
    for (const x of [-28, -14, 0, 14, 28]) line(context, [x, -24], [x, 3]);
  });
}

/** A broken column of a ruined hall. `height` is the height of what remains. */
export function column(height: number, stone = '#d8ccc0'): Canvas {
  const tones = [mix(stone, '#ffffff', 0.45), stone, mix(stone, '#2a2050', 0.5)];
  return prop(130, height + 70, (context) => {
    const shade = gradient(context, [-34, 0], [34, 0], ...tones);
    context.fillStyle = shade;
    context.fillRect(-44, -18, 88, 22);
    context.fillRect(-36, -32, 72, 16);
    polygon(
      context,
      [-28, -30],
      [-26, -height],
      [-10, -height - 14],
      [2, -height + 6],
      [16, -height - 8],
      [26, -height + 12],
      [28, -30],
    );
    context.fill();
    context.strokeStyle = mix(stone, '#2a2050', 0.45);
    context.lineWidth = 3;
    for (const x of [-14, 0, 14]) line(context, [x, -34], [x, -height + 16]);
    line(context, [-28, -height * 0.55], [28, -height * 0.52]);
  });
}

/** The head of a stone king, buried in the sand up to the chin. */
export function colossus(stone = '#e0b880'): Canvas {
  return prop(330, 360, (context) => {
    const tones = [mix(stone, '#ffffff', 0.45), stone, mix(stone, '#4a2040', 0.55)];
    const shade = gradient(context, [-120, -200], [130, 0], ...tones);
    const dark = mix(stone, '#3a1a40', 0.65);
    context.fillStyle = shade;
    context.beginPath();
    context.moveTo(-118, 4);
    context.bezierCurveTo(-140, -130, -112, -226, 0, -230);
    context.bezierCurveTo(112, -226, 140, -130, 118, 4);
    context.fill();
    context.fillStyle = gradient(context, [-110, 0], [110, 0], '#fff0b0', GOLD, '#9a5f22');
    polygon(
      context,
      [-122, -186],
      [-112, -282],
      [-66, -236],
      [0, -312],
      [66, -236],
      [112, -282],
      [122, -186],
      [0, -206],
    );
    context.fill();
    oval(context, { x: 0, y: -240 }, 15, 18, '#4fc8b8');
    const shadow = (...around: Point[]) => {
      context.fillStyle = dark;
      polygon(context, ...around);
      context.fill();
    };
    for (const side of [-1, 1]) {
      shadow([side * 16, -156], [side * 92, -166], [side * 84, -140], [side * 26, -136]);
      oval(context, { x: side * 54, y: -134 }, 27, 9, tones[0]!);
    }
    shadow([2, -150], [30, -84], [-2, -72]);
    shadow([-44, -46], [0, -54], [44, -46], [0, -34]);
    context.strokeStyle = dark;
    context.lineWidth = 3;
    line(context, [60, -222], [44, -176], [66, -150], [52, -96]);
  });
}

/** A pole with carved faces. */
export function totem(sign: string, colour: string): Canvas {
  return prop(190, 330, (context) => {
    const wood = gradient(context, [-40, 0], [40, 0], '#c98a5a', '#8a4f3a', '#44242c');
    context.fillStyle = wood;
    context.fillRect(-34, -250, 68, 254);
    for (const side of [-1, 1]) {
      context.fillStyle = colour;
      polygon(context, [side * 30, -236], [side * 84, -284], [side * 74, -212], [side * 30, -190]);
      context.fill();
    }
    for (const [y, tone] of [
      [-206, colour],
      [-104, mix(colour, '#20103a', 0.4)],
    ] as const) {
      context.fillStyle = tone;
      context.fillRect(-40, y - 36, 80, 76);
      for (const side of [-1, 1]) oval(context, { x: side * 18, y: y - 10 }, 11, 9, '#ffe27a');
      for (const side of [-1, 1]) oval(context, { x: side * 18, y: y - 8 }, 4, 5, '#2a1030');
      context.fillStyle = '#fff4dc';
      polygon(
        context,
        [-26, y + 12],
        [26, y + 12],
        [18, y + 28],
        [8, y + 14],
        [-8, y + 14],
        [-18, y + 28],
      );
      context.fill();
    }
    write(context, sign, 0, -42, 40, '#ffe9a8');
    oval(context, { x: 0, y: -256 }, 42, 14, wood);
  });
}

/** Claws of rock that stick out of the ground. */
export function claws(rock: string, tip: string): Canvas {
  const talon = (context: Context, x: number, height: number, lean: number) => {
    context.fillStyle = gradient(
      context,
      [0, 0],
      [0, -height],
      mix(rock, '#0a0418', 0.3),
      rock,
      tip,
    );
    context.beginPath();
    context.moveTo(x - 30, 4);
    context.quadraticCurveTo(x - 26 + lean * 0.2, -height * 0.6, x + lean, -height);
    context.quadraticCurveTo(x + 20 + lean * 0.5, -height * 0.4, x + 30, 4);
    context.fill();
  };
  return prop(
    360,
    310,
    (context) => {
      talon(context, -112, 150, 54);
      talon(context, 112, 160, -54);
      talon(context, -52, 230, 40);
      talon(context, 56, 250, -40);
    },
    (context) =>
      glow(context, [0, -20], 130, [
        [0, `${tip}88`],
        [1, `${tip}00`],
      ]),
  );
}

/** Paints the view through a gate: peaks in the mist, with the moon above them and on the water. */
function paintFarLand(context: Context, [x, y]: Point, radius: number, light: string): void {
  const pale = mix(light, '#ffffff', 0.75);
  const deep = mix(light, '#241a5e', 0.6);
  const peak = (tone: string, mist: number, corners: readonly Point[]) => {
    context.fillStyle = gradient(context, [0, -50], [0, 30], tone, mix(tone, pale, mist));
    polygon(context, ...corners);
    context.fill();
  };
  context.save();
  context.translate(x, y);
  context.beginPath();
  context.arc(0, 0, radius, 0, 2 * Math.PI);
  context.clip();
  context.fillStyle = gradient(context, [0, -radius], [0, 24], deep, light, pale);
  context.fillRect(-radius, -radius, 2 * radius, 2 * radius);
  glow(context, [34, -52], 54, [
    [0, '#ffffffcc'],
    [1, '#ffffff00'],
  ]);
  oval(context, { x: 34, y: -52 }, 20, 20, '#fffbe6');
  peak(mix(deep, light, 0.3), 0.6, [
    [-110, 30],
    [-72, -30],
    [-50, -8],
    [-22, -48],
    [10, 2],
    [42, -22],
    [74, 6],
    [110, -14],
    [110, 30],
  ]);
  peak(mix(deep, '#241a5e', 0.3), 0.15, [
    [-110, 30],
    [-110, -34],
    [-88, -46],
    [-66, -2],
    [-44, 14],
    [-10, 30],
    [46, 30],
    [66, 8],
    [86, -26],
    [110, -6],
    [110, 30],
  ]);
  context.fillStyle = gradient(context, [0, 28], [0, radius], mix(light, deep, 0.35), deep);
  context.fillRect(-radius, 28, 2 * radius, radius);
  for (const [row, width] of [30, 20, 34, 16, 24].entries()) {
    oval(context, { x: 34 + (row % 2 ? 5 : -4), y: 36 + row * 11 }, width, 2.6, pale);
  }
  context.restore();
}

/** A gate in the shape of a stone ring, with light behind it. */
export function moonGate(stone: string, light: string): Canvas {
  const middle: Point = [0, -150];
  return prop(
    380,
    340,
    (context) => {
      const shade = gradient(
        context,
        [-140, -280],
        [140, 0],
        mix(stone, '#ffffff', 0.5),
        stone,
        mix(stone, '#180a40', 0.55),
      );
      context.fillStyle = shade;
      context.fillRect(-110, -30, 220, 34);
      context.strokeStyle = shade;
      context.lineWidth = 40;
      context.beginPath();
      context.arc(...middle, 122, 0, 2 * Math.PI);
      context.stroke();
      context.strokeStyle = GOLD;
      context.lineWidth = 4;
      for (const radius of [104, 140]) {
        context.beginPath();
        context.arc(...middle, radius, 0, 2 * Math.PI);
        context.stroke();
      }
      paintFarLand(context, middle, 101, light);
    },
    (context) =>
      glow(context, middle, 170, [
        [0, `${light}aa`],
        [1, `${light}00`],
      ]),
  );
}
