import { List } from '#engine/ui/List';
import { Loader } from '#engine/ui/Loader';
import { UIComponent } from '#engine/ui/UIComponent';
import type { UIObject } from '#engine/ui/UIObject';

/** A visible part of a screen, with the names of the components around it. */
export interface Seen {
  part: UIObject;
  path: string;
  /** Whether the part is cut off by a list or mask. */
  isClipped: boolean;
}

/** Returns all visible parts of a component, parents first. */
export function* partsOf(component: UIComponent, path = '', isClipped = false): Generator<Seen> {
  for (const part of component.children) {
    if (!part.display.visible || part.display.alpha === 0) continue;
    const { display } = part;
    const place = [path, part.name || (component instanceof List ? 'row' : '')]
      .filter(Boolean)
      .join('.');
    const isCut =
      isClipped || component.display.clipRect !== null || component.display.mask !== null;
    yield { part, path: place, isClipped: isCut };
    const inner = part instanceof Loader ? part.content : part;
    if (inner instanceof UIComponent) yield* partsOf(inner, place, isCut || display.mask !== null);
  }
}
