import type { Canvas } from '@napi-rs/canvas';
import { GOLDEN, writeWords } from '../../common/brush';
import { paintCanvas } from '../../common/canvas';
import { type MenuPicture, menu } from '../../icons/menu';

/** Paints the picture of a tab: an icon of the main menu above the tab's name. */
export async function paintTabPicture(icon: MenuPicture, name: string): Promise<Canvas> {
  const sign = await menu[icon](152);
  return paintCanvas(232, 208, (context) => {
    context.drawImage(sign, 40, 0);
    writeWords(context, name, { x: 116, y: 172 }, { size: 50, ...GOLDEN });
  });
}
