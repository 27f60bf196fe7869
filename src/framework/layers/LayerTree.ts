import type { DisplayObject } from '#engine/display/DisplayObject';
import { GameLayer } from './GameLayer';
import type { SortedLayer } from './SortedLayer';

type LayerClass = new (id: number) => GameLayer;

interface LayerConfig {
  /** Id of the parent layer. 0 is the stage. */
  parentId: number;
  type: LayerClass;
}

/** The numbered layers. Each is created on first use, and ordered by number among its siblings. */
export class LayerTree {
  readonly layers = new Map<number, GameLayer>();
  readonly sortedLayers: SortedLayer[] = [];
  private readonly configs = new Map<number, LayerConfig>();
  private sortDirty = false;

  /** The stage. */
  root!: DisplayObject;

  addCfgs(id: number, parentId = 0, type: LayerClass = GameLayer): void {
    this.configs.set(id, { parentId, type });
  }

  /** Returns the layer with this id, or undefined if `addCfgs` has not been called for it. */
  getLayer(id: number): GameLayer | undefined {
    const known = this.layers.get(id);
    const config = this.configs.get(id);
    if (known || !config) return known;
    const layer = new config.type(id);
    this.layers.set(id, layer);
    if (isSorted(layer)) this.sortedLayers.push(layer);
    this.awakeLayer(id);
    return layer;
  }

  /** Removes a layer from the stage with everything in it. */
  sleepLayer(id: number): void {
    this.layers.get(id)?.removedFromParent();
  }

  awakeLayer(id: number): void {
    const layer = this.layers.get(id);
    const parent = layer && this.parentOf(id);
    if (!parent || layer.parent === parent) return;
    const isAbove = (child: DisplayObject) => child instanceof GameLayer && child.id > id;
    const index = parent.children.findIndex(isAbove);
    parent.addChildAt(layer, index < 0 ? parent.children.length : index);
  }

  /** Marks the sorted layers as possibly out of order. */
  invalidateSort(): void {
    this.sortDirty = true;
  }

  /** Sorts all sorted layers if necessary. */
  sort(): void {
    if (!this.sortDirty) return;
    for (const layer of this.sortedLayers) layer.sort();
    this.sortDirty = false;
  }

  private parentOf(id: number): DisplayObject | undefined {
    const { parentId } = this.configs.get(id)!;
    return parentId === 0 ? this.root : this.getLayer(parentId);
  }
}

const isSorted = (layer: GameLayer): layer is SortedLayer => 'sort' in layer;

export const layerTree = new LayerTree();
