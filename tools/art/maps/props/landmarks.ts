import type { Canvas } from '@napi-rs/canvas';
import type { Context } from '../../common/canvas';
import { GOLD } from '../../common/colours';
import { gradient, oval } from '../../common/shapes';
import { between, seededRandom } from '../../random';
import { glow, line, polygon } from '../shapes';
import { write } from './buildings';
import { prop } from './prop';
import { BLOSSOM, foliage, trunk } from './trees';

/** An old sword that sticks in the ground. */
export function groundedSword(lean: number, ribbon: string, size = 1): Canvas {
  return prop(90 * size, 130 * size, (context) => {
    context.scale(size, size);
    oval(context, { x: 0, y: 0 }, 17, 6, '#8d8496');
    context.rotate(lean);
    context.fillStyle = gradient(context, [-6, 0], [6, 0], '#ffffff', '#b7c6dc', '#6d7ba0');
    polygon(context, [-5, 0], [-6, -58], [6, -58], [5, 0]);
    context.fill();
    context.strokeStyle = 'rgba(60,80,120,.6)';
    context.lineWidth = 1.5;
    line(context, [0, -2], [0, -56]);
    context.fillStyle = gradient(context, [-15, 0], [15, 0], '#fff0b0', GOLD, '#9a5f22');
    polygon(context, [-15, -63], [0, -57], [15, -63], [11, -68], [-11, -68]);
    context.fill();
    context.fillStyle = '#4a3560';
    context.fillRect(-3.5, -88, 7, 21);
    oval(context, { x: 0, y: -90 }, 5.5, 4.5, GOLD);
    context.strokeStyle = ribbon;
    context.lineWidth = 3.5;
    context.beginPath();
    context.moveTo(2, -90);
    context.bezierCurveTo(16, -92, 10, -74, 22, -70);
    context.stroke();
  });
}

/** A tall stone with two characters, one above the other. */
export function stele(characters: string): Canvas {
  return prop(130, 190, (context) => {
    context.fillStyle = gradient(context, [-50, 0], [50, 0], '#d9d5dc', '#9a96aa', '#5d5a78');
    context.fillRect(-46, -18, 92, 22);
    context.beginPath();
    context.moveTo(-32, -16);
    context.lineTo(-36, -118);
    context.quadraticCurveTo(0, -158, 36, -118);
    context.lineTo(32, -16);
    context.fill();
    context.strokeStyle = 'rgba(60,55,90,.5)';
    context.lineWidth = 3;
    context.strokeRect(-22, -112, 44, 88);
    [...characters].forEach((character, index) => {
      write(context, character, 0, -89 + index * 42, 40, '#b3322f');
    });
    for (const [x, y] of [
      [-30, -18],
      [-22, -20],
      [26, -18],
      [30, -112],
      [24, -124],
    ] as const) {
      oval(context, { x, y }, 8, 4, '#7cb85c');
    }
  });
}

/** A tent of striped canvas. */
export function tent(colour: string): Canvas {
  return prop(210, 180, (context) => {
    context.fillStyle = gradient(context, [-80, -80], [80, 0], '#fff2d4', '#e3c79b', '#a07a6c');
    polygon(context, [-82, 2], [0, -122], [82, 2], [40, 10], [-40, 10]);
    context.fill();
    context.save();
    context.clip();
    context.fillStyle = colour;
    for (const [left, right] of [
      [-74, -50],
      [-30, -14],
      [14, 30],
      [50, 74],
    ] as const) {
      polygon(context, [0, -126], [left * 1.2, 14], [right * 1.2, 14]);
      context.fill();
    }
    context.restore();
    context.fillStyle = '#3a2440';
    polygon(context, [0, -78], [-20, 9], [20, 9]);
    context.fill();
    context.strokeStyle = '#7a5540';
    context.lineWidth = 5;
    line(context, [-7, -134], [5, -112]);
    line(context, [7, -134], [-5, -112]);
  });
}

export function campfire(): Canvas {
  return prop(
    110,
    110,
    (context) => {
      context.strokeStyle = '#6b4632';
      context.lineWidth = 9;
      line(context, [-24, 2], [18, -8]);
      line(context, [24, 2], [-18, -8]);
      fire(context);
      for (const x of [-30, -17, 0, 17, 30]) {
        oval(context, { x, y: 6 - Math.abs(x) * 0.14 }, 8, 5.5, '#8d8a9c');
      }
    },
    (context) => fireLight(context, 0, -20, 50),
  );
}

function fire(context: Context): void {
  flame(context, 22, 58, '#ff7a2e');
  flame(context, 14, 40, '#ffc04a');
  flame(context, 7, 22, '#fff4c0');
}

function fireLight(context: Context, x: number, y: number, radius: number): void {
  glow(context, [x, y], radius, [
    [0, 'rgba(255,220,130,.7)'],
    [1, 'rgba(255,120,40,0)'],
  ]);
}

