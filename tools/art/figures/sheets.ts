import type { Canvas } from '@napi-rs/canvas';
import { SHEET_SCALE } from '../common/Cell';
import { paintCanvas } from '../common/canvas';
import { contactSheet, type Specimen } from '../common/contactSheet';
import { oval } from '../common/shapes';
import type { ContactSheet } from '../job';
import type { Moment } from './actions';
import { loadCast, portrait } from './cast';
import type { Pictures } from './Figure';
import type { UnitPlan } from './unitJobs';
import { directions } from './View';

const cast = [...(await loadCast()).values()];

/** One for each figure: a row for each action and direction, from the first picture to the last. */
export const sheets: ContactSheet[] = [
  ...cast.map((plan) => ({ name: plan.name, paint: () => paintMoves(plan) })),
  {
    name: 'cast',
    async paint() {
      const everybody = cast.map(async ({ name }): Promise<Specimen> => {
        return { name, picture: await portrait(name, 150, 200) };
      });
      return contactSheet(await Promise.all(everybody), 9);
    },
  },
];

/** As large as on a phone, and close together. */
const ROOM = { side: 66, up: 132, down: 34 };

async function paintMoves({ actions, zoom, create, createWeapon }: UnitPlan): Promise<Uint8Array> {
  const body = await create(zoom);
  const weapon = createWeapon?.(zoom, true);
  const rows = actions.flatMap(({ name: action, pictures }) =>
    directions.map((direction) =>
      Array.from({ length: pictures }, (_, picture) => ({ action, picture, pictures, direction })),
    ),
  );
  const scale = SHEET_SCALE * zoom;
  const width = ROOM.side * 2 * scale;
  const height = (ROOM.up + ROOM.down) * scale;
  const longest = Math.max(...rows.map((row) => row.length));
  const sheet = paintCanvas(width * longest, height * rows.length, (context) => {
    context.fillStyle = '#86b56c';
    context.fillRect(0, 0, width * longest, height * rows.length);
    for (const [row, moments] of rows.entries()) {
      for (const [column, moment] of moments.entries()) {
        const foot = { x: (column + 0.5) * width, y: row * height + ROOM.up * scale };
        oval(context, foot, 22 * scale, 8 * scale, 'rgba(18,40,44,0.28)');
        for (const part of [body, weapon]) {
          const picture = part && pictureOf(part, moment);
          if (picture) {
            context.drawImage(picture, foot.x - part.cell.foot.x, foot.y - part.cell.foot.y);
          }
        }
      }
    }
  });
  return sheet.toBuffer('image/png');
}

const pictureOf = (part: Pictures, moment: Moment): Canvas | undefined => part.paint(moment);
