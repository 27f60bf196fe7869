import type { Rectangle } from '#engine/geometry';
import { Core } from '#framework/core/Core';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { $DD } from '#tables/DD';
import { grid2Map, map2Grid } from '../cells';
import type { Cell, MapInfo } from '../MapInfo';
import { Cloud, cloudLooks } from './Cloud';
import type { DecorateElement } from './DecorateElement';
import { EFBase } from './EFBase';
import { Meteor } from './Meteor';

/** The grounds of a map: the near one, on which units stand, and on some maps another one far below */
export type Ground = 'far' | 'near';

const METEOR = 1;

/** The decorations of the map, one for each point */
export class DecorateElementMgr {
  private readonly elements = new Map<Cell, DecorateElement>();

  /** Adds decorations at the points of a ground that have come into view. */
  decorate(map: MapInfo, ground: Ground, view: Readonly<Rectangle>): void {
    const layer = layerTree.getLayer(ground === 'far' ? LayerId.FAR_CLOUDS : LayerId.EFFECTS)!;
    const first = map2Grid(view, { x: 0, y: 0 });
    const last = map2Grid({ x: view.x + view.width, y: view.y + view.height });
    for (const point of ground === 'far' ? map.cloudDown : map.cloudUp) {
      const [x, y] = point;
      const isInView = x > first.x && y > first.y && x < last.x && y < last.y;
      if (!isInView || this.elements.get(point)?.parent) continue;
      this.elements.set(point, layer.addChild(create(point, ground)));
    }
  }

  removeAll(): void {
    for (const element of this.elements.values()) element.removedFromParent();
    this.elements.clear();
  }
}

function create([x, y]: Cell, ground: Ground): DecorateElement {
  const home = grid2Map({ x, y });
  const cfg = $DD.MapEf[Core.mapId];
  if (!cfg) return new Cloud(home, cloudLooks[ground]);
  return cfg.type === METEOR ? new Meteor(home, cfg) : new EFBase(home, cfg);
}