/** An iron bowl with fire on three legs. */
export function brazier(): Canvas {
  return prop(
    110,
    170,
    (context) => {
      context.strokeStyle = '#4a4258';
      context.lineWidth = 6;
      for (const side of [-1, 0, 1]) line(context, [side * 8, -50], [side * 22, 2]);
      context.save();
      context.translate(0, -62);
      fire(context);
      context.restore();
      context.fillStyle = gradient(context, [-30, 0], [30, 0], '#9a90ac', '#5a5070', '#332c48');
      context.beginPath();
      context.moveTo(-32, -66);
      context.quadraticCurveTo(-24, -40, 0, -40);
      context.quadraticCurveTo(24, -40, 32, -66);
      context.fill();
    },
    (context) => fireLight(context, 0, -84, 54),
  );
}

function flame(context: Context, width: number, height: number, colour: string): void {
  context.fillStyle = colour;
  context.beginPath();
  context.moveTo(0, -height);
  context.bezierCurveTo(width * 0.3, -height * 0.6, width, -height * 0.55, width, -height * 0.25);
  context.quadraticCurveTo(width, 2, 0, 2);
  context.quadraticCurveTo(-width, 2, -width, -height * 0.3);
  context.bezierCurveTo(-width, -height * 0.6, -width * 0.3, -height * 0.5, 0, -height);
  context.fill();
}

/** A war flag on a pole. */
export function banner(character: string, colour: string): Canvas {
  return prop(120, 220, (context) => {
    context.strokeStyle = '#7a5540';
    context.lineWidth = 6;
    line(context, [-24, 2], [-24, -172]);
    oval(context, { x: -24, y: -176 }, 5, 7, GOLD);
    context.fillStyle = colour;
    context.beginPath();
    context.moveTo(-22, -166);
    context.bezierCurveTo(0, -176, 20, -156, 42, -164);
    context.lineTo(30, -122);
    context.lineTo(44, -84);
    context.bezierCurveTo(20, -76, 0, -96, -22, -86);
    context.fill();
    write(context, character, 5, -126, 46, '#fff2d4');
  });
}

/** An old tree in bloom with red ribbons, on which people have written their wishes. */
export function wishingTree(): Canvas {
  return prop(430, 430, (context) => {
    const random = seededRandom(21);
    trunk(context, 190, 26, 8, '#7d5648');
    context.strokeStyle = '#6b463c';
    for (const [x, y, width] of [
      [-88, -205, 17],
      [96, -210, 16],
      [-40, -262, 13],
      [52, -270, 13],
    ] as const) {
      context.lineWidth = width;
      line(context, [4, -128], [x * 0.5, y * 0.78], [x, y]);
    }
    for (const [x, y, size] of [
      [-118, -208, 58],
      [122, -214, 56],
      [-60, -190, 56],
      [64, -194, 56],
      [-78, -280, 62],
      [82, -282, 60],
      [0, -318, 64],
      [0, -240, 74],
    ] as const) {
      foliage(context, random, [x, y], size * 1.14, size * 0.84, BLOSSOM, 190, 8);
    }
    for (let ribbon = 0; ribbon < 26; ribbon++) {
      const [x, y] = [between(random, -150, 150), between(random, -215, -160)];
      wish(context, x, y + Math.abs(x) * 0.1, between(random, 22, 46));
    }
  });
}

function wish(context: Context, x: number, y: number, length: number): void {
  context.strokeStyle = '#d8322f';
  context.lineWidth = 3.5;
  context.beginPath();
  context.moveTo(x, y);
  context.quadraticCurveTo(x + 5, y + length * 0.5, x, y + length);
  context.stroke();
  oval(context, { x, y: y + length }, 3.4, 4.6, GOLD);
}

/** A bronze vessel for incense on three legs. */
export function incenseBurner(): Canvas {
  return prop(
    240,
    220,
    (context) => {
      context.fillStyle = gradient(context, [-90, 0], [90, 0], '#e5e0e4', '#a7a2b6', '#625f80');
      context.fillRect(-86, -16, 172, 20);
      context.fillRect(-74, -28, 148, 14);
      const bronze = gradient(context, [-70, 0], [70, 0], '#f2d489', '#b8833a', '#5f3a2c');
      context.fillStyle = bronze;
      for (const x of [-48, 0, 48]) context.fillRect(x - 9, -58, 18, 32);
      context.beginPath();
      context.moveTo(-72, -122);
      context.bezierCurveTo(-78, -70, -50, -44, 0, -44);
      context.bezierCurveTo(50, -44, 78, -70, 72, -122);
      context.fill();
      context.fillRect(-80, -130, 160, 14);
      context.strokeStyle = bronze;
      context.lineWidth = 10;
      for (const side of [-1, 1])
        line(context, [side * 60, -130], [side * 66, -160], [side * 40, -160], [side * 40, -130]);
      oval(context, { x: 0, y: -130 }, 70, 9, '#4b2c2a');
      context.strokeStyle = '#5f3a2c';
      context.lineWidth = 3;
      for (const x of [-38, 0, 38]) context.strokeRect(x - 13, -104, 26, 26);
      context.strokeStyle = '#b3322f';
      context.lineWidth = 3;
      for (const x of [-18, 0, 18]) line(context, [x, -132], [x, -168]);
    },
    (context) => {
      for (const x of [-18, 0, 18]) fireLight(context, x, -168, 12);
    },
  );
}
