import { DepthSprite } from '#framework/layers/DepthSprite';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import type { CollectionDTO } from '#framework/net/messages.generated';
import { $DD } from '#tables/DD';
import type { CollectionCfg } from '#tables/map/CollectionCfg';
import { grid2Map } from '../map/cells';
import { AniRender } from '../render/AniRender';

/** A gathering point on the map. Drawn below the units that stand there. */
export class GCollection extends DepthSprite {
  readonly guid: number;
  readonly collectionCfg: CollectionCfg | undefined;

  constructor({ guid, templateId, x, y }: CollectionDTO) {
    super();
    this.guid = guid;
    this.collectionCfg = $DD.Collection[templateId];
    Object.assign(this, grid2Map({ x, y }));
    layerTree.getLayer(LayerId.UNITS)!.addChild(this);
    AniRender.getAni(this.collectionCfg?.pst, { parent: this, play: true, loop: -1 });
  }
}
