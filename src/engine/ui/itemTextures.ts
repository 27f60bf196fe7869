import { RenderTexture } from '../display/RenderTexture';
import { renderer } from '../display/renderer';
import type { Texture } from '../display/Texture';
import { paintDrawings } from './drawings';
import { Loader } from './Loader';
import { make } from './make';
import { Painted } from './Painted';
import { isComponent, packages } from './packages';
import { UIComponent } from './UIComponent';
import type { UIObject } from './UIObject';

/** Textures that `itemTexture` has created, each with the component that is drawn into it. */
const textures = new Map<string, readonly [texture: Texture, component: UIComponent]>();

/**
 * Returns a picture of a component from a UI package, as a texture for bitmaps. Returns undefined while no screen uses
 * the package.
 */
export function itemTexture(url: string): Texture | undefined {
  const item = packages.find(url);
  if (!isComponent(item) || !renderer.view) return undefined;
  if (!textures.has(url)) {
    const component = make(item);
    textures.set(url, [draw(component), component]);
  }
  return textures.get(url)![0];
}

/** Removes the textures of a package. Bitmaps that still show one become empty. */
export function dropItemTextures(packageName: string): void {
  for (const [url, [texture, component]] of textures) {
    if (!url.startsWith(`ui://${packageName}/`)) continue;
    texture.dispose();
    component.dispose();
    textures.delete(url);
  }
}

function draw(component: UIComponent): Texture {
  const texture = new RenderTexture(component.width, component.height, renderer.resolution);
  paint(component);
  paintDrawings();
  texture.draw(component.display);
  return texture;
}

function paint(object: UIObject): void {
  object.settleLayout();
  if (object instanceof Painted) object.paintNow();
  if (object instanceof UIComponent) object.children.forEach(paint);
  if (object instanceof Loader && object.content instanceof UIComponent) paint(object.content);
}
