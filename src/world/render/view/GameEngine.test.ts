/*
 * Checks where the camera places the view, and how the engine shows layers and units in it. Some
 * tests call `Camera` or `parallax` directly with plain numbers. The others enter a map, choose a
 * target and step frames, because the engine renders at the end of a frame and hides distant units
 * at intervals. They share one engine and one stage, so each test enters its own map and sets its
 * own target where the position of the view matters.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Stage } from '#engine/display/Stage';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { DepthSprite } from '#framework/layers/DepthSprite';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { stepFrame, stepFrames, useSteppedClock } from '../../../../test/frames';
import { MapInfo } from '../../map/MapInfo';
import { Camera } from './Camera';
import { gameEngine } from './GameEngine';
import { parallax } from './parallax';

const stage = new Stage();
Global.initTick();

beforeEach(() => {
  useSteppedClock();
  vi.spyOn(console, 'info').mockImplementation(() => {});
  // Takes effect only once, because `init` returns early when there is a stage. The camera with
  // its target and the layers therefore pass from one test to the next.
  gameEngine.init(stage);
  stepFrame();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * Without `hasPng`, the far layer gets the same rectangle as the near one instead of the result of
 * `parallax`.
 */
function map(width: number, height: number, hasPng = false): MapInfo {
  return Object.assign(new MapInfo(), { width, height, hasPng });
}

// The view measures 690 by 1186, the stage plus 50 each way. For the first target, the left edge
// is 1000 - 345 = 655 and the upper one 1000 - 78 - 593 = 329. The limits at the lower right are
// 2560 - 690 and 2560 - 1186. A map 600 wide leaves -90, half of which is -45.
it.each([
  ['centres a point above the feet of its target', [1000, 1000], [2560, 2560], [655, 329]],
  ['stops at the upper left', [0, 0], [2560, 2560], [0, 0]],
  ['stops at the lower right', [2560, 2560], [2560, 2560], [1870, 1374]],
  ['centres a map that is smaller than the view', [10, 10], [600, 1000], [-45, -93]],
] as const)('the camera %s', (_, [x, y], [width, height], [left, top]) => {
  const camera = new Camera(640, 1136);
  camera.setMaxSize(width, height);
  camera.lookat({ x, y });
  expect(camera.rect).toEqual({ x: left, y: top, width: 690, height: 1186 });
});

// The near view can move from 0 to 1870, so 935 is its centre position. At 1000 it is 65 further
// right, and the far one 106.7, about 1.64 times as much. The same ratio at the edges would lead
// out of the map.
it.each([
  ['in the centre', 935, 935],
  ['at the left edge', 0, 0],
  ['at the right edge', 1870, 1870],
  ['between the centre and the right edge', 1000, 1041.7],
])(
  'scrolls the distant background of a map in proportion to the foreground: %s',
  (_, near, far) => {
    const view = { x: near, y: 0, width: 690, height: 1186 };
    const out = { x: 0, y: 0, width: 0, height: 0 };
    expect(parallax(view, 2560, 2560, out).x).toBeCloseTo(far, 1);
  },
);

it('moves the camera after all units have moved, and draws units that are further down in front of others', () => {
  gameEngine.enterMap(map(2560, 2560, true));
  const [hero, tree] = [new DepthSprite(), new DepthSprite()];
  tree.depth = 1010;
  const units = layerTree.getLayer(LayerId.UNITS)!;
  units.addChild(hero);
  units.addChild(tree);
  gameEngine.camera.lookat(hero);
  // Moves the hero in the middle of the frame. If the camera had read the position before that,
  // the view would still start at 0, 0, and the hero would appear at 1000, 1000.
  Global.callLater(() => {
    hero.x = hero.y = hero.depth = 1000;
    layerTree.invalidateSort();
  });
  stepFrame(17);
  // Half of the view is 345 by 593. The feet are 78 pixels below its centre, hence 671.
  expect(hero.localToGlobal(0, 0)).toEqual({ x: 345, y: 671 });
  expect(units.children).toEqual([hero, tree]);
  hero.depth = 1020;
  layerTree.invalidateSort();
  stepFrame();
  expect(units.children).toEqual([tree, hero]);
  expect(layerTree.getLayer(LayerId.FAR_WORLD)!.clipRect!.x).toBeCloseTo(475.3, 1);
});

// The view reaches from 655 to 1345 across and from 329 to 1515 down. A unit 285 pixels below it
// is still shown, as its body extends upwards from its position, but one 255 pixels beside it is
// not.
it.each([
  ['in the centre of the view', 1000, 1000, false],
  ['below the view, but with its head inside', 1000, 1800, false],
  ['far below the view', 1000, 2100, true],
  ['beside the view', 1600, 1000, true],
])('a unit %s is hidden: %4$s', (_, x, y, isFar) => {
  gameEngine.enterMap(map(2560, 2560));
  gameEngine.camera.lookat({ x: 1000, y: 1000 });
  const unit = layerTree.getLayer(LayerId.UNITS)!.addChild(new DepthSprite());
  unit.x = x;
  unit.y = y;
  // Twice the interval at which distant units are checked, so at least one check has taken place.
  stepFrames(200);
  expect(unit.isFar).toBe(isFar);
});

it('shows a unit in the next frame when the view jumps to it', () => {
  gameEngine.enterMap(map(5120, 2560));
  gameEngine.camera.lookat({ x: 1000, y: 1000 });
  const unit = layerTree.getLayer(LayerId.UNITS)!.addChild(new DepthSprite());
  unit.x = 4000;
  unit.y = 1000;
  // The unit has to be hidden first, or the last line would prove nothing.
  while (!unit.isFar) stepFrame();
  // The view jumps from 655 to 3655. That is more than 60 pixels, so rendering checks the units
  // itself and doesn't wait for the timer.
  gameEngine.camera.lookat({ x: 4000, y: 1000 });
  stepFrame();
  expect(unit.isFar).toBe(false);
});

it("doesn't move the far layer of the map while effects are turned off", () => {
  const far = layerTree.getLayer(LayerId.FAR_WORLD)!;
  const before = far.clipRect!.x;
  // Has to precede `enterMap`, which also reads this setting.
  vi.spyOn(Core, 'isPlayEffect', 'get').mockReturnValue(false);
  gameEngine.enterMap(map(2560, 2560, true));
  gameEngine.camera.lookat({ x: 2000, y: 2000 });
  stepFrame();
  expect(layerTree.getLayer(LayerId.NEAR_WORLD)!.clipRect!.x).toBe(1655);
  expect(far.clipRect!.x).toBe(before);
});

it('units on the map do not intercept touches that are meant for the stage behind them', () => {
  // Puts the layer under the tested point, so that the touch can't miss it merely because the
  // layer is empty there.
  layerTree.getLayer(LayerId.UNITS)!.hitArea = { x: 0, y: 0, width: 9999, height: 9999 };
  expect(stage.hitTest(300, 300)).toBe(stage);
});
