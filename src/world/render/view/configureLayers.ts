/*
 * Builds the layer tree in three branches: a far world, a near world and the screens. Both worlds
 * are a `ViewLayer`, so each scrolls by its own rectangle and the two can move apart as `parallax`
 * computes. `hideFarUnits` takes its layers to exist, so this has to run before it.
 */
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { SortedLayer } from '#framework/layers/SortedLayer';
import { MapMiniLayer } from '../../map/MapMiniLayer';
import { TileMapLayerDown } from '../../map/TileMapLayerDown';
import { TileMapLayerUp } from '../../map/TileMapLayerUp';
import { ViewLayer } from './ViewLayer';

/** Creates all layers. Those without a name are for screens, which choose them by number. */
export function configureLayers(): void {
  layerTree.addCfgs(LayerId.FAR_WORLD, 0, ViewLayer);
  layerTree.addCfgs(LayerId.MINI_MAP, LayerId.FAR_WORLD, MapMiniLayer);
  layerTree.addCfgs(1200, LayerId.FAR_WORLD);
  layerTree.addCfgs(LayerId.FAR_TILES, LayerId.FAR_WORLD, TileMapLayerDown);
  layerTree.addCfgs(LayerId.FAR_CLOUDS, LayerId.FAR_WORLD);

  layerTree.addCfgs(LayerId.NEAR_WORLD, 0, ViewLayer);
  // `ShakeManage` moves this layer, and what hangs below it moves along. Scrolling sets the pivot
  // of the parent instead, so a shake doesn't disturb the view.
  layerTree.addCfgs(LayerId.GROUND, LayerId.NEAR_WORLD);
  layerTree.addCfgs(LayerId.TILES, LayerId.GROUND, TileMapLayerUp);
  layerTree.addCfgs(LayerId.EFFECTS_UNDER_UNITS, LayerId.GROUND);
  layerTree.addCfgs(LayerId.HALOS, LayerId.GROUND);
  layerTree.addCfgs(LayerId.UNITS, LayerId.GROUND, SortedLayer);
  layerTree.addCfgs(LayerId.EFFECTS, LayerId.GROUND);
  layerTree.addCfgs(LayerId.HEADS, LayerId.GROUND, SortedLayer);
  layerTree.addCfgs(3790, LayerId.GROUND);
  // Hangs beside the ground, not below it, so a shake leaves it still.
  layerTree.addCfgs(LayerId.PICKED_UP, LayerId.NEAR_WORLD);
  layerTree.addCfgs(3900, LayerId.NEAR_WORLD);

  layerTree.addCfgs(LayerId.SCREENS);
  layerTree.addCfgs(LayerId.MAIN_SCREEN, LayerId.SCREENS);
  layerTree.addCfgs(LayerId.TIPS, LayerId.SCREENS);
  layerTree.addCfgs(LayerId.MODAL_PANELS, LayerId.SCREENS);
  layerTree.addCfgs(LayerId.OVER_PANELS, LayerId.SCREENS);
  layerTree.addCfgs(LayerId.TOP, LayerId.SCREENS);
}
