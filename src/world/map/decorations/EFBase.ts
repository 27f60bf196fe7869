import type { Point } from '#engine/geometry';
import type { MapEfCfg } from '#tables/map/MapEfCfg';
import { AniRender } from '../../render/AniRender';
import { DecorateElement } from './DecorateElement';

/** A decoration that plays the effect of the current map at its point */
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
