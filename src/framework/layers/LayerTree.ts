import type { DisplayObject } from '#engine/display/DisplayObject';
import { GameLayer } from './GameLayer';
import type { SortedLayer } from './SortedLayer';

type LayerClass = new (id: number) => GameLayer;

interface LayerConfig {
  /** The layer that this one stands in; 0 is the stage. */
  parentId: number;
  type: LayerClass;
}

/**
 * The numbered layers. Each is made when somebody first asks for it, and stands among its siblings by its number,
 * whoever came first.
 */
export class LayerTree {
  readonly layers = new Map<number, GameLayer>();
  readonly sortedLayers: SortedLayer[] = [];
  private readonly configs = new Map<number, LayerConfig>();
  private sortDirty = false;

  /** The stage itself. */
  root!: DisplayObject;

  addCfgs(id: number, parentId = 0, type: LayerClass = GameLayer): void {
    this.configs.set(id, { parentId, type });
  }

  /** Nothing for a number that has no configuration. */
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

  /** Takes the layer off the stage with all that stands in it. */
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

  /** Something in a sorted layer may stand in the wrong place. */
  invalidateSort(): void {
    this.sortDirty = true;
  }

  /** Puts all sorted layers in order, if one of them needs it. */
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
