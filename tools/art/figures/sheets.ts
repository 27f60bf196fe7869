import type { Canvas } from '@napi-rs/canvas';
import { Cell, SHEET_SCALE } from '../common/Cell';
import { paintCanvas } from '../common/canvas';
import { contactSheet, type Specimen } from '../common/contactSheet';
import { oval } from '../common/shapes';
import type { ContactSheet } from '../job';
import { type Moment, STRIDE } from './actions';
import { loadCast, portrait } from './cast';
import type { Pictures } from './Figure';
import { wardrobe } from './heroes';
import { mountRoom, mounts } from './mounts';
import { Mount } from './mounts/Mount';
import { treasurePlans } from './treasures';
import type { UnitPlan } from './unitJobs';
import { directions } from './View';

const cast = [...(await loadCast()).values()];

/** Contact sheets of the figures, with a row for each action and direction. */
export const sheets: ContactSheet[] = [
  ...cast.map((plan) => ({ name: plan.name, paint: () => paintMoves(plan) })),
  { name: 'wardrobe', paint: paintWardrobe },
  { name: 'mounts', paint: paintMounts },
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

/** Poses and directions in which the contact sheet shows each robe and weapon. */
const poses: readonly Moment[] = [
  { action: 'stand', picture: 0, pictures: 9, direction: 0 },
  { action: 'walk', picture: 2, pictures: 8, direction: 3 },
  { action: 'attack', picture: 3, pictures: 18, direction: 1 },
  { action: 'fly', picture: 0, pictures: 4, direction: 2 },
];

/** Paints robes and weapons on the man and the woman, and treasures at their three stages. */
async function paintWardrobe(): Promise<Uint8Array> {
  const onPeople = wardrobe.flatMap(({ name, parts }) =>
    poses.map((pose): Specimen => ({ name, picture: paintTogether(parts, pose) })),
  );
  const floating = treasurePlans.map(async ({ name, create }): Promise<Specimen> => {
    return { name, picture: paintTogether([await create(1)], poses[0]!) };
  });
  return contactSheet([...onPeople, ...(await Promise.all(floating))], 16);
}

/** Paints a rider on each mount, in all directions and at two moments of a jump. */
async function paintMounts(): Promise<Uint8Array> {
  const rides = mounts.flatMap(({ name, painter, isAnimal }, index) => {
    const action = isAnimal ? 'ride' : 'glide';
    const mount = new Mount(new Cell(mountRoom), painter);
    const { parts } = wardrobe[index * 2 + 1]!;
    return directions.flatMap((direction) =>
      [2, 6].map((picture): Specimen => {
        const pictures = [
          mount.paint({ action: 'fly', picture, pictures: STRIDE, direction }),
          ...parts.map((part) => part.paint({ action, picture, pictures: STRIDE, direction })),
          mount.paint({ action: 'fly', picture: picture + STRIDE, pictures: STRIDE, direction }),
        ];
        const feet = [mount.cell.foot, ...parts.map(({ cell }) => cell.foot), mount.cell.foot];
        return {
          name,
          picture: paintCanvas(230, 260, (context) => {
            for (const [layer, drawn] of pictures.entries()) {
              const { x, y } = feet[layer]!;
              if (drawn) context.drawImage(drawn, 115 - x, 165 - y);
            }
          }),
        };
      }),
    );
  });
  return contactSheet(rides, directions.length * 2);
}

function paintTogether(parts: readonly Pictures[], pose: Moment): Canvas {
  const [width, up, down] = [170, 175, 40];
  return paintCanvas(width, up + down, (context) => {
    for (const part of parts) {
      const picture = part.paint(pose);
      const { foot } = part.cell;
      if (picture) context.drawImage(picture, width / 2 - foot.x, up - foot.y);
    }
  });
}

/** Space around a figure on the contact sheet, from the feet to the edges. Figures have the same size as on a phone. */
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
