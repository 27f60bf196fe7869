import type { DisplayObject } from '#engine/display/DisplayObject';
import { Shape } from '#engine/display/Shape';
import { recyclable } from '#framework/core/recyclable';
import { $DD } from '#tables/DD';
import { ImageUnit } from '#world/units/ImageUnit';
import { Unit } from '#world/units/Unit';
import { UnitSetting } from '#world/units/UnitSetting';
import { dress, perform } from './acting';

const FACES = 8;
const STORED_DIRECTIONS = 5;
/** Position of a figure's feet in its cell of the grid, as shares of the cell's size. */
const FOOT = { x: 0.5, y: 0.82 };

/** Shows a figure in all directions, with a row for each action. */
export function showFigure(ground: DisplayObject, key: string, mount?: string): void {
  const actions = mount ? [4] : Object.keys($DD.pst[key]!.frames).map(Number);
  showGrid(ground, key, FACES, actions.length, (face, row) => {
    const unit = createUnit(key, actions[row]!, face);
    if (mount) unit.setMountCloth(mount);
    return unit;
  });
}

/** Shows all pictures of an action side by side, with a row for each direction. */
export function showSteps(ground: DisplayObject, key: string, action: string): void {
  const steps = $DD.pst[key]!.frames[Number(action)]!.frames.length;
  showGrid(ground, key, steps, STORED_DIRECTIONS, (step, face) => {
    const unit = createUnit(key, Number(action), face);
    Object.assign(unit.uRender!, { idx: step, playSpeed: 0 });
    return unit;
  });
}

/**
 * Creates a unit from the pictures with this name. The large ones for screens (`_ui`) need another class than those for
 * the map.
 */
function createUnit(key: string, animation: number, face: number): Unit {
  const unit = recyclable(key.endsWith('_ui') ? ImageUnit : Unit);
  unit.initialize(key, new UnitSetting());
  dress(unit, key);
  unit.startRender();
  perform(unit, animation);
  unit.faceTo = face;
  return unit;
}

/** Shows a grid of figures, each with a cross at the position of its feet. */
function showGrid(
  ground: DisplayObject,
  key: string,
  columns: number,
  rows: number,
  make: (column: number, row: number) => Unit,
): void {
  const { width, height } = ground.stage!;
  const room = { width: width / columns, height: height / rows };
  const figureHeight = -($DD.pst[key]!.headY ?? -120);
  const scale = Math.min(1, room.width / figureHeight, room.height / (figureHeight * 1.4));
  ground.addChild(new Shape().fillRectangle(0, 0, width, height, 0x8fae7c));
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < columns; column++) {
      const unit = make(column, row);
      unit.x = (column + FOOT.x) * room.width;
      unit.y = (row + FOOT.y) * room.height;
      unit.body.scaleX = unit.body.scaleY = scale;
      ground.addChild(cross(unit.x, unit.y));
      ground.addChild(unit.body);
    }
  }
}

function cross(x: number, y: number): Shape {
  const lines = new Shape();
  lines.fillRectangle(-14, -1, 28, 2, 0xffffff).fillRectangle(-1, -7, 2, 14, 0xffffff);
  lines.x = x;
  lines.y = y;
  return lines;
}
