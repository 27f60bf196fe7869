/*
 * Draws icons directly with canvas paths, from back to front, so later shapes hide the joints of
 * earlier ones. Each drawing is a callback in a square of 100 units that knows nothing of the
 * final size. The wrapper at the end turns it into an IconPainter, which scales the drawing to the
 * requested size and outlines the result.
 */
import { type Context, paintCanvas } from '../common/canvas';
import { mix } from '../common/colours';
import { outline } from '../common/finish';
import { disc, gradient, strokeLine } from '../common/shapes';
import { polygon } from '../maps/shapes';
import type { IconPainter } from './painters';

// Icons that no icon set contains. Each is painted in an area of 100 by 100.

const GOLDEN = ['#fff6c8', '#ffd23f', '#c9821c'];
const INK = '#2a1330';

/** A bag of red silk with golden clouds, tied with a cord. */
export const brocadePouch = painted((context) => {
  context.fillStyle = gradient(context, [20, 30], [80, 96], '#ff9a82', '#e0413c', '#8f1626');
  context.beginPath();
  context.moveTo(38, 34);
  context.bezierCurveTo(10, 52, 4, 94, 30, 94);
  context.lineTo(70, 94);
  context.bezierCurveTo(96, 94, 90, 52, 62, 34);
  // The path is left open at the neck, between x 62 and 38, because fill closes it with a straight
  // line.
  context.fill();
  context.fillStyle = gradient(context, [0, 6], [0, 32], '#ffb8a0', '#c62f34');
  polygon(context, [24, 10], [36, 16], [50, 6], [64, 16], [76, 10], [63, 32], [37, 32]);
  context.fill();
  // The golden cord covers y 28 to 37 and so hides the seam where the ruffle ends at 32 and the
  // bag begins at 34.
  context.fillStyle = gradient(context, [0, 28], [0, 38], ...GOLDEN);
  context.fillRect(33, 28, 34, 9);
  for (const [x, y, radius] of [
    [42, 66, 9],
    [58, 66, 9],
    [50, 56, 8],
  ] as const) {
    // Each curl needs its own path, or arc would join it to the previous one with a line. Running
    // from 0.9 to 5.6 radians, it leaves a gap on the right.
    context.beginPath();
    context.arc(x, y, radius, 0.9, 5.6);
    strokeLine(context, '#ffd96a', 4);
  }
  context.beginPath();
  context.moveTo(30, 82);
  context.lineTo(70, 82);
  strokeLine(context, '#ffd96a', 4);
});

/** A sword that flies upwards above a cloud. */
export const risingSword = painted((context) => {
  context.save();
  // The origin moves to the centre first, so the sword turns about the middle of the icon. Its tip
  // at (0, -50) lands near (66, 3).
  context.translate(50, 50);
  context.rotate(0.32);
  context.fillStyle = gradient(context, [-9, 0], [9, 0], '#ffffff', '#d8f0ff', '#5fa4de');
  polygon(context, [0, -50], [9, -36], [8, 16], [-8, 16], [-9, -36]);
  context.fill();
  context.fillStyle = '#8cc4ee';
  context.fillRect(-1.2, -38, 2.4, 52);
  context.fillStyle = gradient(context, [0, 14], [0, 26], ...GOLDEN);
  polygon(context, [-22, 12], [22, 12], [14, 22], [-14, 22]);
  context.fill();
  context.fillStyle = '#c8343c';
  context.fillRect(-5, 22, 10, 18);
  disc(context, { x: 0, y: 43 }, 7, '#ffd23f');
  context.restore();
  // The cloud comes after restore, so it stays level while the sword leans, and it overlaps the
  // pommel.
  for (const [x, y, radius] of [
    [22, 80, 12],
    [78, 80, 11],
    [38, 85, 12],
    [62, 86, 12],
  ] as const) {
    // The gradient has fixed ends instead of following the disc, so the four discs are shaded as
    // one cloud. Its end at 98 is the lowest edge, 86 + 12.
    disc(context, { x, y }, radius, gradient(context, [0, 66], [0, 98], '#ffffff', '#a8d0f6'));
  }
});

