import type { Point } from '#engine/geometry';
import type { MapEfCfg } from '#tables/map/MapEfCfg';
import { AniRender } from '../../render/AniRender';
import { DecorateElement } from './DecorateElement';

/** Plays the map's own effect at its point. */
export class EFBase extends DecorateElement {
  constructor(
    home: Readonly<Point>,
    protected readonly cfg: MapEfCfg,
  ) {
    super(home);
  }

  protected override start(): void {
    AniRender.getAni(this.cfg.ef, { parent: this, play: true, loop: -1 });
  }
}
