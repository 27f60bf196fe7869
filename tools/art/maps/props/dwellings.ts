import type { Canvas } from '@napi-rs/canvas';
import type { Context } from '../../common/canvas';
import { GOLD, mix } from '../../common/colours';
import { gradient, oval } from '../../common/shapes';
import { between, seededRandom } from '../../random';
import { glow, line, type Point, polygon } from '../shapes';
import { write } from './buildings';
import { prop } from './prop';

// Houses, ruins and graves. In each drawing, the origin is the middle of the object's lower edge.

interface House {
  roof: string;
  wall: string;
  /** Sign above the door of a shop. */
  sign?: string;
  /** Colour of lanterns under the eaves. */
  lanterns?: string;
  /** Whether the house has two floors. */
  isHigh?: boolean;
  /** Whether snow lies on the roof. */
  snow?: boolean;
}

/** A house of wood and plaster with a heavy tiled or thatched roof. */
export function house({ roof, wall, sign, lanterns, isHigh, snow }: House): Canvas {
  const floors = isHigh ? 2 : 1;
  const lamps: readonly Point[] = lanterns ? [-84, -42, 42, 84].map((x): Point => [x, -86]) : [];
  return prop(
    320,
    200 + floors * 90,
    (context) => {
      context.fillStyle = gradient(context, [-110, 0], [110, 0], '#e8e2dc', '#8f889c');
      context.fillRect(-112, -12, 224, 16);
      for (let floor = 0; floor < floors; floor++) {
        const [foot, half] = [-10 - floor * 100, 100 - floor * 18];
        paintFront(context, foot, half, wall, floor === 0);
        paintRoof(context, foot - 84, half + 34, floor === floors - 1 ? 66 : 30, roof, snow);
      }
      for (const [x, y] of lamps) {
        line(context, [x, y - 24], [x, y]);
        const paper = gradient(context, [x - 12, y], [x + 12, y], '#ffd08a', lanterns!, '#8a1a2a');
        oval(context, { x, y }, 13, 15, paper);
        context.fillStyle = GOLD;
        context.fillRect(x - 6, y - 17, 12, 3);
        context.fillRect(x - 6, y + 14, 12, 3);
      }
      if (!sign) return;
      context.fillStyle = '#5a2028';
      context.fillRect(-26, -108, 52, 40);
      context.strokeStyle = GOLD;
      context.lineWidth = 3;
      context.strokeRect(-26, -108, 52, 40);
      write(context, sign, 0, -87, 32, '#ffe9a8');
    },
    (context) => {
      for (const at of lamps) {
        glow(context, at, 44, [
          [0, 'rgba(255,210,120,.6)'],
          [1, 'rgba(255,140,50,0)'],
        ]);
      }
    },
  );
}

function paintFront(
  context: Context,
  foot: number,
  half: number,
  wall: string,
  hasDoor: boolean,
): void {
  const shade = [mix(wall, '#ffffff', 0.3), wall, mix(wall, '#301a48', 0.4)];
  context.fillStyle = gradient(context, [-half, 0], [half, 0], ...shade);
  context.fillRect(-half, foot - 90, half * 2, 90);
  const wood = mix(wall, '#4a1f2a', 0.75);
  context.fillStyle = wood;
  for (const x of [-half, -half * 0.42, half * 0.42 - 8, half - 8]) {
    context.fillRect(x, foot - 90, 8, 90);
  }
  if (hasDoor) context.fillRect(-24, foot - 62, 48, 62);
  context.fillStyle = '#ffdf96';
  for (const side of [-1, 1]) {
    const left = side * half * 0.7 - 17;
    context.fillRect(left, foot - 62, 34, 32);
    context.strokeStyle = wood;
    context.lineWidth = 3;
    line(context, [left + 17, foot - 62], [left + 17, foot - 30]);
    line(context, [left, foot - 46], [left + 34, foot - 46]);
  }
  if (!hasDoor) return;
  context.fillStyle = '#e8b060';
  context.fillRect(-18, foot - 56, 36, 56);
  context.fillStyle = wood;
  context.fillRect(-1.5, foot - 62, 3, 62);
}

