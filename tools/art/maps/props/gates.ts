import type { Canvas } from '@napi-rs/canvas';
import type { Context } from '../../common/canvas';
import { GOLD, mix } from '../../common/colours';
import { gradient, oval } from '../../common/shapes';
import { glow, line, type Point, polygon } from '../shapes';
import { write } from './buildings';
import { prop } from './prop';

// Gates at the entrances of the regions. In each drawing, the origin is the middle of the gate's lower edge.

/** A gate of two poles and a beam with a name board, made of bamboo, driftwood or charred wood. */
export function poleGate(name: string, wood: string, thatch?: string): Canvas {
  return prop(360, 320, (context) => {
    const tones = [mix(wood, '#ffffff', 0.45), wood, mix(wood, '#20102a', 0.55)];
    for (const x of [-104, -84, 84, 104]) {
      context.fillStyle = gradient(context, [x - 9, 0], [x + 9, 0], ...tones);
      context.fillRect(x - 9, -220, 18, 224);
      context.fillStyle = mix(wood, '#20102a', 0.5);
      for (const y of [-176, -128, -80, -32]) context.fillRect(x - 10, y, 20, 4);
    }
    context.fillStyle = gradient(context, [0, -210], [0, -180], ...tones);
    for (const y of [-206, -172]) context.fillRect(-132, y, 264, 15);
    if (thatch) {
      const straw = [mix(thatch, '#ffffff', 0.4), thatch, mix(thatch, '#20102a', 0.5)];
      context.fillStyle = gradient(context, [0, -272], [0, -206], ...straw);
      polygon(context, [-156, -204], [-100, -270], [100, -270], [156, -204]);
      context.fill();
      context.strokeStyle = mix(thatch, '#20102a', 0.45);
      context.lineWidth = 3;
      for (let straws = -12; straws <= 12; straws++) {
        line(context, [straws * 8, -268], [straws * 12.4, -206]);
      }
    }
    board(context, name, -160, '#6a4030');
  });
}

function board(context: Context, name: string, y: number, colour: string): void {
  const half = name.length * 21 + 10;
  context.fillStyle = colour;
  context.fillRect(-half, y - 24, half * 2, 48);
  context.strokeStyle = GOLD;
  context.lineWidth = 4;
  context.strokeRect(-half, y - 24, half * 2, 48);
  write(context, name, 0, y, 40, '#ffe9a8');
}

/** A wall with battlements and an arch. */
export function fortGate(name: string, stone: string, snow = false): Canvas {
  return prop(480, 360, (context) => {
    const tones = [mix(stone, '#ffffff', 0.4), stone, mix(stone, '#2a1a48', 0.5)];
    const tower = (x: number, half: number, height: number): void => {
      context.fillStyle = gradient(context, [x - half, 0], [x + half, 0], ...tones);
      context.fillRect(x - half, -height, half * 2, height + 4);
      for (let tooth = -1; tooth <= 1; tooth++) {
        const left = x + tooth * half * 0.78 - half * 0.22;
        context.fillRect(left, -height - 24, half * 0.44, 26);
      }
      if (!snow) return;
      context.fillStyle = '#ffffff';
      context.fillRect(x - half - 3, -height - 4, half * 2 + 6, 12);
    };
    tower(0, 130, 190);
    for (const x of [-156, 156]) tower(x, 50, 264);
    context.strokeStyle = mix(stone, '#2a1a48', 0.3);
    context.lineWidth = 3;
    for (let row = 1; row < 9; row++) {
      const y = -row * 28;
      for (const side of [-1, 1]) line(context, [side * 108, y], [side * 204, y]);
      for (const side of [-1, 1]) {
        const x = side * (row % 2 ? 140 : 172);
        line(context, [x, y], [x, y + 28]);
      }
    }
    context.fillStyle = mix(stone, '#1a1030', 0.78);
    context.beginPath();
    context.moveTo(-62, 4);
    context.lineTo(-62, -70);
    context.arc(0, -70, 62, Math.PI, 0);
    context.lineTo(62, 4);
    context.fill();
    board(context, name, -160, '#3a3058');
  });
}

/** A gate of two large tusks with a skull between them. */
export function boneGate(bone = '#f0e6d0'): Canvas {
  return prop(440, 350, (context) => {
    for (const side of [-1, 1]) {
      for (const [foot, top, reach, width] of [
        [128, -250, 26, 34],
        [176, -190, 66, 22],
      ] as const) {
        context.fillStyle = gradient(
          context,
          [0, top],
          [0, 0],
          '#ffffff',
          bone,
          mix(bone, '#4a3a58', 0.55),
        );
        context.beginPath();
        context.moveTo(side * (foot - width / 2), 4);
        context.bezierCurveTo(
          side * (foot + 40),
          -110,
          side * (foot + 10),
          top,
          side * reach,
          top - 20,
        );
        context.bezierCurveTo(
          side * (foot + 50),
          top - 10,
          side * (foot + 90),
          -120,
          side * (foot + width),
          4,
        );
        context.fill();
      }
    }
    const skull = gradient(
      context,
      [-50, -300],
      [50, -200],
      '#ffffff',
      bone,
      mix(bone, '#4a3a58', 0.5),
    );
    oval(context, { x: 0, y: -258 }, 60, 48, skull);
    context.fillStyle = skull;
    context.fillRect(-32, -236, 64, 44);
    for (const side of [-1, 1]) oval(context, { x: side * 24, y: -252 }, 16, 14, '#3a2a48');
    context.strokeStyle = '#3a2a48';
    context.lineWidth = 4;
    for (const x of [-18, -6, 6, 18]) line(context, [x, -212], [x, -193]);
  });
}

