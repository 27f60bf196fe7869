import type { Context } from '../../common/canvas';
import { type BackdropName, paintBackdrop } from './backdrops';

/** Paints a background with a higher hill, so that a figure in the middle of the picture stands on it. */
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
