import { describe, expect, it } from 'vitest';
import { DisplayObject } from './DisplayObject';
import { Shape } from './Shape';
import { Stage } from './Stage';

function named(name: string, ...children: DisplayObject[]): DisplayObject {
  const object = new DisplayObject();
  object.name = name;
  for (const child of children) object.addChild(child);
  return object;
}

const square = (size = 10) => new Shape().fillRectangle(0, 0, size, size, 0xffffff);
const names = (parent: DisplayObject) => parent.children.map((child) => child.name).join('');

describe('the display tree', () => {
  it('moves a child to a new index, which is counted as if the child had been removed first', () => {
    const [a, b, c] = [named('a'), named('b'), named('c')];
    const parent = named('parent', a!, b!, c!);
    parent.addChildAt(a!, 1);
    expect(names(parent)).toBe('bac');
    parent.addChildAt(b!, 99);
    expect(names(parent)).toBe('acb');
    expect(parent.node.children).toEqual([a!.node, c!.node, b!.node]);
  });

  it('refuses to add an object to its own descendant', () => {
    const child = named('child');
    const parent = named('parent', child);
    expect(() => child.addChild(parent)).toThrow('into itself');
  });

  it('sorts children together with their render nodes; equal children keep their order', () => {
    const parent = named('parent', named('b1'), named('a1'), named('b2'), named('a2'));
    parent.clipRect = { x: 0, y: 0, width: 5, height: 5 };
    parent.sortChildren((one, other) => one.name.charCodeAt(0) - other.name.charCodeAt(0));
    expect(names(parent)).toBe('a1a2b1b2');
    expect(parent.node.children.slice(0, 4)).toEqual(parent.children.map((child) => child.node));
  });
});

describe('stage events', () => {
  function listen(log: string[], ...objects: DisplayObject[]): void {
    for (const object of objects) {
      object.on('addedToStage', () => log.push(`+${object.name}`));
      object.on('removedFromStage', () => log.push(`-${object.name}`));
    }
  }

  it('sends addedToStage and removedFromStage synchronously, to parents first, with `stage` already updated', () => {
    const stage = new Stage();
    const child = named('child');
    const parent = named('parent', child);
    const log: string[] = [];
    listen(log, parent, child);
    parent.on('addedToStage', () => expect(child.stage).toBe(stage));
    parent.on('removedFromStage', () => expect([parent.parent, child.stage]).toEqual([null, null]));
    stage.addChild(parent);
    stage.removeChild(parent);
    expect(log).toEqual(['+parent', '+child', '-parent', '-child']);
  });

  it('sends no addedToStage or removedFromStage when an object moves to another parent on the stage', () => {
    const stage = new Stage();
    const object = named('object');
    const [one, other] = [named('one', object), named('other')];
    stage.addChild(one!);
    stage.addChild(other!);
    const log: string[] = [];
    listen(log, object);
    one!.addChildAt(object, 0);
    other!.addChild(object);
    expect(log).toEqual([]);
  });

  it('sends no addedToStage to an object that a listener has removed in the meantime', () => {
    const stage = new Stage();
    const [early, late] = [named('early'), named('late')];
    const parent = named('parent', early!, late!);
    const log: string[] = [];
    listen(log, parent, early!, late!);
    early!.on('addedToStage', () => parent.removeChild(late!));
    stage.addChild(parent);
    expect(log).toEqual(['+parent', '+early']);
  });
});

describe('coordinates', () => {
  it('converts local to global coordinates and back, considering position, scale, rotation and clipping', () => {
    const stage = new Stage();
    const child = named('child');
    const parent = named('parent', child);
    stage.addChild(parent);
    parent.x = 100;
    parent.rotation = 90;
    parent.clipRect = { x: 30, y: 0, width: 50, height: 50 };
    child.x = 40;
    child.scaleX = 2;
    const point = child.localToGlobal(5, 0);
    expect(point.x).toBeCloseTo(100);
    expect(point.y).toBeCloseTo(20);
    expect(child.globalToLocal(point.x, point.y).x).toBeCloseTo(5);
    expect([parent.x, parent.y]).toEqual([100, 0]);
  });

  it('calculates bounds relative to any other object, ignoring hidden children and clipped areas', () => {
    const hidden = square(500);
    hidden.visible = false;
    const child = square();
    child.x = 20;
    const parent = named('parent', child, hidden);
    parent.y = 7;
    const root = named('root', parent);
    expect(parent.getBounds(root)).toEqual({ x: 20, y: 7, width: 10, height: 10 });
    parent.clipRect = { x: 20, y: 0, width: 4, height: 5 };
    expect(parent.getBounds(root)).toEqual({ x: 0, y: 7, width: 4, height: 5 });
    expect(named('empty').getBounds()).toEqual({ x: 0, y: 0, width: 0, height: 0 });
  });
});

describe('touch targets', () => {
  it.each<[string, (top: DisplayObject, layer: DisplayObject) => void, string]>([
    ['the topmost object', () => {}, 'top'],
    ['also a fully transparent object', (top) => (top.alpha = 0), 'top'],
    ['not an invisible object, but the one below it', (top) => (top.visible = false), 'below'],
    ['not an object with touches disabled', (top) => (top.touchable = false), 'below'],
    ['no child of a layer with touches disabled', (_, layer) => (layer.touchable = false), 'below'],
    ['no object outside the clipping area', (_, layer) => clip(layer, { x: 5, y: 5 }, 4), 'below'],
    ['an object scrolled to this place', (_, layer) => clip(layer, { x: 3, y: 3 }, 7), 'top'],
    ['no object outside the mask', (_, layer) => mask(layer), 'below'],
    ['a layer with its own touch area', (top, layer) => opaque(top, layer), 'layer'],
  ])('finds the object under a finger: %s', (_, change, target) => {
    const stage = new Stage();
    const below = stage.addChild(square());
    below.name = 'below';
    const top = square();
    top.name = 'top';
    const layer = stage.addChild(named('layer', top));
    change(top, layer);
    expect(stage.hitTest(5, 5).name).toBe(target);
    expect(stage.hitTest(300, 300)).toBe(stage);
  });

  const clip = (layer: DisplayObject, at: { x: number; y: number }, size: number) => {
    layer.clipRect = { ...at, width: size, height: size };
  };
  const mask = (layer: DisplayObject) => {
    layer.mask = { x: 7, y: 7, width: 3, height: 3 };
  };
  const opaque = (top: DisplayObject, layer: DisplayObject) => {
    top.x = 50;
    layer.hitArea = { x: 0, y: 0, width: 10, height: 10 };
  };
});

describe('events along a branch', () => {
  const stage = new Stage();
  const target = named('target');
  const parent = stage.addChild(named('parent', target));

  it("passes an event from the root down to the target and back; the target's capture listeners come first", () => {
    const log: string[] = [];
    for (const object of [target, parent, stage]) {
      object.on('tap', () => log.push(`bubble ${object.name}`), log);
      object.on('tap', () => log.push(`capture ${object.name}`), log, 0, true);
    }
    target.bubble('tap');
    expect(log).toEqual([
      'capture ',
      'capture parent',
      'capture target',
      'bubble target',
      'bubble parent',
      'bubble ',
    ]);
  });

  it('lets a listener stop an event, so that neither later listeners nor parents receive it', () => {
    target.removeAllListeners();
    const log: string[] = [];
    target.on('tap', () => log.push('late'));
    target.on(
      'tap',
      (event) => {
        log.push('lock');
        event.stop();
      },
      null,
      1,
    );
    parent.on('tap', () => log.push('parent'));
    target.bubble('tap');
    expect(log).toEqual(['lock']);
  });
});
