/*
 * Paints the face onto a ball that stands for the head, using angles on that ball so the features
 * move as the head turns. Skin comes first, then eyes, brows and mouth, all clipped to the skull;
 * the nose follows outside the clip. The pose chooses the expression, and the view decides which
 * features appear and how narrow they are.
 */
import type { Context } from '../../common/canvas';
import { fade, INK, mix } from '../../common/colours';
import { disc, gradient, oval, strokeLine, trace } from '../../common/shapes';
import type { Ball } from '../Ball';
import { paintClosedEye, paintEye } from '../eye';
import type { Hero } from './Hero';

const { max, min, PI } = Math;

/** Paints skin, eyes and mouth at the front of the head. They are invisible from behind. */
export function paintFace(context: Context, hero: Hero, skull: Ball): void {
  if (hero.view.cosine < 0) return;
  context.save();
  skull.trace(context);
  context.clip();
  paintSkin(context, hero, skull);
  for (const side of [-1, 1] as const) {
    // Tells how directly an eye, 25 degrees off the middle, faces the viewer. At a turn of 45
    // degrees the eye on side 1 gives cos 70 = 0.34 and is painted at about 0.49 of its width; at
    // 60 degrees it gives 0.09 and is left out.
    const facing = Math.cos((side * 25 * PI) / 180 + hero.view.turn);
    if (facing > 0.25) paintEyeAndBrow(context, hero, skull, side, min(1, facing * 1.15 + 0.1));
  }
  paintMouth(context, hero, skull);
  context.restore();
  // Must follow restore, because the clip would cut off the tip that sticks out of the skull.
  if (hero.view.sine > 0.7) paintNose(context, hero, skull);
}

/** Paints the nose, which is visible beyond the outline of the head in profile. */
function paintNose(context: Context, { look }: Hero, skull: Ball): void {
  const [brow, tip, lip] = [
    skull.at(60, -13, 0.99),
    skull.at(60, -25, 1.15),
    skull.at(60, -36, 0.99),
  ];
  trace(context, [skull.at(20, -14), brow, tip, lip, skull.at(20, -34)]);
  context.fillStyle = look.skin;
  context.fill();
  // Strokes just the outer contour. The two inner points of the filled shape get no line, so the
  // nose merges with the cheek.
  trace(context, [brow, tip, lip], false);
  strokeLine(context, mix(mix(look.skin, '#d9805f', 0.45), INK, 0.4), 1.2);
}

function paintSkin(context: Context, { look }: Hero, skull: Ball): void {
  const { x, y } = skull.middle;
  const shade = mix(look.skin, '#d9805f', 0.45);
  const hairline = skull.traceFace(context);
  context.fillStyle = gradient(
    context,
    [x - 10, y - 10],
    [x + 12, y + 24],
    mix(look.skin, '#ffffff', 0.35),
    look.skin,
    mix(look.skin, shade, 0.5),
  );
  context.fill();
  context.save();
  // Fill and clip share the path of the face. The clip keeps the wide stroke along the hairline
  // from spilling outside the face, which leaves a soft shadow under the hair.
  context.clip();
  trace(context, hairline, false);
  strokeLine(context, fade(shade, 0.5), 9);
  context.restore();
}

function paintEyeAndBrow(
  context: Context,
  { view, pose, look, build }: Hero,
  skull: Ball,
  side: -1 | 1,
  narrow: number,
): void {
  const { mood } = pose;
  const place = skull.at(side * 25, pose.downcast ? -17 : -11);
  const width = build.eyeWidth * narrow;
  const height = build.eyeHeight * (mood === 'stern' ? 0.72 : mood === 'proud' ? 0.84 : 1);
  const cheek = skull.at(side * 27, -33);
  oval(context, cheek, width * 1.05, 2.3, 'rgba(255,120,120,0.34)');

  // Proud faces have one raised eyebrow.
  const raised =
    mood === 'stern' ? 3 : mood === 'proud' && side > 0 ? 14 : mood === 'merry' ? 13 : 9;
  const brow = skull.at(side * 25, pose.downcast ? 1 : raised);
  const usual = build.female ? 0.5 : 1.7;
  // A positive slant lowers the inner end of the brow into a frown, and a negative one raises it.
  // A downcast pose takes precedence over the mood.
  const slant = pose.downcast ? -2.6 : mood === 'stern' ? 3.6 : mood === 'merry' ? -1.6 : usual;
  trace(
    context,
    [
      { x: brow.x - width * 0.95, y: brow.y + (side > 0 ? slant : -0.2) },
      { x: brow.x + width * 0.95, y: brow.y + (side > 0 ? -0.2 : slant) },
    ],
    false,
  );
  strokeLine(context, mix(look.hair, '#000000', 0.2), build.female ? 1.3 : 2);

  const eye = { place, width, height, colour: look.eyes, aside: view.sine * 0.9 };
  // Merry eyes are upward arches. Returning here means that a blink or a downcast pose changes
  // nothing about the eye itself.
  if (mood === 'merry') {
    context.beginPath();
    context.arc(place.x, place.y + 2.4, width * 0.95, PI + 0.35, -0.35);
    strokeLine(context, INK, 2.3);
    return;
  }
  if (pose.blink || pose.downcast) {
    paintClosedEye(context, eye);
    return;
  }
  paintEye(context, eye);
  // A short stroke rises from the outer corner of the open eye, longer for female builds.
  const corner = place.x + side * width;
  trace(
    context,
    [
      { x: corner, y: place.y - 2.2 },
      { x: corner + side * (build.female ? 2.6 : 1.2), y: place.y - (build.female ? 4.2 : 3.2) },
    ],
    false,
  );
  strokeLine(context, INK, build.female ? 1.4 : 1.6);
}

function paintMouth(context: Context, { view, pose, look }: Hero, skull: Ball): void {
  const line = mix(mix(look.skin, '#d9805f', 0.45), '#802020', 0.5);
  const nose = skull.at(0, -24);
  disc(context, nose, 0.9, fade(line, 0.5));
  const mouth = skull.at(0, -40);
  // The mouth narrows as the head turns, but not below 0.55, so it stays readable in profile.
  const narrow = max(0.55, view.cosine);
  // A shout replaces the mouth of every mood.
  if (pose.shout) {
    oval(context, mouth, 3 * narrow, 2.7, line);
    oval(context, { x: mouth.x, y: mouth.y + 1 }, 1.9 * narrow, 1.3, '#f0787c');
    return;
  }
  if (pose.mood === 'merry') {
    context.beginPath();
    context.arc(mouth.x, mouth.y - 2.6, 4.6 * narrow, 0.1, PI - 0.1);
    context.closePath();
    context.fillStyle = '#c8404a';
    context.fill();
    strokeLine(context, line, 1.3);
    return;
  }
  context.beginPath();
  if (pose.mood === 'stern') {
    context.moveTo(mouth.x - 3 * narrow, mouth.y + 0.6);
    context.lineTo(mouth.x + 3 * narrow, mouth.y);
  } else if (pose.mood === 'proud') {
    context.moveTo(mouth.x - 3 * narrow, mouth.y + 0.4);
    context.quadraticCurveTo(mouth.x + 2, mouth.y + 2.4, mouth.x + 4.4 * narrow, mouth.y - 2.4);
  } else if (pose.downcast) context.arc(mouth.x, mouth.y + 2.4, 3 * narrow, PI + 0.5, -0.5);
  else context.arc(mouth.x, mouth.y - 2.2, 2.8 * narrow, 0.5, PI - 0.5);
  strokeLine(context, line, 1.5);
}
