import type { DisplayObject } from '#engine/display/DisplayObject';
import type { RankDTO } from '#framework/net/messages.generated';
import { $DD } from '#tables/DD';
import { showAniEffect } from '#world/render/showAniEffect';
import { heroFigure } from '#world/units/figures';
import type { ImageUnit } from '#world/units/ImageUnit';

const FEET = { x: 40, y: 230 };
const SCALE = 0.7;
const TITLE = { x: 40, y: 30 };
const SMALLER = 0.6;

/** Figures of the first three players of a ranking on a podium. Only the title of the first one is shown. */
export class Leaders {
  private readonly figures: ImageUnit[] = [];
  private title = 0;

  constructor(
    private readonly holder: DisplayObject,
    private readonly sides: readonly DisplayObject[],
  ) {}

  show([leader, ...others]: readonly RankDTO[]): void {
    this.clear();
    if (!leader) return;
    this.put(leader, this.holder, SCALE, FEET);
    for (const [index, side] of this.sides.entries()) {
      const other = others[index];
      if (other) this.put(other, side, SMALLER);
    }
    const title = $DD.Title[leader.titleid ?? 0];
    if (!title) return;
    this.title = showAniEffect(true, 0, title.effect, {
      parent: this.holder,
      pos: TITLE,
      loop: -1,
    });
  }

  private put(
    entry: RankDTO,
    holder: DisplayObject,
    scale: number,
    { x, y } = { x: 0, y: 0 },
  ): void {
    const figure = heroFigure({ ...entry, gender: entry.sex }, entry.name);
    figure.scale = scale;
    figure.addToContainer(holder, x, y);
    this.figures.push(figure);
  }

  clear(): void {
    for (const figure of this.figures.splice(0)) figure.recycle();
    this.title = showAniEffect(false, this.title, '');
  }
}
