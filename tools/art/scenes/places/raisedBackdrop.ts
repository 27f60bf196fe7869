import type { Context } from '../../common/canvas';
import { type BackdropName, paintBackdrop } from './backdrops';

/**
 * Paints a hill with objects, `rise` pixels higher than `paintBackdrop` does. A figure in the middle of the picture
 * then stands on the hill.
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
