import type { DisplayObject } from '#engine/DisplayObject';
import { Shape } from '#engine/Shape';
import { $DD } from '#tables/DD';
import { Figure } from './Figure';

const FACES = 8;
const STORED_DIRECTIONS = 5;
/** Where the feet stand in the room of each figure. */
const FOOT = { x: 0.5, y: 0.82 };

/** A figure in all faces, an action a row. */
export function showFigure(ground: DisplayObject, key: string, mount?: string): void {
  const actions = mount ? [4] : Object.keys($DD.pst[key]!.frames).map(Number);
  showGrid(ground, key, FACES, actions.length, (face, row) => {
    const figure = new Figure(key, mount).act(actions[row]!);
    figure.faceTo = face;
    return figure;
  });
}

/** All steps of one action side by side, a direction a row. */
export function showSteps(ground: DisplayObject, key: string, action: string): void {
  const steps = $DD.pst[key]!.frames[Number(action)]!.frames.length;
  showGrid(ground, key, steps, STORED_DIRECTIONS, (step, face) => {
    const figure = new Figure(key).act(Number(action)).freeze(step);
    figure.faceTo = face;
    return figure;
  });
}

/** Each figure stands on a cross, which its feet belong on. */
function showGrid(
  ground: DisplayObject,
  key: string,
  columns: number,
  rows: number,
  make: (column: number, row: number) => Figure,
): void {
  const { width, height } = ground.stage!;
  const room = { width: width / columns, height: height / rows };
  const figureHeight = -($DD.pst[key]!.headY ?? -120);
  const scale = Math.min(1, room.width / figureHeight, room.height / (figureHeight * 1.4));
  ground.addChild(new Shape().fillRectangle(0, 0, width, height, 0x8fae7c));
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < columns; column++) {
      const figure = make(column, row);
      figure.x = (column + FOOT.x) * room.width;
      figure.y = (row + FOOT.y) * room.height;
      figure.scaleX = figure.scaleY = scale;
      ground.addChild(cross(figure.x, figure.y));
      ground.addChild(figure);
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