function paintRoof(
  context: Context,
  y: number,
  half: number,
  height: number,
  roof: string,
  snow = false,
): void {
  const shape = (): void => {
    context.beginPath();
    context.moveTo(-half - 8, y - 8);
    context.quadraticCurveTo(-half * 0.7, y - 6, -half * 0.56, y - height);
    context.lineTo(half * 0.56, y - height);
    context.quadraticCurveTo(half * 0.7, y - 6, half + 8, y - 8);
    context.lineTo(half * 0.9, y + 8);
    context.lineTo(-half * 0.9, y + 8);
    context.closePath();
  };
  const tones = [mix(roof, '#ffffff', 0.4), roof, mix(roof, '#1a1040', 0.5)];
  context.fillStyle = gradient(context, [0, y - height], [0, y + 8], ...tones);
  shape();
  context.fill();
  context.save();
  context.clip();
  context.strokeStyle = mix(roof, '#1a1040', 0.6);
  context.lineWidth = 2;
  for (let tile = -9; tile <= 9; tile++) {
    line(context, [tile * half * 0.063, y - height], [tile * half * 0.11, y + 9]);
  }
  context.restore();
  context.strokeStyle = snow ? '#ffffff' : mix(roof, '#ffe0a0', 0.55);
  context.lineWidth = snow ? 15 : 7;
  line(context, [-half * 0.58, y - height], [half * 0.58, y - height]);
  context.lineWidth = snow ? 10 : 4;
  line(context, [-half - 6, y - 6], [-half * 0.9, y + 6], [half * 0.9, y + 6], [half + 6, y - 6]);
}

/** A burnt house: black posts, a broken wall and embers. */
export function burntHouse(seed: number): Canvas {
  return prop(
    300,
    250,
    (context) => {
      const random = seededRandom(seed);
      context.fillStyle = gradient(context, [-110, 0], [110, 0], '#8a7f88', '#4a4252');
      context.fillRect(-112, -10, 224, 14);
      context.fillStyle = gradient(context, [-90, -90], [90, 0], '#b09a90', '#6a5660', '#3a2c3c');
      polygon(
        context,
        [-96, -8],
        [-96, -96],
        [-62, -74],
        [-44, -104],
        [-14, -46],
        [16, -60],
        [34, -8],
      );
      context.fill();
      context.fillStyle = '#2a1c28';
      context.fillRect(-72, -56, 30, 48);
      context.strokeStyle = '#2c2028';
      context.lineWidth = 13;
      for (const x of [-100, -30, 42, 100]) {
        line(context, [x, 0], [x + between(random, -7, 7), between(random, -160, -90)]);
      }
      context.lineWidth = 10;
      line(context, [-100, -132], [52, -108]);
      line(context, [44, -122], [118, -6]);
      line(context, [-24, -140], [70, -20]);
      for (let ember = 0; ember < 16; ember++) {
        const at = { x: between(random, -90, 110), y: between(random, -22, 2) };
        oval(context, at, between(random, 3, 9), 4, ember % 2 ? '#ff8a3a' : '#ffd25a');
      }
    },
    (context) =>
      glow(context, [20, -24], 100, [
        [0, 'rgba(255,150,60,.6)'],
        [1, 'rgba(255,80,30,0)'],
      ]),
  );
}

/** A flat-roofed clay house for deserts. */
export function clayHouse(clay: string, seed: number): Canvas {
  return prop(270, 270, (context) => {
    const random = seededRandom(seed);
    const shade = [mix(clay, '#ffffff', 0.4), clay, mix(clay, '#4a2040', 0.5)];
    const block = (left: number, top: number, width: number, height: number): void => {
      context.fillStyle = gradient(context, [left, 0], [left + width, 0], ...shade);
      context.fillRect(left, top, width, height);
      context.fillStyle = mix(clay, '#ffffff', 0.6);
      context.fillRect(left - 4, top - 10, width + 8, 12);
    };
    const high = between(random, 150, 200);
    block(-40, -high, 110, high);
    block(-100, -104, 150, 108);
    context.fillStyle = '#4a2c3c';
    context.beginPath();
    context.arc(-30, -44, 20, Math.PI, 0);
    context.lineTo(-10, 4);
    context.lineTo(-50, 4);
    context.fill();
    for (const [x, y] of [
      [-78, -76],
      [14, -76],
      [34, -high + 36],
      [0, -high + 36],
    ] as const) {
      context.fillRect(x - 8, y, 16, 20);
    }
    context.strokeStyle = '#7a4a34';
    context.lineWidth = 6;
    for (const x of [-84, -56, -28, 0, 28]) line(context, [x, -94], [x, -84]);
  });
}