/** A gate in the shape of a natural arch, of ice, crystal or rock with lava. */
export function shardGate(light: string, dark: string): Canvas {
  const shards: readonly (readonly [x: number, height: number, lean: number, half: number])[] = [
    [-176, 130, -0.3, 26],
    [176, 130, 0.3, 26],
    [-140, 292, 0.3, 36],
    [140, 292, -0.3, 36],
    [-116, 170, 0.02, 28],
    [116, 170, -0.02, 28],
  ];
  return prop(
    460,
    360,
    (context) => {
      for (const [x, height, lean, half] of shards) {
        context.save();
        context.translate(x, 4);
        context.rotate(lean);
        const side = (from: number, to: number, ...tones: string[]): void => {
          context.fillStyle = gradient(context, [0, -height], [0, 0], ...tones);
          const near = height * 0.8;
          polygon(context, [from, 0], [from, -near], [0, -height], [to, -near], [to, 0]);
          context.fill();
        };
        side(-half, half * 0.1, '#ffffff', mix(light, '#ffffff', 0.3), dark);
        side(half * 0.1, half, light, dark, mix(dark, '#100828', 0.4));
        context.restore();
      }
    },
    (context) =>
      glow(context, [0, -150], 210, [
        [0, `${light}55`],
        [1, `${light}00`],
      ]),
  );
}

/** A gate with lanterns above a market street. */
export function marketGate(name: string): Canvas {
  const lamps = Array.from({ length: 9 }, (_, index): Point => {
    const x = (index - 4) * 40;
    return [x, -150 + 26 * (1 - (x / 160) ** 2)];
  });
  return prop(
    480,
    370,
    (context) => {
      for (const x of [-178, 178]) {
        context.fillStyle = gradient(
          context,
          [x - 17, 0],
          [x + 17, 0],
          '#8a5ad0',
          '#5a2f98',
          '#2c1458',
        );
        context.fillRect(x - 17, -230, 34, 234);
        context.fillStyle = GOLD;
        for (const y of [-200, -40]) context.fillRect(x - 19, y, 38, 7);
      }
      context.fillStyle = gradient(context, [0, -290], [0, -220], '#ffc85a', '#e8702a', '#98283a');
      context.beginPath();
      context.moveTo(-226, -236);
      context.quadraticCurveTo(-120, -236, -84, -306);
      context.lineTo(84, -306);
      context.quadraticCurveTo(120, -236, 226, -236);
      context.lineTo(196, -212);
      context.lineTo(-196, -212);
      context.fill();
      board(context, name, -240, '#3a1858');
      context.strokeStyle = '#3a1830';
      context.lineWidth = 3;
      line(context, [-178, -186], ...lamps.map(([x, y]): Point => [x, y - 18]), [178, -186]);
      for (const [index, [x, y]] of lamps.entries()) {
        const paper = ['#ff5a3a', '#ffb03a', '#e85aa8'][index % 3]!;
        oval(
          context,
          { x, y },
          16,
          18,
          gradient(context, [x - 14, y], [x + 14, y], '#ffe8a0', paper),
        );
      }
    },
    (context) => {
      for (const at of lamps) {
        glow(context, at, 48, [
          [0, 'rgba(255,220,140,.5)'],
          [1, 'rgba(255,150,60,0)'],
        ]);
      }
    },
  );
}

/** A gate of two carved posts with horns, and a wooden beam. */
export function totemGate(name: string, colour: string): Canvas {
  return prop(420, 350, (context) => {
    for (const x of [-120, 120]) {
      context.fillStyle = gradient(
        context,
        [x - 30, 0],
        [x + 30, 0],
        '#c98a5a',
        '#8a4f3a',
        '#44242c',
      );
      context.fillRect(x - 28, -236, 56, 240);
      for (const [y, tone] of [
        [-200, colour],
        [-96, mix(colour, '#20103a', 0.4)],
      ] as const) {
        context.fillStyle = tone;
        context.fillRect(x - 35, y - 30, 70, 66);
        for (const side of [-1, 1]) {
          oval(context, { x: x + side * 16, y: y - 8 }, 10, 8, '#ffe27a');
          oval(context, { x: x + side * 16, y: y - 6 }, 4, 5, '#2a1030');
        }
        context.fillStyle = '#fff4dc';
        context.fillRect(x - 20, y + 12, 40, 9);
      }
      context.fillStyle = '#f0e6d0';
      for (const side of [-1, 1]) {
        context.beginPath();
        context.moveTo(x + side * 6, -232);
        context.quadraticCurveTo(x + side * 52, -236, x + side * 50, -300);
        context.quadraticCurveTo(x + side * 30, -264, x - side * 4, -256);
        context.fill();
      }
    }
    context.fillStyle = gradient(context, [0, -196], [0, -160], '#d8a070', '#7a4a3a');
    context.fillRect(-96, -190, 192, 26);
    board(context, name, -150, mix(colour, '#20103a', 0.6));
  });
}
