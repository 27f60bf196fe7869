/*
 * Paints headgear over a skull that is already placed on the canvas. paintHat derives an anchor
 * near the top of the head and passes it with the radius to the painter for that kind of hat,
 * adding a topknot or plumes where they belong. Each painter works from back to front, so later
 * shapes cover the ends of earlier ones. Sizes given as multiples of the radius follow the head,
 * while plain numbers stay fixed.
 */
import type { Context } from '../../common/canvas';
import { INK, mix } from '../../common/colours';
import { blend, disc, gradient, oval, type Place, strokeLine, trace } from '../../common/shapes';
import type { Ball } from '../Ball';
import type { Hero } from './Hero';
import type { Hat } from './Look';
import { paintTopknot } from './ornaments';

/** Paints a hat, which looks the same from all sides. */
export function paintHat(context: Context, hero: Hero, skull: Ball, hat: Hat): void {
  const { x, y } = skull.middle;
  const { radius } = skull;
  const top = { x, y: y - radius * 0.62 };
  // A phoenix hat on a hero who is not female becomes a large topknot with two plumes, and the
  // crown itself is skipped.
  const isCrowned = hat === 'phoenix' && !hero.build.female;
  if (isCrowned) paintPlumes(context, hero, top);
  // The topknot comes after the plumes and before the hat, so it hides the roots of the plumes,
  // and a groom's hat covers its base.
  if (isCrowned || hat === 'groom') paintTopknot(context, hero, skull, 1.3);
  if (!isCrowned) hats[hat](context, hero, top, radius);
}

/**
 * The y axis points down, so painters subtract to go up from the anchor.
 */
type HatPainter = (
  context: Context,
  hero: Hero,
  top: { x: number; y: number },
  radius: number,
) => void;

/**
 * The Record type demands a painter for each kind of hat, so a new kind does not compile until it
 * has one here.
 */
