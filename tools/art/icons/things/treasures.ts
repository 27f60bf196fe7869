import { paintCanvas } from '../../common/canvas';
import { colour, type IconPainter } from '../painters';
import { GOLD } from './dyes';
import { pair, solid, thing } from './solid';

const FEATHERS = 'M12 30C42 30 66 10 74 -34L60 -20L59 -46L47 -24L40 -42L28 -4Z';
const wings = thing((context) => pair(context, (side) => solid(side, FEATHERS, GOLD)));
/** Size of the object between the wings, as a share of the icon. */
const SHARE = 0.8;

/** Paints a magic treasure: an object with golden wings, which distinguish it from a material with the same picture. */
export const treasure =
  (...icon: Parameters<typeof colour>): IconPainter =>
  async (size) => {
    const inner = Math.round(size * SHARE);
    const [back, front] = await Promise.all([wings(size), colour(...icon)(inner)]);
    return paintCanvas(size, size, (context) => {
      context.drawImage(back, 0, 0);
      context.drawImage(front, (size - inner) / 2, (size - inner) / 2);
    });
  };
