import type { DisplayObject } from '#engine/display/DisplayObject';
import type { RankDTO } from '#framework/net/messages.generated';
import { $DD } from '#tables/DD';
import { heroFigure } from '#ui/showcase/figures';
import { showAniEffect } from '#world/render/showAniEffect';
import type { ImageUnit } from '#world/units/ImageUnit';

const FEET = { x: 40, y: 230 };
const SCALE = 0.7;
const TITLE = { x: 40, y: 30 };

/** Who stands first in a list, with its title above its head. */
export class Leader {
  private figure: ImageUnit | undefined;
  private title = 0;

  constructor(private readonly holder: DisplayObject) {}

  show(leader: RankDTO | undefined): void {
    this.clear();
    if (!leader) return;
    this.figure = heroFigure({ ...leader, gender: leader.sex });
    this.figure.scale = SCALE;
    this.figure.addToContainer(this.holder, FEET.x, FEET.y);
    const title = $DD.Title[leader.titleid ?? 0];
    if (!title) return;
    this.title = showAniEffect(true, 0, title.effect, {
      parent: this.holder,
      pos: TITLE,
      loop: -1,
    });
  }

  clear(): void {
    this.figure?.recycle();
    this.figure = undefined;
    this.title = showAniEffect(false, this.title, '');
  }
}
