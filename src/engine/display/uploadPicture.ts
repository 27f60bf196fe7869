import type { TextureSource } from 'pixi.js';
import { renderer } from './renderer';
import { isLarge, nextRows } from './stripUploader';

/**
 * Uploads a picture to the graphics card before a frame shows it. A large one takes several tasks, so that the page
 * stays responsive. In the background, where browsers delay tasks, it takes only one.
 */
export async function uploadPicture(source: TextureSource): Promise<void> {
  if (isLarge(source)) nextRows.set(source, 0);
  renderer.texture.initSource(source);
  while (nextRows.has(source)) {
    if (!document.hidden) await new Promise((resume) => setTimeout(resume));
    source.update();
  }
}