const hats: Record<Hat, HatPainter> = {
  straw(context, _, { x, y }, radius) {
    const line = '#6a4420';
    trace(context, [
      { x: x - radius * 1.55, y: y + 6 },
      { x: x - 3, y: y - radius * 0.95 },
      { x: x + 3, y: y - radius * 0.95 },
      { x: x + radius * 1.55, y: y + 6 },
    ]);
    const shades = ['#ffe9a8', '#e0b860', '#a87434'];
    context.fillStyle = gradient(context, [x - radius, y - 20], [x + radius, y + 6], ...shades);
    context.fill();
    strokeLine(context, line, 1.4);
    // The brim is two ovals, the upper one slightly smaller, so that a dark rim shows around it
    // and mostly below.
    oval(context, { x, y: y + 6 }, radius * 1.55, 6.5, line);
    oval(context, { x, y: y + 5 }, radius * 1.5, 5.6, '#d8ac58');
    for (const share of [-0.9, -0.45, 0, 0.45, 0.9]) {
      context.beginPath();
      context.moveTo(x, y - radius * 0.9);
      // The ribs fan out from near the peak to the brim. The outermost ones end at 0.9 * 1.3 =
      // 1.17 radii, well inside the brim's 1.5.
      context.lineTo(x + share * radius * 1.3, y + 7);
      strokeLine(context, 'rgba(110,70,30,.45)', 1.1);
    }
  },

  official(context, { look }, { x, y }, radius) {
    const dark = mix(look.robe[2], '#101020', 0.7);
    // The wings come first because the cap hides their inner ends: they reach in to 1.35 - 0.62 =
    // 0.73 radii, and the cap extends to 0.86.
    for (const side of [-1, 1]) {
      oval(context, { x: x + side * radius * 1.35, y: y - 1 }, radius * 0.62, 4.6, INK);
      oval(context, { x: x + side * radius * 1.35, y: y - 1.6 }, radius * 0.55, 3.4, dark);
    }
    context.beginPath();
    context.roundRect(x - radius * 0.86, y - 8, radius * 1.72, 15, 6);
    context.fillStyle = dark;
    context.fill();
    strokeLine(context, INK, 1.4);
    context.beginPath();
    // The upper part ends at y - 5, three units below the top of the band, so no gap opens between
    // them.
    context.roundRect(x - radius * 0.6, y - 20, radius * 1.2, 15, 7);
    context.fillStyle = gradient(
      context,
      [x - 10, 0],
      [x + 12, 0],
      mix(dark, '#ffffff', 0.2),
      dark,
    );
    context.fill();
    strokeLine(context, INK, 1.4);
    disc(context, { x, y: y - 1 }, 3.8, look.trim);
    disc(context, { x, y: y - 1 }, 2.2, look.gem);
  },

  /** A bridegroom's hat of black gauze, with a golden flower on each side and the topknot above it */
  groom(context, hero, { x, y }, radius) {
    const dark = '#2a1a2c';
    for (const side of [-1, 1]) {
      const wing = { x: x + side * radius * 1.32, y: y - 1 };
      oval(context, wing, radius * 0.5, 5.4, INK, side * -0.25);
      oval(context, wing, radius * 0.42, 4, '#4a3048', side * -0.25);
    }
    context.beginPath();
    context.moveTo(x - radius * 0.94, y + 6);
    context.quadraticCurveTo(x - radius * 0.9, y - 17, x, y - 17);
    context.quadraticCurveTo(x + radius * 0.9, y - 17, x + radius * 0.94, y + 6);
    // The lower edge curves upwards to free the forehead. At its middle it is at y + 1.5, half way
    // between the ends at y + 6 and the control point at y - 3.
    context.quadraticCurveTo(x, y - 3, x - radius * 0.94, y + 6);
    context.fillStyle = gradient(context, [x - 18, 0], [x + 20, 0], '#5a3c54', dark);
    context.fill();
    strokeLine(context, INK, 1.4);
    context.beginPath();
    context.moveTo(x - radius * 0.9, y + 3);
    context.quadraticCurveTo(x, y - 7, x + radius * 0.9, y + 3);
    strokeLine(context, '#7a4a10', 5.4);
    strokeLine(context, hero.look.trim, 3.6);
    // The jewel sits on the middle of the band, whose curve passes through y - 2 there.
    disc(context, { x, y: y - 3 }, 4.4, INK);
    disc(context, { x, y: y - 3 }, 3.4, '#e8343a');
    for (const side of [-1, 1]) {
      const flower = { x: x + side * radius * 0.84, y: y - 13 };
      trace(context, [{ x: x + side * radius * 0.7, y }, flower], false);
      strokeLine(context, '#7a4a10', 3.4);
      strokeLine(context, hero.look.trim, 2);
      pompon(context, flower, 4.6);
    }
  },

  /** A golden crown with a bird, blue feathers and strings of pearls down to the shoulders. */
  phoenix(context, { look, pose }, { x, y }, radius) {
    const brown = mix('#b9791f', INK, 0.5);
    const gold = ['#fff6c8', look.trim, '#c8801f'];
    for (const side of [-1, 1]) {
      const root = { x: x + side * radius * 1.02, y: y + 5 };
      // The sway of the hair moves the lower end alone, so the string swings from its root, and
      // the pearls follow because they are placed along the line between both ends.
      const end = { x: root.x + side * 2 + pose.hair, y: y + 36 };
      trace(context, [root, end], false);
      strokeLine(context, brown, 2.4);
      strokeLine(context, look.trim, 1.2);
      for (const share of [0.3, 0.52, 0.74]) {
        const pearl = { x: blend(root.x, end.x, share), y: blend(root.y, end.y, share) };
        disc(context, pearl, 2.6, brown);
        disc(context, pearl, 1.9, '#ffffff');
      }
      pompon(context, end, 3.4);
      // Two feathers on each side, painted before the crown so that it overlaps their roots. The
      // numbers are the distances of the root and the tip from the middle, then the heights of the
      // tip and of the lower corner near it.
      for (const [from, out, up, low] of [
        [3, 17, 38, 24],
        [4, 27, 29, 18],
      ] as const) {
        trace(context, [
          { x: x + side * from, y: y - 18 },
          { x: x + side * out, y: y - up },
          { x: x + side * (out - 4), y: y - low },
          { x: x + side * (from + 7), y: y - 12 },
        ]);
        context.fillStyle = gradient(context, [0, y - up], [0, y - 14], '#ff7a4a', ...gold);
        context.fill();
        strokeLine(context, brown, 1.2);
      }
    }
    context.beginPath();
    context.moveTo(x - radius, y + 7);
    context.bezierCurveTo(x - radius * 1.1, y - 12, x - radius * 0.5, y - 20, x, y - 20);
    context.bezierCurveTo(x + radius * 0.5, y - 20, x + radius * 1.1, y - 12, x + radius, y + 7);
    context.quadraticCurveTo(x, y - 6, x - radius, y + 7);
    context.fillStyle = gradient(context, [0, y - 20], [0, y + 6], ...gold);
    context.fill();
    strokeLine(context, brown, 1.4);
    for (const [across, up] of [
      [-0.74, 2],
      [-0.4, 8],
      [0.4, 8],
      [0.74, 2],
    ] as const) {
      const scale = { x: x + across * radius, y: y - up };
      oval(context, scale, 3.6, 4.6, brown);
      oval(context, scale, 2.7, 3.6, '#2fa8d8');
      disc(context, scale, 1.3, '#ffffff');
    }
    for (const side of [-1, 1]) pompon(context, { x: x + side * radius * 0.96, y: y - 7 }, 4.2);
    // A stem rises from the crown and carries the ball and the red bead, which are painted
    // afterwards to cover its upper end.
    trace(
      context,
      [
        { x, y: y - 16 },
        { x: x + 1, y: y - 29 },
      ],
      false,
    );
    strokeLine(context, brown, 6.4);
    strokeLine(context, look.trim, 4.2);
    disc(context, { x, y: y - 31 }, 5, brown);
    disc(context, { x, y: y - 31 }, 4, look.trim);
    disc(context, { x, y: y - 36 }, 2.2, '#e8343a');
    disc(context, { x, y: y - 11 }, 4.4, brown);
    disc(context, { x, y: y - 11 }, 3.3, look.gem);
  },

  /** A golden bird that spreads its wings above the forehead. */
  bird(context, { look }, { x, y }, radius) {
    const edge = mix('#b9791f', INK, 0.5);
    // Takes points in multiples of the radius, with up as positive. The gradient spans the same
    // heights for every shape, so parts at equal height have equal progress through their shades.
    const fill = (points: readonly (readonly [number, number])[], ...shades: string[]) => {
      trace(
        context,
        points.map(([across, up]) => ({ x: x + across * radius, y: y - up * radius })),
      );
      context.fillStyle = gradient(context, [0, y - radius * 1.5], [0, y + 5], ...shades);
      context.fill();
      strokeLine(context, edge, 1.3);
    };
    for (const side of [-1, 1]) {
      for (const [out, up] of [
        [0.42, 1.75],
        [0.15, 2],
      ] as const) {
        // A narrow feather that starts at the middle. For side 1, out 0.42 and up 1.75 its corners
        // are (0, 0.4), (0.58, 1.35), (0.42, 1.75) and (0.28, 1.35).
        fill(
          [
            [0, 0.4],
            [side * (out + 0.16), up - 0.4],
            [side * out, up],
            [side * (out - 0.14), up - 0.4],
          ],
          look.gem,
          look.sash[0],
          look.sash[1],
        );
      }
      fill(
        [
          [0, -0.2],
          [side * 0.4, 0.42],
          [side * 1.1, 0.95],
          [side * 1.95, 1.2],
          [side * 1.6, 0.78],
          [side * 1.75, 0.6],
          [side * 1.4, 0.38],
          [side * 1.45, 0.16],
          [side * 0.95, -0.1],
        ],
        '#fff6c8',
        look.trim,
        '#e09a2a',
      );
    }
    // The body follows the wings and tall feathers, because it has to cover the place where both
    // sides meet.
    fill(
      [
        [-0.26, -0.2],
        [-0.16, 0.62],
        [0, 0.98],
        [0.16, 0.62],
        [0.26, -0.2],
      ],
      '#fffbe0',
      '#ffd24a',
      '#b9791f',
    );
    disc(context, { x, y: y - radius * 0.66 }, 5, edge);
    disc(context, { x, y: y - radius * 0.66 }, 4, '#ffd24a');
    disc(context, { x, y: y - 1 }, 3, look.gem);
  },

  /** A pointed hood that is open at the face. */
  hood(context, { look, view }, { x, y }, radius) {
    // Undoes the offset of the anchor, which gives the middle of the skull again.
    const middle = y + radius * 0.62;
    // Shifts the hood against the direction of the face. The peak moves by 0.9 of this and the
    // sides by less, while the opening moves the other way. In full profile with a radius of 20,
    // the peak is 18 to one side and the opening 8.4 to the other.
    const back = -view.sine * radius;
    context.beginPath();
    context.moveTo(x - radius * 1.2 + back * 0.2, middle + radius * 1.05);
    context.bezierCurveTo(
      x - radius * 1.6 + back * 0.2,
      middle - radius * 0.5,
      x - radius * 0.8 + back * 0.4,
      middle - radius * 1.2,
      x + back * 0.9,
      middle - radius * 2.05,
    );
    context.bezierCurveTo(
      x + radius * 0.8 + back * 0.4,
      middle - radius * 1.2,
      x + radius * 1.6 + back * 0.2,
      middle - radius * 0.5,
      x + radius * 1.2 + back * 0.2,
      middle + radius * 1.05,
    );
    context.quadraticCurveTo(
      x,
      middle + radius * 1.5,
      x - radius * 1.2 + back * 0.2,
      middle + radius * 1.05,
    );
    // The end angle of 7 exceeds a full turn of about 6.28, so the canvas draws the whole ellipse.
    const opening = (): void =>
      context.ellipse(
        x - back * 0.42,
        middle + radius * 0.2,
        radius * 0.86,
        radius * 0.98,
        0,
        0,
        7,
      );
    if (!view.fromBehind) {
      context.closePath();
      // Moves to the point where the ellipse starts. Otherwise a line would connect it to the
      // outline of the hood.
      context.moveTo(x - back * 0.42 + radius * 0.86, middle + radius * 0.2);
      opening();
    }
    const [light, base, deep] = look.robe;
    context.fillStyle = gradient(
      context,
      [x - radius, middle - radius * 1.6],
      [x + radius, middle + radius],
      light,
      base,
      deep,
    );
    // The even-odd rule leaves the opening unfilled, so the face painted earlier stays visible.
    // From behind there is no second outline, and the hood is filled completely.
    context.fill('evenodd');
    strokeLine(context, mix(deep, INK, 0.5), 1.5);
    if (view.fromBehind) return;
    // A fresh path with just the opening, so that the sash colour edges the face and not the whole
    // hood.
    context.beginPath();
    opening();
    strokeLine(context, look.sash[0], 2.4);
  },

  horns(context, { look }, { x, y }, radius) {
    for (const side of [-1, 1]) {
      // Converts multiples of the radius, with out measured away from the middle, so both horns
      // share the same numbers.
      const at = (out: number, up: number) => [x + side * out * radius, y - up * radius] as const;
      context.beginPath();
      context.moveTo(...at(0.35, 0));
      // The first curve climbs the inner side to the tip at 1.35 out and 2 up; the second returns
      // along the outer side to the base.
      context.bezierCurveTo(...at(0.9, 0.4), ...at(1.7, 0.5), ...at(1.35, 2));
      context.bezierCurveTo(...at(2.3, 0.9), ...at(1.9, -0.1), ...at(0.85, -0.35));
      context.closePath();
      context.fillStyle = gradient(
        context,
        [x, y - radius * 1.8],
        [x, y + 4],
        '#fffbe0',
        look.trim,
        '#b9641f',
      );
      context.fill();
      strokeLine(context, mix('#b9641f', INK, 0.6), 1.5);
      // Two short slanting grooves near the thick end of the horn.
      for (const [out, up] of [
        [1.1, 0.12],
        [1.5, 0.5],
      ] as const) {
        context.beginPath();
        context.moveTo(...at(out - 0.18, up + 0.3));
        context.lineTo(...at(out + 0.22, up - 0.16));
        strokeLine(context, '#b9641f', 1.4);
      }
    }
    // The band comes after the horns to cover their bases, which reach out to 0.85 radii, just
    // inside its 0.86.
    oval(context, { x, y: y + 3 }, radius * 0.86, 4.2, mix('#b9791f', INK, 0.5));
    oval(context, { x, y: y + 2.4 }, radius * 0.8, 3.2, look.trim);
    disc(context, { x, y: y + 1 }, 4, look.gem);
  },
};

