/*
 * Paints a crane from separate parts whose order changes with the direction of view. The paint
 * step sorts wings, tail, body and neck by depth, and paintFront repeats the neck above the rider.
 * The sine of the phase drives both the wings and the head, so they move together.
 */
import type { Context } from '../../common/canvas';
import { INK } from '../../common/colours';
import { disc, gradient, oval, strokeLine, trace } from '../../common/shapes';
import type { View } from '../View';
import type { MountPainter } from './Mount';

const LINE = '#4a4668';

/** A crane with a red crown and slowly beating wings. */
export const crane: MountPainter = {
  paint(context, view, phase) {
    const beat = Math.sin(phase);
    const wing = (side: -1 | 1) => ({
      // Both wings are behind the body when the crane is seen from the front and from behind.
      depth: view.project([side * 30, 0, 0]).depth - 1,
      paint: () => paintWing(context, view, side, beat),
    });
    // The body has depth 0 and the others lie around it. From the front, a wing's depth is 0 - 1 =
    // -1, so it is painted before the body; from the side, one wing is in front and the other
    // behind.
    const parts = [
      wing(-1),
      wing(1),
      { depth: view.project([0, -30, 0]).depth, paint: () => paintTail(context, view) },
      { depth: 0, paint: () => paintBody(context, view) },
      { depth: view.project([0, 40, 0]).depth, paint: () => paintNeck(context, view, beat) },
    ];
    for (const part of parts.sort((a, b) => a.depth - b.depth)) part.paint();
  },
  paintFront(context, view, phase) {
    // From behind, the neck is beyond the rider and must not cover the figure; paint has already
    // drawn it.
    if (!view.fromBehind) paintNeck(context, view, Math.sin(phase));
  },
  glow() {},
};

function paintBody(context: Context, view: View): void {
  const rump = view.project([0, -20, -11], 0.45);
  const chest = view.project([0, 18, -9], 0.45);
  trace(context, [rump, chest, { x: chest.x + 0.1, y: chest.y }], false);
  // The same path is stroked twice, 26 and then 23.5 wide, which leaves a rim of 1.25 on each
  // side. No new path may begin in between.
  strokeLine(context, LINE, 26);
  const shades = ['#ffffff', '#f2f3fb', '#b7bfe0'];
  const light = gradient(context, [0, rump.y - 12], [0, chest.y + 14], ...shades);
  context.strokeStyle = light;
  context.lineWidth = 23.5;
  context.stroke();
}

/** Paints long feathers, white near the body and black at the edge. */
function paintWing(context: Context, view: View, side: -1 | 1, beat: number): void {
  // The lift below is 0 at the body and 1 at the tip, so the wing bends: at a full beat the tip
  // rises 17 units and a point with lift 0.5 only 8.5.
  const up = beat * 17;
  const at = (away: number, forward: number, lift: number) =>
    view.project([side * away, forward, -6 + lift * up], 0.45);
  const front = [at(6, 14, 0), at(32, 19, 0.5), at(66, 8, 1)];
  const rim = [
    at(62, -4, 1),
    at(54, -12, 0.85),
    at(44, -17, 0.7),
    at(32, -21, 0.5),
    at(20, -20, 0.3),
  ];
  const inner = [at(60, 2, 0.95), at(42, -6, 0.7), at(20, -10, 0.3), at(6, -12, 0)];
  trace(context, [...front, ...rim, at(6, -14, 0)]);
  context.fillStyle = '#38344f';
  context.fill();
  strokeLine(context, INK, 1.4);
  // The white shape stops short of the rim, so the dark shape below it shows as the tips of the
  // feathers.
  trace(context, [...front, ...inner]);
  context.fillStyle = gradient(context, [0, -30], [0, 30], '#ffffff', '#eef0fb', '#c3cae8');
  context.fill();
  for (const share of [0.3, 0.5, 0.7]) {
    trace(context, [at(66 * share, 12, share), at(62 * share, -8, share)], false);
    strokeLine(context, 'rgba(120,130,180,0.5)', 1.2);
  }
}

function paintTail(context: Context, view: View): void {
  // The middle feather comes last, so that its light colour lies over the two dark ones.
  for (const side of [-5, 5, 0]) {
    const start = view.project([side * 0.5, -26, -10], 0.45);
    const end = view.project([side * 1.8, -48, -13], 0.45);
    trace(context, [start, end], false);
    strokeLine(context, LINE, 9);
    strokeLine(context, side === 0 ? '#eef0fb' : '#38344f', 6.5);
  }
}

/**
 * Straight from the front, the head is at 18 - 20 = -2, and from the side or behind at 18, plus or
 * minus 1.5 with the beat.
 */
function paintNeck(context: Context, view: View, beat: number): void {
  // From the front, the neck is lower. Otherwise, the rider's feet would hide the head.
  const raised = (view.cosine > 0 ? 18 - 20 * view.cosine : 18) + beat * 1.5;
  const root = view.project([0, 24, -8], 0.45);
  const bend = view.project([0, 46, raised - 18], 0.45);
  const head = view.project([0, 54, raised], 0.45);
  const beak = view.project([0, 72, raised - 5], 0.45);
  trace(context, [head, beak], false);
  strokeLine(context, INK, 5);
  strokeLine(context, '#e8b23a', 2.8);
  context.beginPath();
  context.moveTo(root.x, root.y);
  context.quadraticCurveTo(bend.x, bend.y, head.x, head.y);
  strokeLine(context, LINE, 12);
  strokeLine(context, '#f6f7ff', 9.5);
  disc(context, head, 8, LINE);
  disc(context, head, 6.8, '#ffffff');
  oval(context, { x: head.x, y: head.y - 4.6 }, 4.4, 2.6, '#e23a3a');
  if (view.fromBehind) return;
  const eye = view.project([view.cosine > 0.9 ? -3.4 : -4, 58, raised + 1], 0.45);
  disc(context, eye, 1.7, INK);
}
