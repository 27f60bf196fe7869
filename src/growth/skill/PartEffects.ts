import type { Point } from '#engine/geometry';
import type { UIObject } from '#engine/ui/UIObject';
import { showAniEffect } from '#world/render/showAniEffect';

/** Effects that go on while a part of a screen is as it is: one a part. */
export class PartEffects {
  private readonly running = new Map<UIObject, { key: string; guid: number }>();

  /** Without a key the part's effect ends. */
  show(part: UIObject, key: string | undefined, pos: Readonly<Point>): void {
    const { key: before, guid = 0 } = this.running.get(part) ?? {};
    if (key === before) return;
    showAniEffect(false, guid, '');
    this.running.delete(part);
    if (!key) return;
    const parent = part.display;
    this.running.set(part, { key, guid: showAniEffect(true, 0, key, { parent, pos, loop: -1 }) });
  }

  stop(): void {
    for (const { guid } of this.running.values()) showAniEffect(false, guid, '');
    this.running.clear();
  }
}