/** Two red pillars under a curved roof. */
export const sectGate = painted((context) => {
  context.fillStyle = gradient(context, [0, 40], [0, 96], '#ff8a66', '#d8382e', '#8f1a20');
  context.fillRect(20, 40, 12, 54);
  context.fillRect(68, 40, 12, 54);
  context.fillRect(12, 50, 76, 9);
  context.fillStyle = gradient(context, [0, 88], [0, 97], '#eef2f8', '#8f9bb2');
  context.fillRect(15, 88, 22, 9);
  context.fillRect(63, 88, 22, 9);
  context.fillStyle = gradient(context, [0, 44], [0, 68], ...GOLDEN);
  context.fillRect(38, 43, 24, 24);
  context.fillStyle = '#23407c';
  context.fillRect(42, 47, 16, 16);
  // The roof comes after the pillars and reaches down to 42, which hides their tops at 40.
  context.fillStyle = gradient(context, [0, 6], [0, 42], '#a8fbe6', '#2fb39b', '#12665f');
  context.beginPath();
  context.moveTo(28, 10);
  context.lineTo(72, 10);
  context.quadraticCurveTo(78, 28, 98, 26);
  context.lineTo(90, 42);
  context.lineTo(10, 42);
  context.lineTo(2, 26);
  context.quadraticCurveTo(22, 28, 28, 10);
  context.fill();
  context.fillStyle = gradient(context, [0, 4], [0, 14], ...GOLDEN);
  context.fillRect(24, 6, 52, 7);
});

/** A jade tablet with its owner's name on a red cord. */
export const jadeTablet = painted((context) => {
  context.beginPath();
  context.arc(50, 14, 9, 0, 2 * Math.PI);
  strokeLine(context, '#e0413c', 5);
  // The tablet is painted over the ring, whose lower edge passes behind the tablet's top at y 20.
  context.fillStyle = gradient(context, [24, 20], [76, 82], '#e6fff0', '#6fdc9c', '#1f8a5a');
  context.beginPath();
  context.roundRect(25, 20, 50, 60, 13);
  context.fill();
  context.beginPath();
  // This border lies 7 units inside the tablet on every side, hence a width of 50 - 14 = 36 and a
  // height of 60 - 14 = 46.
  context.roundRect(32, 27, 36, 46, 8);
  strokeLine(context, '#1b7a50', 3);
  context.fillStyle = '#15603f';
  context.fillRect(41, 35, 18, 4.5);
  context.fillRect(47.7, 35, 4.6, 30);
  context.fillRect(38, 47, 24, 4.5);
  context.fillRect(41, 61, 18, 4.5);
  for (const x of [43, 50, 57]) {
    context.beginPath();
    context.moveTo(50, 81);
    context.lineTo(x, 97);
    strokeLine(context, '#e0413c', 4);
  }
});

/** A zither of dark wood with seven strings. */
export const zither = painted((context) => {
  context.save();
  context.translate(50, 50);
  // Turning the body lets it be 116 units long. Its corner at (-58, -15) lands at about x = -4,
  // outside the square but within the margin that painted leaves.
  context.rotate(-0.7);
  context.fillStyle = gradient(context, [0, -18], [0, 18], '#e08a4a', '#9c4420', '#541c10');
  context.beginPath();
  context.moveTo(-58, -15);
  context.bezierCurveTo(-30, -22, -14, -12, 8, -17);
  context.bezierCurveTo(30, -22, 44, -17, 58, -11);
  context.lineTo(58, 11);
  context.bezierCurveTo(44, 17, 30, 22, 8, 17);
  context.bezierCurveTo(-14, 12, -30, 22, -58, 15);
  context.closePath();
  context.fill();
  context.fillStyle = gradient(context, [0, -14], [0, 14], ...GOLDEN);
  context.fillRect(-50, -14, 6, 28);
  context.fillRect(48, -11, 5, 22);
  // The strings converge from 3.6 units apart on the left to 2.8 on the right. The outermost run
  // from 10.8 to 8.4 off the middle, within both golden bars.
  for (let string = -3; string <= 3; string++) {
    context.beginPath();
    context.moveTo(-47, string * 3.6);
    context.lineTo(50, string * 2.8);
    strokeLine(context, '#fff6d8', 1.2);
  }
  for (let mark = 0; mark < 7; mark++)
    disc(context, { x: -30 + mark * 12, y: -14 }, 1.8, '#ffe9b0');
  context.restore();
});

/**
 * A function declaration, because the constants above call it while the module loads.
 */
function painted(paint: (context: Context) => void): IconPainter {
  return async (size) => {
    const picture = paintCanvas(size, size, (context) => {
      // The offset is in pixels because it precedes the scaling. At size 111 the drawing starts at
      // 5.55 and is 100 pixels wide, which leaves a margin on each side for the outline.
      context.translate(size * 0.05, size * 0.05);
      context.scale(size / 111, size / 111);
      paint(context);
    });
    return outline(picture, size * 0.03, mix(INK, '#000000', 0.2));
  };
}
