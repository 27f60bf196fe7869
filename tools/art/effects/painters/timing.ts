import { fade, mix } from '../../common/colours';
import { blend } from '../../common/shapes';
import type { EffectPainter } from '../effect';
import { glow, polar, ring, spark } from '../light';

const TURN = Math.PI * 2;
const CENTRE = { x: 0, y: 0 };
const OUTER = 66;
const INNER = 30;

/** Share of the animation in which a tap counts: pictures 5 to 11 of 15. */
const IN_TIME = { from: 5 / 15, to: 12 / 15 };

/** A ring that shrinks to the centre. The player must tap it while it is within the marked band, where it is golden. */
export const closingRing: EffectPainter = (context, progress) => {
  const isInTime = progress >= IN_TIME.from && progress < IN_TIME.to;
  const colour = isInTime ? '#ffd24a' : '#ff5a3a';
  const radius = radiusAt(progress);
  ring(context, radius, isInTime ? 8 : 6, colour, progress > IN_TIME.to ? 0.6 : 1);
  if (!isInTime) return;
  glow(context, CENTRE, OUTER, colour, 0.45);
  for (let index = 0; index < 6; index++) {
    spark(context, polar((index * TURN) / 6 + progress * 3, radius), 13, colour);
  }
};

/**
 * Returns the radius of the ring: it shrinks fast at first, then slowly within the marked band, and disappears in the
 * centre.
 */
function radiusAt(progress: number): number {
  if (progress < IN_TIME.from) return blend(160, OUTER - 4, progress / IN_TIME.from);
  if (progress >= IN_TIME.to) return blend(INNER, 8, (progress - IN_TIME.to) / (1 - IN_TIME.to));
  const share = (progress - IN_TIME.from) / (IN_TIME.to - IN_TIME.from);
  return blend(OUTER - 4, INNER + 2, share);
}

/** Band that shows at which size the player must tap the shrinking ring */
export function mark(colour: string): EffectPainter {
  return (context) => {
    context.strokeStyle = fade(colour, 0.24);
    context.lineWidth = OUTER - INNER;
    context.beginPath();
    context.arc(0, 0, (OUTER + INNER) / 2, 0, TURN);
    context.stroke();
    for (const radius of [OUTER, INNER]) ring(context, radius, 2.6, colour);
    context.fillStyle = mix(colour, '#ffffff', 0.6);
    for (let tick = 0; tick < 12; tick++) {
      context.save();
      context.rotate((tick * TURN) / 12);
      context.fillRect(OUTER + 4, -1.5, tick % 3 ? 5 : 11, 3);
      context.restore();
    }
    glow(context, CENTRE, 22, colour);
  };
}
