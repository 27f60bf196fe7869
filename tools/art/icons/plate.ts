import { type Context, paintCanvas, silhouette } from '../common/canvas';
import { fade, GOLD, INK, mix } from '../common/colours';
import { outline } from '../common/finish';
import { plainIcon } from '../common/icons';
import { disc, gradient, oval } from '../common/shapes';
import { dyed, type IconPainter, inset, type Rarity, rarityTones } from './painters';

type Ground = readonly [light: string, middle: string, deep: string];

const NIGHT: Ground = ['#7fa8e8', '#2f4f8f', '#141f47'];

/**
 * Paints an icon on a round plate with a golden rim, for menu buttons, medals and badges.
 *
 *     plate(sign('swap-bag', 6))        a pouch of red brocade on night blue
 *     plate(sign('trophy', 7), 4)       a golden cup on violet, for the fourth tier
 *     plate(coin)                       any painter of an icon
 */
export function plate(paintSign: IconPainter, rarity?: Rarity): IconPainter {
  const ground = rarity ? rarityTones[rarity] : NIGHT;
  return async (size) => {
    const picture = await paintSign(Math.round(size * 0.8));
    return paintCanvas(size, size, (context) => {
      paintStone(context, size, ground);
      const margin = (size - picture.width) / 2;
      context.drawImage(picture, margin, margin);
      paintGloss(context, size);
    });
  };
}

/** Paints a glowing icon on a dark plate with a glimmer in the colour of its rarity. */
export function shining(paint: (context: Context) => void, rarity: Rarity): IconPainter {
  const [light, base, deep] = rarityTones[rarity];
  return async (size) =>
    paintCanvas(size, size, (context) => {
      paintStone(context, size, [light, mix(deep, base, 0.25), mix(deep, INK, 0.75)]);
      context.save();
      context.beginPath();
      context.arc(size / 2, size / 2, size / 2 - 6, 0, 2 * Math.PI);
      context.clip();
      context.scale(size / 100, size / 100);
      context.translate(50, 50);
      paint(context);
      context.restore();
      paintGloss(context, size);
    });
}

/**
 * Paints an icon of the plain collection (https://game-icons.net) as enamel in the colour of a rarity, with a thin dark
 * outline.
 */
export function sign(name: string, rarity: Rarity): IconPainter {
  const [light, base, deep] = rarityTones[rarity];
  return async (size) => {
    const shape = inset(await plainIcon(name, Math.round(size * 0.86)), size);
    const body = silhouette(shape, (context) =>
      gradient(
        context,
        [size * 0.3, size * 0.08],
        [size * 0.62, size * 0.95],
        mix(light, '#ffffff', 0.5),
        mix(light, base, 0.45),
        base,
        mix(base, deep, 0.55),
      ),
    );
    return outline(body, size * 0.03, mix(deep, INK, 0.75));
  };
}

/** Paints a bright icon of the plain collection on a plate in the colour of its rarity. */
export function skill(name: string, rarity: Rarity): IconPainter {
  const [light, base, deep] = rarityTones[rarity];
  return plate(dyed(name, ['#ffffff', mix(light, base, 0.2), mix(base, deep, 0.4)]), rarity);
}

function paintStone(context: Context, size: number, [light, base, deep]: Ground): void {
  const half = size / 2;
  const middle = { x: half, y: half };
  const radius = half - 3;
  const rim = ['#fff0bd', mix(GOLD, '#b8651a', 0.45), '#6f3d16'];
  disc(context, middle, radius + 2, gradient(context, [0, 0], [0, size], ...rim));

  const ground = context.createRadialGradient(size * 0.4, size * 0.32, 3, half, half, radius);
  ground.addColorStop(0, mix(base, '#ffffff', 0.25));
  ground.addColorStop(0.55, base);
  ground.addColorStop(1, mix(deep, INK, 0.55));
  disc(context, middle, radius - 3, ground);

  context.save();
  context.clip();
  context.globalCompositeOperation = 'lighter';
  context.fillStyle = fade(light, 0.13);
  for (let ray = 0; ray < 9; ray++) {
    const angle = (ray * Math.PI * 2) / 9;
    context.beginPath();
    context.moveTo(half, half);
    context.arc(half, half, size, angle, angle + 0.3);
    context.fill();
  }
  context.restore();
}

function paintGloss(context: Context, size: number): void {
  const light = gradient(
    context,
    [0, 0],
    [0, size * 0.5],
    'rgba(255,255,255,0.28)',
    'rgba(255,255,255,0)',
  );
  oval(context, { x: size / 2, y: size * 0.27 }, size * 0.34, size * 0.2, light);
}
