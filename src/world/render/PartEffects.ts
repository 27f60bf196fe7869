import type { Point } from '#engine/geometry';
import type { UIObject } from '#engine/ui/UIObject';
import { showAniEffect } from './showAniEffect';

/** Effects that go on while a part of a screen is as it is: one a part. */
export class PartEffects {
  private readonly running = new Map<UIObject, { key: string; guid: number }>();

  /** Without a key the part's effect ends. One that has ended with its screen begins anew. */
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
