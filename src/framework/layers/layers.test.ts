/*
 * Checks that layers are ordered by id, and the children of a sorted layer by depth. The first
 * test uses a new tree. The last one needs the shared `layerTree`, because `SortedLayer` reports
 * additions there, whichever tree holds it.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { DisplayObject } from '#engine/display/DisplayObject';
import { DepthSprite } from './DepthSprite';
import { GameLayer } from './GameLayer';
import { LayerTree, layerTree } from './LayerTree';
import { SortedLayer } from './SortedLayer';

let tree: LayerTree;
beforeEach(() => {
  tree = new LayerTree();
  tree.root = new DisplayObject();
  tree.addCfgs(3700);
  for (const id of [3740, 3760, 3780]) tree.addCfgs(id, 3700, SortedLayer);
});

const numbers = (parent: DisplayObject) =>
  parent.children.map((child) => (child as GameLayer).id ?? 'other');

it('orders layers by number, whatever their order of creation', () => {
  // Creating 3760 also creates its parent 3700, which nobody has asked for yet.
  for (const id of [3760, 3780, 3740]) tree.getLayer(id);
  const world = tree.getLayer(3700)!;
  expect(numbers(tree.root)).toEqual([3700]);
  expect(numbers(world)).toEqual([3740, 3760, 3780]);
  world.addChildAt(new DisplayObject(), 1);
  tree.sleepLayer(3760);
  expect(numbers(world)).toEqual([3740, 'other', 3780]);
  // The layer goes before the first sibling layer with a larger id, 3780; the object without an id
  // is passed over. The second call finds the layer in place and changes nothing.
  tree.awakeLayer(3760);
  tree.awakeLayer(3760);
  expect(numbers(world)).toEqual([3740, 'other', 3760, 3780]);
  expect(tree.getLayer(4711)).toBeUndefined();
});

it('accepts only children with a depth in a layer sorted by depth, and draws the highest depth last', () => {
  const layer = new SortedLayer(1);
  const [near, far] = [new DepthSprite(), new DepthSprite()];
  near.depth = 300;
  far.depth = 200;
  layer.addChild(near);
  layer.addChildAt(far, 1);
  // Dropped, because it has no `depth`. The other two keep their order of insertion until `sort`.
  layer.addChild(new DisplayObject());
  expect(layer.children).toEqual([near, far]);
  layer.sort();
  expect(layer.children).toEqual([far, near]);
});

it('sorts the children of a layer only once per frame, however many were added', () => {
  layerTree.root = new GameLayer(0);
  layerTree.addCfgs(1, 0, SortedLayer);
  const layer = layerTree.getLayer(1) as SortedLayer;
  const sort = vi.spyOn(layer, 'sort');
  layer.addChild(new DepthSprite());
  layer.addChild(new DepthSprite());
  layerTree.sort();
  // Does nothing, because the previous call cleared the mark that the additions had set.
  layerTree.sort();
  expect(sort).toHaveBeenCalledTimes(1);
  layerTree.invalidateSort();
  layerTree.sort();
  expect(sort).toHaveBeenCalledTimes(2);
});
