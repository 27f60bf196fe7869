import { paintCanvas } from '../common/canvas';
import type { ContactSheet } from '../job';
import type { PaintedMap } from './PaintedMap';
import { CELL_HEIGHT, CELL_WIDTH, type Cell, type MapId, places } from './places';
import { plans } from './plans';

const SCALE = 0.5;

/**
 * Contact sheets of the maps, with marked cells: blocked ones in red, monsters in blue, flights in yellow, the entrance
 * in white.
 */
export const sheets: ContactSheet[] = Object.entries(plans).map(([id, [, plan]]) => ({
  name: `map-${id}`,
  paint: () => withGrid(id as MapId, plan()),
}));

function withGrid(id: MapId, { paint, paintFar, grid }: PaintedMap): Uint8Array {
  const { columns, rows, birth, monsters, flights } = places[id];
  const picture = paint();
  const sheet = paintCanvas(picture.width * SCALE, picture.height * SCALE, (context) => {
    const mark = ([column, row]: Cell, colour: string) => {
      context.fillStyle = colour;
      context.fillRect(
        column * CELL_WIDTH + 2,
        row * CELL_HEIGHT + 2,
        CELL_WIDTH - 4,
        CELL_HEIGHT - 4,
      );
    };
    context.scale(SCALE, SCALE);
    if (paintFar) context.drawImage(paintFar(), 0, 0);
    context.drawImage(picture, 0, 0);
    for (let row = 0; row < rows; row++) {
      for (let column = 0; column < columns; column++) {
        if (!grid.isFree([column, row])) mark([column, row], 'rgba(255,0,0,.4)');
      }
    }
    for (const cell of monsters.flat()) mark(cell, '#2040ff');
    for (const cell of flights.flatMap((flight) => flight.points)) mark(cell, '#ffe020');
    mark(birth, '#ffffff');
  });
  return sheet.toBuffer('image/png');
}