/** A grave with a stone and a candle. */
export function grave(seed: number): Canvas {
  return prop(
    170,
    150,
    (context) => {
      const random = seededRandom(seed);
      const mound = gradient(context, [-60, -40], [60, 0], '#8a9a94', '#56646e', '#343a54');
      context.fillStyle = mound;
      context.beginPath();
      context.moveTo(-66, 2);
      context.bezierCurveTo(-56, -62, 56, -62, 66, 2);
      context.fill();
      context.save();
      context.rotate(between(random, -0.12, 0.12));
      context.fillStyle = gradient(context, [-24, 0], [24, 0], '#dcdce4', '#9a9ab0', '#5a5a7a');
      context.beginPath();
      context.moveTo(-24, 4);
      context.lineTo(-24, -66);
      context.quadraticCurveTo(0, -92, 24, -66);
      context.lineTo(24, 4);
      context.fill();
      context.strokeStyle = '#4a4a68';
      context.lineWidth = 4;
      for (const y of [-58, -44, -30]) line(context, [-11, y], [between(random, 4, 12), y]);
      context.restore();
      context.fillStyle = '#f4ead8';
      context.fillRect(36, -18, 7, 20);
      oval(context, { x: 39.5, y: -24 }, 4, 7, '#ffe27a');
    },
    (context) =>
      glow(context, [39, -24], 38, [
        [0, 'rgba(190,255,210,.75)'],
        [1, 'rgba(100,255,200,0)'],
      ]),
  );
}

/** A hut on poles with a ladder. */
export function stiltHut(thatch: string): Canvas {
  return prop(290, 300, (context) => {
    context.strokeStyle = '#6a4a3c';
    context.lineWidth = 11;
    for (const x of [-76, -28, 28, 76]) line(context, [x, -70], [x, 2]);
    context.lineWidth = 5;
    line(context, [-10, -66], [-22, 4]);
    line(context, [14, -66], [2, 4]);
    for (const y of [-14, -30, -46]) line(context, [-18, y], [8, y]);
    context.fillStyle = gradient(context, [0, -84], [0, -64], '#d8a870', '#7a5040');
    context.fillRect(-104, -84, 208, 18);
    context.fillStyle = gradient(context, [-80, 0], [80, 0], '#e0b880', '#a87850', '#5f4038');
    context.fillRect(-78, -154, 156, 72);
    context.fillStyle = '#4a2c34';
    context.fillRect(-20, -138, 40, 54);
    context.fillStyle = '#ffdf96';
    context.fillRect(38, -136, 24, 24);
    const straw = [mix(thatch, '#ffffff', 0.4), thatch, mix(thatch, '#301a30', 0.5)];
    context.fillStyle = gradient(context, [0, -250], [0, -136], ...straw);
    polygon(context, [-116, -140], [-34, -246], [34, -246], [116, -140], [70, -132], [-70, -132]);
    context.fill();
    context.strokeStyle = mix(thatch, '#301a30', 0.5);
    context.lineWidth = 3;
    for (let straws = -8; straws <= 8; straws++) {
      line(context, [straws * 4, -244], [straws * 12.5, -138]);
    }
  });
}

/** A table with goods under a striped awning. */
export function marketStall(cloth: string, seed: number): Canvas {
  return prop(210, 170, (context) => {
    const random = seededRandom(seed);
    context.fillStyle = '#6a3a34';
    for (const x of [-78, 72]) context.fillRect(x, -108, 7, 110);
    context.fillStyle = gradient(context, [0, -44], [0, 4], '#d8a070', '#8a5444');
    context.fillRect(-80, -44, 160, 48);
    for (let good = 0; good < 15; good++) {
      const at = { x: -68 + good * 9.6, y: -48 - (good % 2) * 7 };
      oval(
        context,
        at,
        8,
        7,
        ['#ffb03a', '#e8503a', '#8ac85a', '#ffe28a'][Math.floor(random() * 4)]!,
      );
    }
    for (let stripe = 0; stripe < 8; stripe++) {
      const [left, right] = [-92 + stripe * 23, -69 + stripe * 23];
      context.fillStyle = stripe % 2 ? cloth : '#fff0d8';
      polygon(context, [left * 0.78, -136], [right * 0.78, -136], [right, -92], [left, -92]);
      context.fill();
      context.beginPath();
      context.arc((left + right) / 2, -92, 11.5, 0, Math.PI);
      context.fill();
    }
  });
}