/** Paints a ball of red silk. */
function pompon(context: Context, { x, y }: Place, radius: number): void {
  disc(context, { x, y }, radius + 0.9, '#6a1020');
  disc(context, { x, y }, radius, '#e8343a');
  // The highlight is up and to the left. Its far edge is about 0.84 radii from the middle, so it
  // stays within the ball.
  disc(context, { x: x - radius * 0.3, y: y - radius * 0.35 }, radius * 0.38, '#ffa08a');
}

/** Paints two long feathers behind the ring of the topknot. */
function paintPlumes(context: Context, { look, pose }: Hero, { x, y }: Place): void {
  for (const side of [-1, 1]) {
    context.beginPath();
    context.moveTo(x + side * 4, y - 12);
    // The sway of the hair counts double here and moves the tip, while the root stays fixed. Each
    // plume arches to about y - 31 before it droops.
    context.bezierCurveTo(
      x + side * 12,
      y - 40,
      x + side * 38,
      y - 36,
      x + side * 44 + pose.hair * 2,
      y - 12,
    );
    // Three strokes of one path, each thinner than the last, give a dark outline of 0.9 on both
    // sides, a red vane and a bright quill.
    strokeLine(context, INK, 5.6);
    strokeLine(context, '#e8503a', 3.8);
    strokeLine(context, look.trim, 1.4);
  }
}
