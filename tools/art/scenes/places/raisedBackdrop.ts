import type { Context } from '../../common/canvas';
import { type BackdropName, paintBackdrop } from './backdrops';

/**
 * Paints a hill with objects that is `rise` pixels higher than usual, so that a figure in the middle of the picture
 * stands on it.
 */
export async function paintRaisedBackdrop(
  context: Context,
  name: BackdropName,
  rise: number,
): Promise<void> {
  context.save();
  context.translate(0, -rise);
  await paintBackdrop(context, name);
  context.restore();
}
