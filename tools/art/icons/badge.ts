import { type Canvas, Path2D } from '@napi-rs/canvas';
import { boundsOf, cutOut } from '../common/bounds';
import { Cell, SHEET_SCALE } from '../common/Cell';
import { type Context, paintCanvas } from '../common/canvas';
import { fade } from '../common/colours';
import { outline } from '../common/finish';
import type { Place } from '../common/shapes';
import { loadCast } from '../figures/cast';
import { mountRoom, mounts } from '../figures/mounts';
import { Mount } from '../figures/mounts/Mount';
import type { IconPainter } from './painters';
import { GOLD } from './things/dyes';
import { solid, type Tones } from './things/solid';

interface Ground {
  outline: string;
  tones: Tones;
}

/** Backgrounds of the menu icons by kind of feature, so that a fight and a shop look different at first glance. */
const grounds = {
  growth: {
    outline: 'M0 -42C56 -42 56 42 0 42C-56 42 -56 -42 0 -42Z',
    tones: ['#a8f4e0', '#1f8f8c', '#0c4256'],
  },
  fight: {
    outline:
      'M0 -44C14 -35 28 -35 40 -35C43 2 34 28 0 46C-34 28 -43 2 -40 -35C-28 -35 -14 -35 0 -44Z',
    tones: ['#ffb890', '#b8342e', '#4a0c1c'],
  },
  company: {
    outline:
      'M-20 -40L20 -40C38 -40 42 -34 42 -18L42 18C42 34 38 40 20 40L-20 40C-38 40 -42 34 -42 18L-42 -18C-42 -34 -38 -40 -20 -40Z',
    tones: ['#b8ecff', '#3a86dc', '#163684'],
  },
  shop: {
    outline: 'M-19 -42L19 -42L42 -19L42 19L19 42L-19 42L-42 19L-42 -19Z',
    tones: ['#ffe89a', '#d8802a', '#6a2c10'],
  },
  event: { outline: flower(8), tones: ['#f0c8ff', '#8a44cc', '#34106a'] },
} satisfies Record<string, Ground>;

/**
 * Paints an object in front of a background that shows to which kind of feature it belongs, such as fights or shops.
 */
export function badge(kind: keyof typeof grounds, paintThing: IconPainter): IconPainter {
  return async (size) => {
    const picture = await paintThing(Math.round(size * 0.86));
    return paintCanvas(size, size, (context) => {
      const ground = paintGround(size, kind);
      context.drawImage(ground, 0, 0);
      context.shadowColor = 'rgba(16,8,32,0.55)';
      context.shadowBlur = size * 0.05;
      context.shadowOffsetY = size * 0.025;
      context.drawImage(
        picture,
        (size - picture.width) / 2,
        (size - picture.height) / 2 - size * 0.02,
      );
    });
  };
}

/**
 * Paints the heads of one or two figures. They may extend beyond the upper edge of the background, but end at its lower
 * edge.
 */
export function bust(kind: keyof typeof grounds, ...names: readonly string[]): IconPainter {
  return async (size) => {
    const ground = paintGround(size, kind);
    const space = paintCanvas(size, size, (context) => {
      context.drawImage(ground, 0, 0);
      context.arc(size / 2, size / 2, size / 2, Math.PI, 0);
      context.rect(0, size / 2 - 1, size, size * 0.05);
      context.fill();
    });
    const people = paintCanvas(size, size, () => {});
    const context = people.getContext('2d');
    const share = names.length > 1 ? 0.25 : 0.34;
    for (const [index, name] of names.entries()) {
      const x = size * (0.5 + (index - (names.length - 1) / 2) * 0.4);
      await paintHead(context, name, { x, y: size * 0.52 }, size * share);
    }
    context.globalCompositeOperation = 'destination-in';
    context.drawImage(space, 0, 0);
    context.globalCompositeOperation = 'destination-over';
    context.drawImage(ground, 0, 0);
    return outline(people, size * 0.014, '#1d1230');
  };
}

/**
 * Paints a flying mount. `faintest` is the lowest opacity that counts for its size, so that faint clouds don't make it
 * small.
 */
export const rideable =
  (name: string, faintest = 200): IconPainter =>
  async (size) => {
    const { painter } = mounts.find((mount) => mount.name === name)!;
    const flight = new Mount(new Cell(mountRoom), painter).paint({
      action: 'fly',
      picture: 2,
      pictures: 8,
      direction: 1,
    });
    const { picture } = cutOut(flight, boundsOf(flight, faintest));
    const scale = size / Math.max(picture.width, picture.height);
    const [width, height] = [picture.width * scale, picture.height * scale];
    return paintCanvas(size, size, (context) => {
      context.imageSmoothingQuality = 'high';
      context.drawImage(picture, (size - width) / 2, (size - height) / 2, width, height);
    });
  };

async function paintHead(
  context: Context,
  name: string,
  place: Place,
  radius: number,
): Promise<void> {
  const plan = (await loadCast()).get(name)!;
  const zoom = radius / (await plan.create(1)).head().radius;
  const figure = await plan.create(zoom / SHEET_SCALE);
  const picture = figure.paint({ action: 'stand', picture: 0, pictures: 7, direction: 0 })!;
  const { x, y } = figure.head();
  const { foot } = figure.cell;
  context.drawImage(picture, place.x - foot.x - x * zoom, place.y - foot.y - y * zoom);
}

function paintGround(size: number, kind: keyof typeof grounds): Canvas {
  const { outline: shape, tones } = grounds[kind];
  const picture = paintCanvas(size, size, (context) => {
    context.translate(size / 2, size / 2);
    context.scale(size / 104, size / 104);
    context.lineJoin = 'round';
    context.save();
    context.scale(1.08, 1.08);
    solid(context, shape, GOLD);
    context.restore();
    context.scale(0.94, 0.94);
    solid(context, shape, tones);
    const light = context.createRadialGradient(0, -8, 4, 0, 0, 44);
    light.addColorStop(0, fade(tones[0], 0.75));
    light.addColorStop(1, fade(tones[0], 0));
    context.fillStyle = light;
    context.fill(new Path2D(shape));
  });
  return outline(picture, size * 0.014, '#1d1230');
}

/** Returns the outline of a flower with this number of petals, as an SVG path. */
function flower(petals: number): string {
  const at = (step: number, radius: number) => {
    const angle = (step / petals) * 2 * Math.PI - Math.PI / 2;
    return `${(Math.cos(angle) * radius).toFixed(1)} ${(Math.sin(angle) * radius).toFixed(1)}`;
  };
  const curves = Array.from(
    { length: petals },
    (_, petal) => `Q${at(petal, 54)} ${at(petal + 0.5, 38)}`,
  );
  return `M${at(-0.5, 38)}${curves.join('')}Z`;
}
