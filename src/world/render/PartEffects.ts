import type { Point } from '#engine/geometry';
import type { UIObject } from '#engine/ui/UIObject';
import { showAniEffect } from './showAniEffect';

/** Endless effects on the elements of a screen, such as buttons: at most one effect for each element */
export class PartEffects {
  private readonly running = new Map<UIObject, { key: string; guid: number }>();

  /**
   * Shows the effect with this key on an element, or none without a key. An effect that has ended together with its
   * screen starts again.
   */
  show(part: UIObject, key: string | undefined, pos: Readonly<Point>): void {
    const before = this.running.get(part);
    const isSame = before?.key === key;
    if (before && !isSame) showAniEffect(false, before.guid, '');
    if (!key) {
      this.running.delete(part);
      return;
    }
    const options = { parent: part.display, pos, loop: -1 };
    const guid = showAniEffect(true, isSame ? before!.guid : 0, key, options);
    this.running.set(part, { key, guid });
  }

  stop(): void {
    for (const { guid } of this.running.values()) showAniEffect(false, guid, '');
    this.running.clear();
  }
}
